/*
 * Keeps the end time of each running activity by id, in the server's shared state. Starting writes
 * an entry, stopping erases it, and every ServerSecond stops those whose end has come. A player
 * who logs in is sent a start message for each entry.
 */
#include "practice/timed_activities.h"

#include "gamecore/config/cells.h"
#include "gamecore/config/tables/activity.h"
#include "gamecore/proto/activity.h"
#include "practice/answers.h"
#include "practice/server.h"

namespace practice {
namespace {

struct RunningActivities {
  std::map<int, std::int32_t> endById;
};

std::map<int, std::int32_t>& runningOn(Server& server) {
  return server.shared().kept<RunningActivities>().endById;
}

int usualLength(const ActivityRow& row) {
  const int length =
      gameconfig::clock(row.endTime).value_or(0) - gameconfig::clock(row.startTime).value_or(0);
  return length > 0 ? length : 30 * kMinute;
}

const Answers timedActivityAnswers = {
    whenLoggedIn([](Player& player) {
      for (const auto& [id, end] : runningOn(player.server))
        player.send(m_activity_start_toc{static_cast<std::int16_t>(id)});
    }),
    when([](Server& server, const ServerSecond&) {
      // Walks a copy, because stopActivity erases from the map itself and would leave the loop
      // with a dead iterator.
      for (const auto& [id, end] : std::map(runningOn(server))) {
        if (end <= server.now()) stopActivity(server, id);
      }
    }),
};

}  // namespace

void startActivity(Server& server, int id, int seconds) {
  const ActivityRow& row = found(gameconfig::activity[id]);
  const auto end = static_cast<std::int32_t>(server.now()) + (seconds > 0 ? seconds : usualLength(row));
  // The result is false when the id was already there: its end has been moved, and no second start
  // is announced.
  if (!runningOn(server).insert_or_assign(id, end).second) return;
  server.tell(m_activity_start_toc{static_cast<std::int16_t>(id)});
  happen(server, ActivityStarted{id, end});
}

void stopActivity(Server& server, int id) {
  if (runningOn(server).erase(id) == 0) return;
  server.tell(m_activity_stop_toc{static_cast<std::int16_t>(id)});
  happen(server, ActivityEnded{id});
}

std::int32_t activityEnd(Server& server, int id) {
  const auto& running = runningOn(server);
  return running.contains(id) ? running.at(id) : 0;
}

}  // namespace practice
