// The daily missions: hears of their progress, and sends the player to the goal and back.
#include "gamecore/common/feature.h"
#include "gamecore/common/main_icons.h"
#include "gamecore/common/main_notice.h"
#include "gamecore/common/travel.h"
#include "gamecore/common/travel_events.h"
#include "gamecore/manager/helper.h"
#include "gamecore/modules/instances/dailyFB/daily_fb_view.h"
#include "gamecore/modules/instances/dailyFB/daily_page.h"
#include "gamecore/modules/missions/mission/mission_events.h"
#include "gamecore/scene/combat/auto_fight.h"

namespace {

void requestDailyMissions() { ProtoManager::send(m_daily_mission_list_tos{}); }

void tellTracker() { Dispatcher::dispatchEvent(EventType::MISSION_LIST_UPDATE, MissionListChange::daily); }

// Announces that whole records were replaced. The last event updates the main icon and also the
// red points of the tabs in an open DailyFBView.
void dailyRecordsChanged() {
  Dispatcher::dispatchEvent(EventType::UPDATE_DAILY_MISSION, DailyMissionChange::replaced);
  tellTracker();
  Dispatcher::dispatchEvent(EventType::REFRESH_MAINICON_RED_NOTICES, "dailyFB");
}

// A finished star mission walks the player to its NPC, while a bounty or mining mission opens the
// daily panel at its own tab. The id must have a row, since at() is used; a stored record does,
// because store() accepts no other.
void goalReached(int missionId) {
  const int group = gameconfig::daily_mission.at(missionId).group_id;
  if (group != DailyFBModel::star)
    return Dispatcher::dispatchEvent(
        EventType::OPEN_CLOSE_DAILY_FB_VIEW,
        {.index = group == DailyFBModel::bounty ? DailyFBView::bountyTab : DailyFBView::miningTab});
  // Auto fight is told to stop before the walk to the NPC begins.
  if (BattleModule::isAutoFight) Dispatcher::dispatchEvent(EventType::TO_AUTO_FIGHT, false);
  GameUtil::findNpcAndOpen(DailyFBModel::starNpc);
}

void dailyProgress(const m_daily_mission_listener_toc& progress) {
  p_daily_mission* record = DailyFBModel::getInstance().recordOf(progress.mission_id);
  // An unknown mission has no place, and id 0 means its record has not arrived, so there is
  // nothing to update.
  if (!record || record->id == 0) return;
  // Keeps the two counts in the order that readers index: current, then needed.
  record->listener_args = {progress.current_num, progress.need_num};
  // Compared with >=, so 3 of 3 and 4 of 3 both count as reached. The status is not touched here;
  // it changes when a whole record is stored.
  if (progress.current_num >= progress.need_num) goalReached(record->id);
  Dispatcher::dispatchEvent(EventType::UPDATE_DAILY_MISSION, DailyMissionChange::progress);
  tellTracker();
}

/// Sends the player to the goal once the server has agreed and the record says so, whichever comes first.
void setOutIfReady() {
  // Called both when the server's answer arrives and when a record is updated. Whichever call
  // finds the mission agreed and running does the work, and the other returns early.
  DailyFBModel& model = DailyFBModel::getInstance();
  const p_daily_mission* record = model.agreedMission ? model.recordOf(model.agreedMission) : nullptr;
  if (!record || record->status != DailyStatus::running) return;
  // Cleared before setting out, so a later update of the same record does not send the player off
  // again.
  model.agreedMission = 0;
  DailyPage::carryToGoal(*record);
}

void dailyDone(const m_daily_mission_do_toc& reply) {
  // Accepting and claiming share one option, so the answer alone does not start a journey;
  // setOutIfReady() also waits for the record to be running.
  if (!Helper::errorHandler(reply.err_code) || reply.option != DailyPage::acceptOrClaim) return;
  DailyFBModel::getInstance().agreedMission = reply.id;
  setOutIfReady();
}

void starsRerolled(const m_daily_mission_star_toc& reply) {
  p_daily_mission& record = DailyFBModel::getInstance().starMission;
  // The stars are written only if the stored mission is still the one the reply is about.
  if (record.id == reply.id) record.star_num = reply.star;
  Dispatcher::dispatchEvent(EventType::UPDATE_DAILY_MISSION, DailyMissionChange::rerolled);
  ui::showTip(fmt::format("刷新成功，当前任务为{}星", reply.star));
}

struct DailyFBController : Feature {
  void init() override {
    hold(MainIcons::add("dailyFB", {.isNotice = [] { return DailyFBModel::getInstance().isNotice(); }}));
    window<DailyFBView>(EventType::OPEN_CLOSE_DAILY_FB_VIEW, {.sheets = {"allPlist/dailyFB.plist"}});
    onGameEnter(requestDailyMissions, 0);

    on<m_daily_mission_list_toc>([](auto& reply) {
      // Stores the whole list first and announces it once, so listeners never see it half filled.
      for (const p_daily_mission& record : reply.list) DailyFBModel::getInstance().store(record);
      dailyRecordsChanged();
    });
    on<m_daily_mission_update_toc>([](auto& reply) {
      // A record of no known kind changes nothing, so no event follows.
      if (!DailyFBModel::getInstance().store(reply.update_mission)) return;
      dailyRecordsChanged();
      // Must come after store(), because it reads the status that has just been stored.
      setOutIfReady();
    });
    on<m_daily_mission_listener_toc>(dailyProgress);
    on<m_daily_mission_do_toc>(dailyDone);
    on<m_daily_mission_star_toc>(starsRerolled);
  }
};
const FeatureOf<DailyFBController> dailyFBController{"dailyFB"};

}  // namespace
