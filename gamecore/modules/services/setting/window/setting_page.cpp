/*
 * Provides the common skeleton of a settings page. The frame and the foot buttons are built once
 * by the constructor, while the controls hang on a separate node that rebuild() discards and fills
 * again through addControls(). The constructor can't call rebuild() itself, because addControls()
 * is pure virtual until the derived part exists, so a derived constructor has to do it.
 */
#include "gamecore/modules/services/setting/window/setting_page.h"

#include "gamecore/common/support.h"
#include "gamecore/manager/game_global.h"

// Static, with the page as an argument, so that FeedbackSettingView can have the frame without
// being a SettingPage.
void SettingPage::addFrame(const ui::Form& form, Node& page) {
  form.in(page).add("bg", ui::new9Spr("#common/panel0_2.png", {413, 548}));
}

SettingPage::SettingPage(std::string_view view, std::vector<std::string_view> keys)
    : BaseLayer(ui::Touches::ignored, size), form_(*this, view), keys_(std::move(keys)) {
  addFrame(form_, *this);
  addFoot();
}

void SettingPage::rebuild() {
  ui::removeSelf(controls_);
  controls_ = addChild(ui::newNode(size), 1);
  addControls();
}

void SettingPage::addTitle(const Text& title, std::string_view place) {
  const auto bar = form_.add(place, ui::newSpr("#setting/6.png"));
  ui::addChildEx(bar, ui::newLabel(title, {.color = ui::color::orange4}), {0.5f, 0.5f});
}

void SettingPage::addLabel(const Text& text, std::string_view place) {
  form_.left(place, ui::newLabel(text, {.size = 18}));
}

Ref<SettingCheckBtn> SettingPage::addBox(const Text& text, std::string_view key) {
  // The value is stored first because an override of changed() may read it back with valueOf().
  const auto toggled = [this, key](int state) {
    store(key, state);
    changed(key);
  };
  return form_.in(controls_).add(
      key, make<SettingCheckBtn>(text, SettingCheckBtn::Options{valueOf(key), toggled}));
}

void SettingPage::addFoot() {
  const bool offersLogin = !GameGlobal.iosPlat && GameGlobal.hasRebootBtn;
  form_.add(offersLogin ? "resetBtn" : "onlyBtn", ui::newBlueButton("恢复默认", {.size = 18}))
      ->onClick([this] { restoreDefaults(); });
  if (!offersLogin) return;
  form_.add("loginBtn", ui::newBlueButton("返回登录", {.size = 18}))->onClick([] {
    Dispatcher::dispatchEvent(EventType::REQUEST_SYNC_SETTING);  // leaving would lose the edits
    GameUtil::backtoLogin();
  });
}

void SettingPage::restoreDefaults() {
  for (const std::string_view key : keys_) {
    SettingModel::getInstance().resetSetting(key);
    changed(key);
  }
  // Comes after the loop, so that the new controls start from the values just reset.
  rebuild();
}
