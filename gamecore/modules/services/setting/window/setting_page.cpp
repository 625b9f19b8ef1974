#include "gamecore/modules/services/setting/window/setting_page.h"

#include "gamecore/common/support.h"
#include "gamecore/manager/game_global.h"

void SettingPage::addFrame(const Layout& layout, Node& page) {
  ui::addChildAuto(layout, page, ui::new9Spr("#common/panel0_2.png", {413, 548}), "bg");
}

SettingPage::SettingPage(std::string_view view, std::vector<std::string_view> keys)
    : BaseLayer(ui::Touches::ignored, size), layout_(view), keys_(std::move(keys)) {
  addFrame(layout_, *this);
  addFoot();
}

void SettingPage::rebuild() {
  ui::removeSelf(controls_);
  controls_ = addChild(ui::newNode(size), 1);
  addControls();
}

void SettingPage::addTitle(const Text& title, std::string_view place) {
  const auto bar = ui::addChildAuto(layout_, *this, ui::newSpr("#setting/6.png"), place);
  ui::addChildEx(bar, ui::newLabel(title, {.color = ui::color::orange4}), {0.5f, 0.5f});
}

void SettingPage::addLabel(const Text& text, std::string_view place) {
  ui::addChildAuto(layout_, *this, ui::newLabel(text, {.size = 18}), place, anchored(0, 0.5f));
}

Ref<SettingCheckBtn> SettingPage::addBox(const Text& text, std::string_view key) {
  const auto toggled = [this, key](int state) {
    store(key, state);
    changed(key);
  };
  return ui::addChildAuto(layout_, controls_,
                          make<SettingCheckBtn>(text, SettingCheckBtn::Options{valueOf(key), toggled}), key);
}

void SettingPage::addFoot() {
  const bool offersLogin = !GameGlobal.iosPlat && GameGlobal.hasRebootBtn;
  ui::addChildAuto(layout_, *this, ui::newBlueButton("恢复默认", {.size = 18}),
                   offersLogin ? "resetBtn" : "onlyBtn")
      ->onClick([this] { restoreDefaults(); });
  if (!offersLogin) return;
  ui::addChildAuto(layout_, *this, ui::newBlueButton("返回登录", {.size = 18}), "loginBtn")->onClick([] {
    Dispatcher::dispatchEvent(EventType::REQUEST_SYNC_SETTING);  // leaving would lose the edits
    GameUtil::backtoLogin();
  });
}

void SettingPage::restoreDefaults() {
  for (const std::string_view key : keys_) {
    SettingModel::getInstance().resetSetting(key);
    changed(key);
  }
  rebuild();
}
