// The four pages of the settings window that change settings.
#pragma once
#include "gamecore/modules/services/setting/window/setting_page.h"

/// Volumes and general switches.
class BasicSettingView : public SettingPage {
 public:
  /// The newcomer guide ends at the window's close button.
  explicit BasicSettingView(Ref<> closeButton);

 private:
  void addControls() override;
  void addVolume(std::string_view key);
  void guideTo(SettingCheckBtn& box);

  Ref<> closeButton_;
};

/// What is shown on the map.
class ShowSettingView : public SettingPage {
 public:
  ShowSettingView();

 private:
  void addControls() override;
  void changed(std::string_view key) override;
};

/// What is picked up automatically.
class PickupSettingView : public SettingPage {
 public:
  PickupSettingView();

 private:
  void addControls() override;
  void addLevelMenu();
};

/// Which item is used below which share of the health.
class ProtSettingView : public SettingPage {
 public:
  ProtSettingView();

 private:
  void addControls() override;
  void addRow(int number, std::string_view key, const std::vector<int>& items);
};
