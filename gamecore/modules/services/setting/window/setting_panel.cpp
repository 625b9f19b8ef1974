/*
 * Puts the settings pages behind vertical tabs and opens the one the caller asked for. Each page
 * comes from its own factory function, and the basic page is given the close button because the
 * newcomer guide ends there. On leaving, onExit() completes what that guide asked for if the
 * player didn't.
 */
#include "gamecore/modules/services/setting/window/setting_panel.h"

#include "gamecore/modules/missions/mission/player_guide_module.h"
#include "gamecore/modules/services/setting/window/feedback_setting_view.h"
#include "gamecore/modules/services/setting/window/setting_pages.h"
#include "gamecore/scene/elements_manager.h"

SettingPanel::SettingPanel(const OpenClose& how)
    : BasePanel({.style = ui::PanelStyle::medium, .size = SettingPage::size, .title = "设 置"}) {
  const auto display = [] {
    ElementsManager::setForbidShowSetting(true);
    return make<ShowSettingView>();
  };
  // Openers count the tabs from the bottom.
  constexpr int tabs = 5;
  // With 5 tabs an index of 1 selects tab 5, the feedback, and 5 selects tab 1. An index outside 1
  // to 5 also gives tab 1.
  addChild(ui::newTabPages(
      {.pages = {{"基\n础\n ", [this] { return make<BasicSettingView>(getCloseBtn()); }},
                 {"显\n示\n ", display},
                 {"拾\n取\n ", [] { return make<PickupSettingView>(); }},
                 {"保\n护\n ", [] { return make<ProtSettingView>(); }},
                 {"反\n馈\n ", [] { return make<FeedbackSettingView>(); }}},
       .selected = how.index >= 1 && how.index <= tabs ? tabs + 1 - how.index : 1,
       .size = SettingPage::size,
       .tabs = {.dir = ui::Dir::VER, .button = {46, 110}, .off = "#common/sn2.png", .on = "#common/sn1.png"},
       .tabsOffset = {2, -50}}));
}

void SettingPanel::onExit() {
  BasePanel::onExit();
  // Whoever was sent here to switch the combined skill on doesn't leave without it.
  SettingModel& settings = SettingModel::getInstance();
  // The flag is cleared even when the setting is already on, so the next opening doesn't begin
  // with the guide. It is still set here only if BasicSettingView::guideTo() hasn't cleared it.
  if (std::exchange(PlayerGuideModule::getInstance().isGuideSet, false) &&
      settings.getSetting(SettingConstants::HEJI_AUTO) != 1)
    settings.updateSetting(SettingConstants::HEJI_AUTO, 1);
}
