// What the pages of the settings window share: the frame, the two buttons at the foot, and controls that are
// built from the store and can be restored to their defaults.
#pragma once
#include "gamecore/modules/services/setting/setting_model.h"
#include "gamecore/ui/setting_buttons.h"
#include "gamecore/ui/ui.h"

class SettingPage : public ui::BaseLayer {
 public:
  static constexpr Size size{455, 633};
  static void addFrame(const ui::Form& form, Node& page);

 protected:
  /// `keys` are the settings that the page restores.
  SettingPage(std::string_view view, std::vector<std::string_view> keys);

  /// Builds the controls anew.
  void rebuild();
  /// Adds the page's controls to `controls_`.
  virtual void addControls() = 0;
  /// A box or the restore button has changed this setting.
  virtual void changed(std::string_view /*key*/) {}

  static int valueOf(std::string_view key) { return SettingModel::getInstance().getSetting(key); }
  static void store(std::string_view key, int value) {
    SettingModel::getInstance().updateSetting(key, value);
  }

  void addTitle(const Text& title, std::string_view place);
  void addLabel(const Text& text, std::string_view place);
  /// The layout has the box's place under the setting's key.
  Ref<SettingCheckBtn> addBox(const Text& text, std::string_view key);

  ui::Form form_;
  Ref<> controls_;

 private:
  void addFoot();
  void restoreDefaults();

  std::vector<std::string_view> keys_;
};
