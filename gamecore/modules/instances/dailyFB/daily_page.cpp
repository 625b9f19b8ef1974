/*
 * Builds the frame of a daily mission page and gives its subclasses the means to fill it and to
 * act. The constructor lays out the captions and empty labels once; the show methods then rewrite
 * them on each update, while the reward row and the recovery line are removed and built anew. A
 * click goes through the static helpers: checkPlace decides whether the player may act here,
 * doMission sends the request. They close the panel by an event, so they need no pointer to the
 * window.
 */
#include "gamecore/modules/instances/dailyFB/daily_page.h"

#include "gamecore/common/link_view.h"
#include "gamecore/common/system_open.h"
#include "gamecore/common/travel.h"
#include "gamecore/common/vip_alerts.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/bosses/bossFB/boss_fb_events.h"
#include "gamecore/modules/missions/mission/mission.h"
#include "gamecore/modules/missions/npcOfEnterMap/enter_map.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/stores/role_events.h"
#include "gamecore/ui/value_line.h"

DailyPage::DailyPage(std::string_view system, const Text& goalCaption, const Text& rewardCaption)
    : BaseLayer(ui::Touches::ignored, pageSize) {
  const auto left = anchored(0, 0.5f);
  const ui::LabelOptions caption = {.color = ui::color::orange2};
  add(ui::new9Spr("#common/middleBj.png", {642, 200}), "upperBg");
  add(ui::new9Spr("#common/middleBj.png", {642, 308}), "lowerBg");
  add(ui::newLabel(goalCaption, caption), "goalCaption", left);
  add(ui::newLabel(rewardCaption, caption), "rewardCaption", left);
  add(ui::newLabel("当前剩余次数:", caption), "remainCaption", left);
  goal_ = add(ui::newHtmlLabel("", {.size = 18}), "goal", left);
  remaining_ = add(ui::newLabel(""), "remain", left);
  ui::createSystemOpenLayer(*this, system);
}

Ref<ui::MultiLabel> DailyPage::addPrice(std::string_view key) {
  using Part = ui::MultiLabel::Part;
  return add(ui::newMultiLabel({.size = 18}, Part{"消耗："}, Part{.node = ui::newSpr("#common/bgold.png")},
                               Part{""}),
             key);
}

// Parts count from 1: addPrice makes the caption part 1, the icon part 2 and the amount part 3, so
// both calls here must change if the parts of addPrice do.
void DailyPage::showPrice(ui::MultiLabel& label, const Price& price) {
  label.setString(price.amount, 3);
  label.setPartColor(ui::greenOrRed(price.isCovered()), 3);
}

Markup DailyPage::progressText(double current, double needed) {
  return HtmlUtil::font(fmt::format(" ({:.0f}/{:.0f})", current, needed),
                        current >= needed ? "#0edb34" : "#f3100a", 18);
}

// Takes over the new row. The old one goes first because both use the key "rewards"; on the first
// call rewards_ is still empty.
void DailyPage::showRewards(Own<Node> cells) {
  ui::removeSelf(rewards_);
  rewards_ = add(std::move(cells), "rewards", anchored(0, 0.5f));
}

// With left 0 and most 3 this shows "0/3" in red. The old recovery line is removed before the time
// is checked, so a recovery that is over leaves no line behind.
void DailyPage::showRemaining(int left, int most, std::int64_t recoverTime, const char* countDownCaption) {
  remaining_->setString(fmt::format("{}/{}", left, most));
  remaining_->setColor(ui::greenOrRed(left > 0));
  ui::removeSelf(recovery_);
  if (recoverTime <= GameGlobal.serverTime) return;
  using Part = ui::MultiLabel::Part;
  // The caption opens the bracket and the third part closes it; .value = 2 names the red part
  // between them as the one for the time.
  const auto line = add(ui::newMultiLabel({.size = 18, .value = 2}, Part{countDownCaption},
                                          Part{"", ui::color::red}, Part{")"}),
                        "recovery", anchored(0, 0.5f));
  recovery_ = line;
  ui::countDownTo(*line, recoverTime, {.done = [line] { line->setVisible(false); }});
}

// The mission's id must be in the table. ExpMissionView::refresh looks the row up before it calls
// this.
void DailyPage::showRemaining(const p_daily_mission& mission) {
  showRemaining(mission.remain_times, gameconfig::daily_mission.at(mission.id).default_times,
                mission.next_recover_time);
}

// For the star group task_target is a map id, the same that ExpMissionView shows as a map name.
// Other groups, apart from the bounty, use map_id instead.
void DailyPage::carryToGoal(const p_daily_mission& mission) {
  const DailyMissionRow& row = gameconfig::daily_mission.at(mission.id);
  closePanel();
  if (row.group_id == DailyFBModel::star)
    GameUtil::carryToMonsterRandom(row.task_target);
  else if (row.group_id == DailyFBModel::bounty)
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_BOSSFB_VIEW, {.index = 4});
  else
    EnterMapController::enterMap(row.map_id);
}

// A mission whose goal is reached no longer counts as running, so 0 is passed and the player is
// led to the NPC, where the reward is claimed.
bool DailyPage::checkPlace(int npcId, const p_daily_mission* mission) {
  if (GameUtil::checkNPCNearMyself(npcId)) return true;
  closePanel();
  const bool running = mission && mission->status == DailyStatus::running;
  MissionController::followDaily(npcId, running ? mission->id : 0);
  return false;
}

void DailyPage::closePanel() {
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_DAILY_FB_VIEW, {.tag = OpenClose::close});
}

// The agreed mission is cleared before the request goes out, whichever option is sent. The values
// of Option must fit into a byte.
void DailyPage::doMission(int id, Option option) {
  DailyFBModel::getInstance().agreedMission = 0;
  ProtoManager::send(m_daily_mission_do_tos{.id = id, .option = static_cast<std::uint8_t>(option)});
}

void DailyPage::offerIngots() {
  constexpr int boundIngots = 21000110;
  ui::showNewGetWayView2(*this, {.itemId = boundIngots, .callBack = closePanel});
}

// A caller just stops on false. Buying the card does not resume the click; the player has to press
// the button again.
bool DailyPage::checkPrivilege(int offerId) {
  if (myRole.tequan_vip > 0) return true;
  ui::showTip("开通至尊特权即可快速完成", {.color = ui::color::red});
  ui::createVipFuncAlertView(ui::VipFunction::finishAtOnce, offerId);
  return false;
}

// One callback serves both events, so it can run twice for one purchase and must bear repeating.
void DailyPage::followPrivileges(std::function<void()> refresh) {
  listen(EventType::ROLE_SUPER_VIP_LEVEL_CHANGE, refresh);
  listen(EventType::ROLE_YUEKA_VIP_LEVEL_CHANGE, refresh);
}
