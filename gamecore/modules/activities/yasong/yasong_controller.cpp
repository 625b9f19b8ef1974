/*
 * Turns the server's messages about the escort into changes of YasongModel and decides which of
 * its windows may open. A start message stores the task, closes the accept window and brings up
 * the side panel; a cancel or an outcome shows the reward window, drops the task and asks for
 * fresh counters. The views listen to the model's signals and send their own requests, whose
 * replies arrive here. The presence of yasong_info is what marks an escort as under way, so it's
 * set and cleared together with the windows.
 */
#include "gamecore/common/map_kinds.h"
#include "gamecore/common/system_open.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/modules/activities/activity/activity_model.h"
#include "gamecore/modules/activities/yasong/yasong_events.h"
#include "gamecore/modules/activities/yasong/yasong_views.h"

namespace {

YasongModel& escort() { return YasongModel::getInstance(); }

void requestEscortInfo() { ProtoManager::send(m_escort_prisoner_info_tos{}); }

/// Empty: a prisoner may be taken.
std::string whyNoEscort() {
  constexpr int escortSystem = 47;
  // The first reason that applies wins. A player with a task who is also out of escorts is told
  // about the task.
  if (escort().hasTask()) return "请完成押送任务";
  if (!GameUtil::hasOpenLevel(escortSystem))
    return fmt::format("{}级才可以押送", GameUtil::getOpenLevel(escortSystem));
  // Without the counters the window opens, and asks for them.
  if (escort().basic_info && !escort().hasEscortsLeft()) return "今日押镖次数已经用完";
  if (!ActivityModel::getInstance().isYaSongActivity()) return "不在活动时间";
  return {};
}

bool mayTakePrisoner(const OpenClose&) {
  const std::string refusal = whyNoEscort();
  if (!refusal.empty()) ui::showTip(refusal);
  return refusal.empty();
}

void dropEscort() {
  escort().yasong_info.reset();
  ActivityUi::closeWindow(EventType::OPEN_YASONG_TASK_VIEW);
}

void endEscort(bool succeeded) {
  // The outcome must be dispatched before dropEscort(), which clears the monster type it carries.
  // If the task is gone already, no window opens and just the counters are asked for again.
  if (escort().hasTask())
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_YASONG_REWARD_VIEW,
                              {.data = YasongOutcome{succeeded, escort().yasong_info->monster_type}});
  dropEscort();
  requestEscortInfo();
}

/// Instances have a panel of their own in its place.
bool hasPanel() { return escort().hasTask() && !GameUtil::isCopyFBMap(); }

// Needs both the task and the counters, which come in separate messages. Both handlers call this,
// so whichever message arrives last opens the panel.
void showTaskSoon() {
  if (!escort().hasTask() || !escort().basic_info) return;
  TimerManager::addTimeOut(
      [] {
        // Checked again after the delay, as the escort may have ended or the player entered an
        // instance meanwhile.
        if (hasPanel()) Dispatcher::dispatchEvent(EventType::OPEN_YASONG_TASK_VIEW);
      },
      1);
}

/// The outcome of an escort that ended while the connection was lost never comes.
void dropOverdueEscort() {
  constexpr int patience = 10;  // seconds
  // With an end time of 1000 the task is still kept at server time 1010 and dropped at 1011, which
  // leaves a late outcome time to arrive.
  if (!escort().hasTask() || escort().yasong_info->end_time >= GameGlobal.serverTime - patience) return;
  dropEscort();
  requestEscortInfo();
}

void infoArrived(const m_escort_prisoner_info_toc& info) {
  escort().basic_info = info;
  escort().basic_info_change.emit();
  showTaskSoon();
}

void escortStarted(const m_escort_prisoner_info2_toc& task) {
  escort().yasong_info = task;
  escort().hp_change.emit();
  ActivityUi::closeWindow(EventType::OPEN_YASONG_ACCEPT_VIEW);
  showTaskSoon();
}

void prisonerRefreshed(const m_escort_prisoner_refresh_toc& reply) {
  // Without the counters there is no stored offer to change.
  if (!escort().basic_info) return;
  escort().basic_info->monster_type = reply.monster_type;
  escort().basic_info->remain_refresh_times = reply.remain_refresh_times;
  escort().basic_info_change.emit();
}

/// No request hands a prisoner in: the server ends the escort when he arrives. So the warder only says that.
void talkToWarder(const OpenClose& how) {
  if (how.tag == OpenClose::close || !escort().hasTask()) return;
  ui::createAlertView({.desc = "囚犯还在路上。请回到他身边，押送到终点即可领赏。", .btns = {{"确 定"}}});
}

struct YasongController : ActivityFeature {
  void init() override {
    using namespace EventType;
    window<YasongView>(OPEN_YASONG_ACCEPT_VIEW,
                       {.sheets = {"allPlist/yasong.plist"}, .mayOpen = mayTakePrisoner});
    window<YasongRewardView>(OPEN_CLOSE_YASONG_REWARD_VIEW, {.mayOpen = [](const OpenClose& how) {
                               // The reward window can't be built without an outcome, so an
                               // opening that carries none is refused.
                               return how.get<YasongOutcome>() != nullptr;
                             }});
    panelOnMap(
        OPEN_YASONG_TASK_VIEW, [](int) { return hasPanel(); },
        [] { return ui::showSidePanel(make<YasongTaskView>()); });
    listen(OPEN_CLOSE_ESCORT_COMPLETE_VIEW, talkToWarder);
    onGameEnter(requestEscortInfo);
    listen(SYSTEM_ZERO_TIME, [] {
      // Before the game is entered the request would be needless, since onGameEnter sends it
      // anyway.
      if (GameGlobal.alreadyEnterGame) requestEscortInfo();
    });

    on<m_escort_prisoner_info_toc>(infoArrived);
    on<m_escort_prisoner_info2_toc>([this](const auto& task) {
      escortStarted(task);
      // The watch looks for an overdue escort and ends itself once the task is gone, whichever
      // message or timeout removed it.
      overdueWatch_ = TimerManager::every(1, [this] {
        dropOverdueEscort();
        if (!escort().hasTask()) overdueWatch_.end();
      });
    });
    on<m_escort_prisoner_refresh_toc>(prisonerRefreshed);
    on<m_escort_prisoner_start_toc>([](const auto&) {
      // Counts the escort locally, for instance from 3 to 2. The check covers absent counters and
      // keeps the number from falling below zero.
      if (escort().hasEscortsLeft()) --escort().basic_info->remain_times;
    });
    on<m_escort_prisoner_hp_toc>([](const auto& reply) {
      // A late report of his health, after the escort has ended, has no task to change.
      if (!escort().hasTask()) return;
      escort().yasong_info->hp = reply.hp;
      escort().hp_change.emit();
    });
    on<m_escort_prisoner_cancel_toc>([](const auto&) { endEscort(false); });
    // Status 1 is success and the rest counts as failure, as a cancelled escort does.
    on<m_escort_prisoner_notify_toc>([](const auto& outcome) { endEscort(outcome.status == 1); });
    on<m_escort_prisoner_fetch_toc>([](const auto& reply) { escort().fetched.emit(reply.type); });
    on<m_escort_prisoner_pos_toc>([](const auto& place) { escort().prisonerLocated.emit(place); });
  }

 private:
  Subscription overdueWatch_;
};
const FeatureOf<YasongController> registered{"yasong/YasongController"};

}  // namespace
