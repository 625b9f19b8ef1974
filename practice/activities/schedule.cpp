// The day's schedule. With "schedule 1" activities are announced and started at their hours.
#include "practice/activities/schedule.h"

#include "gamecore/config/cells.h"
#include "gamecore/config/map_ids.h"
#include "gamecore/config/tables/activity.h"
#include "gamecore/proto/activity.h"
#include "gamecore/proto/copy.h"
#include "practice/rules.h"

namespace practice {
namespace {

constexpr int kAnnouncedAhead = 5 * kMinute;
constexpr int kFamilyKind = 2;  // actType: the families keep the weekdays of these themselves
constexpr int kHallKind = 1, kEnteredByMap = 1;  // actType, enterType
constexpr int kUnplayed[] = {40, 54};            // nothing is known of what happens there
enum ScheduleStatus : std::uint8_t { notStarted = 1, isRunning, isOver, notToday };

struct ActivityScheduleSwitch {
  bool on = false;
};

struct ActivitiesOfToday {
  // Both start empty each day. `started` keeps an activity that ended early from being started
  // again before its endTime.
  std::set<int> announced, started;
};

struct MapOfActivity {
  // Stays 0 on a map that sendToActivityMap didn't open, which activityOf passes on as none.
  int id = 0;
};

bool isPlayed(const ActivityRow& row) { return std::ranges::count(kUnplayed, row.id) == 0; }

/// The activity whose map clients ask for to join it; null for any other map.
const ActivityRow* activityOfMap(int mapId) {
  for (const ActivityRow& row : gameconfig::activity)
    if (row.actMapId == mapId && row.actType == kHallKind && row.enterType == kEnteredByMap && isPlayed(row))
      return &row;
  return nullptr;
}

std::int32_t todayAt(Server& server, std::string_view clock) {
  // A cell that holds no clock counts as midnight.
  return midnight(server.now()) + gameconfig::clock(clock).value_or(0);
}

bool opensToday(Server& server, const ActivityRow& row) {
  const auto days = gameconfig::numbers(row.openWeek);
  // "0" stands for every day; otherwise the cell lists weekdays. In both cases the server must be
  // old enough.
  return server.serverDay() >= row.serverOpenDays &&
         (row.openWeek == "0" || std::ranges::count(days, weekday(server.now())) > 0);
}

ScheduleStatus statusNow(Server& server, const ActivityRow& row) {
  // Asked first, since a command can start an activity on a day or at an hour that isn't its own.
  if (activityEnd(server, row.id) != 0) return isRunning;
  if (!opensToday(server, row)) return notToday;
  const bool ran = server.shared().today<ActivitiesOfToday>().started.contains(row.id);
  // Having run counts as over even before endTime, as when a command started it early.
  return ran || server.now() >= todayAt(server, row.endTime) ? isOver : notStarted;
}

void sendSchedule(Player& player) {
  m_activity_list_toc reply;
  for (const ActivityRow& row : gameconfig::activity)
    if (isPlayed(row)) reply.actlist.push_back({.id = row.id, .status = statusNow(player.server, row)});
  player.send(reply);
}

void announceActivity(Server& server, int id, std::int32_t start) {
  server.tell(m_activity_prenotice_toc{static_cast<std::int16_t>(id), start});
}

void keepSchedule(Server& server, const ServerSecond&) {
  if (!followsSchedule(server)) return;
  const auto now = static_cast<std::int32_t>(server.now());
  ActivitiesOfToday& today = server.shared().today<ActivitiesOfToday>();
  for (const ActivityRow& row : gameconfig::activity) {
    const std::int32_t start = todayAt(server, row.startTime), end = todayAt(server, row.endTime);
    if (row.actType == kFamilyKind || !isPlayed(row) || !opensToday(server, row)) continue;
    // For 20:00 to 20:30 this lets through 19:55:00 to 20:29:59: the first five minutes announce,
    // the rest start. A server that comes up at 20:10 starts it for the 20 minutes left.
    if (today.started.contains(row.id) || now >= end || now < start - kAnnouncedAhead) continue;
    // Starting puts the id into `started` through the ActivityStarted listener below, and insert
    // reports an id as new only once; so neither is repeated in the next second.
    if (now >= start)
      startActivity(server, row.id, end - now);
    else if (today.announced.insert(row.id).second)
      announceActivity(server, row.id, start);
  }
}

void announceAndStart(Server& server, const Words& words) {
  const int id = found(gameconfig::activity[words.number(0)]).id, seconds = words.number(1, 60);
  announceActivity(server, id, static_cast<std::int32_t>(server.now()) + seconds);
  // The id is captured by value, since this function has returned by the time the work runs.
  server.after(seconds, [&server, id] { startActivity(server, id); });
}

void joinActivity(Player& player, const m_activity_join_tos& ask) {
  requireActivity(player, ask.activity_id);
  const ActivityRow& row = found(gameconfig::activity[ask.activity_id]);
  require(player.map && activityOf(player) != row.id, "你已在活动地图中");
  // A listener's refusal leaves here as an exception, so the deed isn't counted and the player
  // isn't moved.
  consult(player, JoiningActivity{row.id});
  requireAlive(player);
  did(player, Deeds::joinedActivity, 1, row.id);
  // This map is entered directly and not through openForAll: on this path no ActivityMapOpened is
  // told and no activity id is put on the map.
  if (row.actMapId == MapId::fortressCity)
    return sendTo(player, MapId::fortressCity, {row.enterX, row.enterY});
  sendToActivityMap(player, row.id, row.actMapId, {row.enterX, row.enterY});
}

const Answers activitySchedule = {
    on([](Player& player, const m_activity_list_tos&) { sendSchedule(player); }),
    on(joinActivity),
    onIf([](Player&, const m_copy_enter_tos& ask) { return activityOfMap(ask.map_id) != nullptr; },
         [](Player& player, const m_copy_enter_tos& ask) {
           // The condition above has found a row already, so this one isn't null.
           joinActivity(player, {static_cast<std::int16_t>(activityOfMap(ask.map_id)->id)});
         }),
    when([](Player& player, const Travelling& journey) {
      if (const ActivityRow* row = activityOfMap(journey.mapId))
        joinActivity(player, {static_cast<std::int16_t>(row->id)});
    }),
    // Pressed in the moment in which it ends, it comes when he is back already.
    on([](Player& player, const m_activity_quit_tos&) {
      if (player.instance && !player.instance->isFarm) sendBack(player);
    }),
    whenNewDay(sendSchedule),
    when(keepSchedule),
    when([](Server& server, const ActivityStarted& started) {
      // Recorded from the event and not in keepSchedule, so that starts by command count too.
      server.shared().today<ActivitiesOfToday>().started.insert(started.id);
    }),
    when([](Server& server, const ActivityEnded& ended) {
      // Ends the activity's maps at the current second; those of other activities keep their time.
      for (Map& map : server.privateMaps())
        if (map.state<MapOfActivity>().id == ended.id) map.endTime = static_cast<std::int32_t>(server.now());
    }),
    serverCommand("announce ACTIVITY [SECONDS]", announceAndStart),
    serverCommand("schedule 0|1",
                  [](Server& server, const Words& words) {
                    server.shared().kept<ActivityScheduleSwitch>().on = words.number(0) != 0;
                  }),
};

}  // namespace

bool followsSchedule(Server& server) { return server.shared().kept<ActivityScheduleSwitch>().on; }

void requireActivity(Player& player, int id) {
  const ActivityRow& row = found(gameconfig::activity[id]);
  // An unknown id is refused by `found` before its time is asked for. An end of 0 means that it
  // isn't running.
  require(activityEnd(player.server, id) != 0, "不在活动时间");
  requireLevel(player, row.level);
}

void sendToActivityMap(Player& player, int id, int mapId, MapCell cell) {
  const auto furnish = [&](Map& opened) {
    // Set before the event, so that listeners get a map that already belongs to the activity.
    opened.state<MapOfActivity>().id = id;
    happen(player, ActivityMapOpened{id, opened});
  };
  // The name holds the activity and no player, so all who ask for this map share one. The
  // listeners hear `player`, whoever came first.
  sendTo(player, openForAll(player, mapId, fmt::format("activity {}", id), furnish, From::anywhere), cell);
}

int activityOf(Player& player) { return player.map ? player.map->state<MapOfActivity>().id : 0; }

}  // namespace practice
