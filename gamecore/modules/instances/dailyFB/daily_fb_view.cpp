/*
 * Builds the daily panel as five tabs, each with a title, a way to make its page and a test for
 * its red point. The opening event may name the tab to start on; index 0 starts on the star
 * mission. From then on the panel only guards the choice of tabs and updates their red points,
 * while the pages follow the missions themselves.
 */
#include "gamecore/modules/instances/dailyFB/daily_fb_view.h"

#include "gamecore/common/main_notice.h"
#include "gamecore/modules/bosses/tdBossFB/td_boss_fb_events.h"
#include "gamecore/modules/instances/dailyFB/daily_page.h"

DailyFBView::DailyFBView(const OpenClose& how)
    : BasePanel({.style = ui::PanelStyle::medium, .size = {680, 598}}) {
  ui::addDimming(*this);
  // Wraps a model method as a callable without arguments, so the model is asked afresh each time a
  // red point is updated.
  const auto notice = [](bool (DailyFBModel::*test)() const) {
    return [test] { return (DailyFBModel::getInstance().*test)(); };
  };
  // The order of the pages must match DailyFBView::Tab, which counts from 1: miningTab is 5 and so
  // means the fifth entry. The guard dungeon's page is obtained through an event, not from a
  // function of this panel.
  const auto pages =
      ui::Form(*this, "DailyFBView")
          .add("pages",
               ui::newTabPages(
                   {.pages = {{"斩妖除魔", newExpMissionView, notice(&DailyFBModel::getZhanYaoFuMoNotice)},
                              {"封神谷",
                               ui::pageOf(EventType::OPEN_CLOSE_TD_BOSS_ENTER_PAGE, {}, DailyPage::pageSize),
                               notice(&DailyFBModel::getFengShenGuoNotice)},
                              {"材料副本", newCaiLiaoFBView, notice(&DailyFBModel::getCaiLiaoFBNotice)},
                              {"悬赏变异", [] { return newDailyMissionView(bountyTab); },
                               notice(&DailyFBModel::getXuanShangBianYiNotice)},
                              {"挖矿", [] { return newDailyMissionView(miningTab); },
                               notice(&DailyFBModel::getWaKuangNotice)}},
                    .selected = how.index ? how.index : starTab,
                    .size = DailyPage::pageSize,
                    .tabs = {.button = {120, 44}, .off = "#common/n4.png", .on = "#common/n3.png"}}));

  // Refuses the tab of an instance the player is already in and says why. Other tabs may always be
  // chosen.
  pages->tabBar()->setMaySelect([](int tab) {
    const bool inGuard = tab == guardTab && DailyFBModel::isInFengMoGuMap();
    const bool inMaterial = tab == materialTab && DailyFBModel::isInCaiLiaoMap();
    if (inGuard) ui::showTip("当前正在封神谷地图");
    if (inMaterial) ui::showTip("当前正在材料副本地图");
    return !inGuard && !inMaterial;
  });
  // Whatever changes the red point of a tab changes that of the main screen's icon too.
  listen(EventType::REFRESH_MAINICON_RED_NOTICES, [pages](std::string_view icon) {
    // The event serves all main icons, so those of other names are ignored.
    if (icon == "dailyFB") pages->updateRedPoints();
  });
}
