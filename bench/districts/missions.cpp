// The tracker hears of every kill.
#include <fmt/format.h>

#include "bench/districts/bench.h"
#include "gamecore/config/tables/mission.h"
#include "gamecore/modules/instances/dailyFB/daily_fb_model.h"
#include "gamecore/proto/mission.h"

namespace {

void measureTracker(Bench& game) {
  constexpr int hunt = 90000003, running = 2;
  game.enter();
  game.silence();
  // The hunt comes first, and the table's rows of type 2 fill the tracker up behind it.
  m_mission_list_toc twentyRows{.list = {{.id = hunt, .current_status = running}}};
  for (const MissionRow& row : gameconfig::mission)
    if (row.type == 2) twentyRows.list.push_back({.id = row.id, .current_status = running});
  DailyFBModel::getInstance().starMission = {.id = 77777001, .status = running, .remain_times = 1};
  game.say(twentyRows);

  p_mission_listener counter{.type = 1, .value = gameconfig::mission[hunt]->taskTarget, .need_num = 500};
  // The count rises inside the timed work, so each message differs from the last and its encoding
  // is timed as well.
  game.milliseconds("a progress message with twenty tracker rows", 1, [&counter] {
    ++counter.current_num;
    Bench::hear<m_mission_listener_toc>(
        encode(m_mission_listener_toc{.mission_id = hunt, .listener = counter}));
  });
  // The last count must be on screen: after 20 runs that is (20/500). Otherwise the figure would
  // describe messages that never reached the row.
  if (!game.sees(fmt::format("({}/500)", counter.current_num)))
    throw std::logic_error("the row did not follow");
}

const Benchmark tracker{"missions/tracker", measureTracker};

}  // namespace
