/*
 * Builds the tabbed window of the boss hall. hallTabs() pairs each label with the factory of its
 * page and, for some tabs, with a check for the red point. The constructor hands that list to the
 * tab widget and has the red points updated whenever the boss model emits rewardNotice. mayOpen()
 * stands apart: the constructor does not call it, so whoever opens the hall has to ask first.
 */
#include "gamecore/modules/bosses/bossFB/boss_fb_view.h"

#include "gamecore/common/guide.h"
#include "gamecore/config/tables/system_open_level.h"
#include "gamecore/modules/bosses/bossFB/boss_fb_model.h"
#include "gamecore/modules/bosses/bossFB/miJing/mi_jing_model.h"
#include "gamecore/modules/bosses/bossFB/moYu/mo_yu_model.h"
#include "gamecore/modules/bosses/bossFB/tabs/boss_tabs.h"
#include "gamecore/modules/bosses/boss_widgets.h"
#include "gamecore/modules/missions/mission/mission_events.h"
#include "gamecore/modules/missions/mission/player_guide_module.h"
#include "gamecore/modules/pvp/crossExpedition/cross_expedition_model.h"
#include "gamecore/stores/my_role.h"

namespace {

// The place of 个人 in hallTabs(), counted from 1. Reordering the tabs means changing this number
// too, or the guide points at another tab.
constexpr int personalTab = 3;

// The type is captured by value, since both lambdas run after this function has returned.
ui::TabPages::Page realmTab(const char* label, int type) {
  return {label, [type] { return newMiJingBossView(type); },
          [type] { return MiJingModel::getInstance().isNoticeByType(type); }};
}

std::vector<ui::TabPages::Page> hallTabs() {
  const BossFBModel& bosses = BossFBModel::getInstance();
  return {{"可击败", newCanFightBossView, [&bosses] { return bosses.getCanFightNum() > 0; }},
          {"野外", newAllBossView},
          {"个人", newPersonBossView, BossFBModel::hasPersonalBossTip},
          {"变异", newVaryBossView},
          realmTab("秘境", 4),
          realmTab("神话", 5),
          realmTab("炼狱", 6),
          {"远古", newAncientBossView, [&bosses] { return bosses.hasAncientBossTip(); }},
          {"全民", newMoYuBossView, [] { return MoYuModel::getInstance().isNotice(); }}};
}

}  // namespace

BossFBView::BossFBView(const OpenClose& how) : BasePanel({.title = "挑战BOSS"}), isGuide_(how.isGuide) {
  // An index of 0 counts as none given and selects the first tab.
  const auto pages = ui::Form(*this, "BossFBView")
                         .add("channelContent", ui::newTabPages({.pages = hallTabs(),
                                                                 .selected = how.index ? how.index : 1,
                                                                 .size = BossWidgets::pageSize,
                                                                 .tabs = {.button = {108, 44}}}));
  keep(BossFBModel::getInstance().rewardNotice.listen([pages] { pages->updateRedPoints(); }));
  if (PlayerGuideModule::getInstance().isGuideBoss)
    ui::newGuideTip(*pages->tabBar()->getButtonAtIndex(personalTab), {.type = GuideSide::below});
}

void BossFBView::onCloseClickedHandler() {
  // Only a hall that was opened with the guide flag breaks off the automatic walk.
  if (isGuide_) Dispatcher::dispatchEvent(EventType::BREAK_AUTO_FIND_WALK);
  BasePanel::onCloseClickedHandler();
}

bool BossFBView::mayOpen() {
  // Without a row in the table the level is not checked at all. Level comes before the map rule,
  // so the player sees one tip at a time.
  const auto* system = gameconfig::systemOpenLevel[BossFBModel::hallSystem];
  if (system && myRole.level < system->openLevel)
    ui::showTip(fillText("角色等级未达%s级, 挑战BOSS系统未开启", system->openLevel));
  else if (CrossExpeditionModel::isInYuanYangDaoRule())
    ui::showTip("在远洋岛无法使用此功能！");
  else
    return true;
  return false;
}
