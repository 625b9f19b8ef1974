/*
 * Connects the server's messages about timed activities with the schedule, the boss windows and
 * the icon on the main screen. A full list comes after entering the game, and later notices change
 * single activities. Each handler brings the models up to date before it announces a stop, so
 * listeners find the new state.
 */
#include "gamecore/modules/activities/activity/activity.h"

#include "gamecore/common/feature.h"
#include "gamecore/common/main_icons.h"
#include "gamecore/modules/activities/activity/activity_events.h"
#include "gamecore/modules/activities/activity/activity_view.h"
#include "gamecore/modules/hud/mainUI/main_screen.h"
#include "gamecore/modules/instances/boss/boss_model.h"
#include "gamecore/proto/race.h"

namespace ActivityController {

// The leading :: names the message type; inside this namespace the bare name is the function.
void m_activity_list_tos() { ProtoManager::send(::m_activity_list_tos{}); }

// The id travels in 16 bits, so it must not exceed 32767.
void m_activity_join_tos(int id) { ProtoManager::send(::m_activity_join_tos{static_cast<std::int16_t>(id)}); }

void m_activity_quit_tos() { ProtoManager::send(::m_activity_quit_tos{}); }

}  // namespace ActivityController

namespace {

ActivityModel& schedule() { return ActivityModel::getInstance(); }

/// The boss windows follow activities that the hall does not list.
void noteForBosses(int id, int status) {
  // Ids without a row in the table are ignored; statuses other than start and over leave the entry
  // as it was.
  if (!gameconfig::activity[id]) return;
  auto& states = BossModel::getInstance().actlist_list;
  if (status == ActivityModel::state_start) states[id] = BossModel::running;
  if (status == ActivityModel::state_over) states[id] = BossModel::ended;
}

void scheduleListed(const m_activity_list_toc& reply) {
  // Activities that the new list no longer names must not keep their old state.
  BossModel::getInstance().actlist_list.clear();
  for (const p_activity_info& info : reply.actlist) noteForBosses(info.id, info.status);
  schedule().saveActivityList(reply.actlist);
  // The end may have been announced while the line was down.
  for (const p_activity_info& info : reply.actlist)
    if (info.status != ActivityModel::state_start)
      Dispatcher::dispatchEvent(EventType::ACTIVITY_STOPPED, info.id);
}

// Gives 0 when nothing runs or the player's level is below the activity's. With nothing running
// getNowDoingId gives 0, for which no entry is expected.
int runningActivityInReach() {
  const ActivityModel::Entry* entry = schedule().getActivityInfoById(schedule().getNowDoingId());
  return entry && myRole.level >= entry->row->level ? entry->row->id : 0;
}

struct ActivitySchedule : Feature {
  void init() override {
    using namespace EventType;
    window<ActivityHallView>(OPEN_CLOSE_ACTIVITY_VIEW);
    onGameEnter(ActivityController::m_activity_list_tos, 0);

    on<m_activity_list_toc>(scheduleListed);
    on<m_activity_prenotice_toc>(
        [](const auto& notice) { schedule().updateActivityListByPrenotice(notice); });
    on<m_activity_start_toc>([](const auto& notice) {
      noteForBosses(notice.id, ActivityModel::state_start);
      schedule().updateActivityListByStart(notice.id);
    });
    on<m_activity_stop_toc>([](const auto& notice) {
      noteForBosses(notice.id, ActivityModel::state_over);
      schedule().updateActivityListByStop(notice.id);
      // Sent from here because updateActivityListByStop returns early for an activity that the
      // hall doesn't list, and boss windows follow those as well.
      Dispatcher::dispatchEvent(ACTIVITY_STOPPED, notice.id);
    });
    on<m_race_end_toc>([](const auto& reply) { Dispatcher::dispatchEvent(RACE_END_COUNT_TOC, reply); });

    MainScreen::guests.runningActivity = runningActivityInReach;
    // An announced activity also has a showId, but its start time is set: the icon then has a time
    // to count to and isn't lit until the start notice clears it.
    const auto runs = [] {
      const auto [showId, prenoticeTime] = schedule().getNowShowData();
      return showId > 0 && prenoticeTime == 0;
    };
    hold(MainIcons::add("activity", {.lightonFunc = runs,
                                     .getEndTime = [] { return schedule().getNowShowData().prenoticeTime; },
                                     .getIconPath = [] { return schedule().getNowShowIcon(); }}));
  }
};
const FeatureOf<ActivitySchedule> registered{"activity"};

}  // namespace
