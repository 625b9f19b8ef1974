// Fighting in a crowd, and finding the way across maps.
#include <set>

#include "bench/crowd_replay.h"
#include "engine/background.h"
#include "gamecore/config/tables/map_transfer.h"
#include "gamecore/scene/combat/auto_fight.h"
#include "gamecore/scene/combat/hurt_queue.h"
#include "gamecore/scene/combat/journey.h"

namespace {

void measureFights(Bench& game) {
  game.enter({.veteran = true, .category = 2, .drawn = true});
  game.silence();
  CrowdReplay crowd;
  game.say(crowd.entry());
  game.pass(8);

  std::size_t longestQueue = 0;
  // Plays 900 frames, a quarter of a minute at 60 a second. The 95th percentile is the 856th of
  // the sorted times, so 44 frames may take longer without showing in the figure.
  const auto percentile95 = [&](int blowsAFrame) {
    std::vector<double> times;
    for (int frame = 0; frame < 900; ++frame) {
      times.push_back(crowd.play(crowd.next(blowsAFrame)));
      // Background work is finished between frames, outside the time that play returned, so it
      // does not run on into the next one.
      engine::background::wait();
      longestQueue = std::max(longestQueue, BattleModule::hurtNumbersWaiting());
    }
    return figures::percentile(times, 95);
  };
  game.figure("95th percentile of a frame: the crowd alone", percentile95(0), 12, "ms");
  Dispatcher::dispatchEvent(EventType::TO_AUTO_FIGHT, true);
  game.figure("the same with automatic fighting and 300 blows a second", percentile95(5), 12, "ms");
  // The queue's peak covers both stretches, so it is read after the second.
  game.figure("hurt numbers waiting", static_cast<double>(longestQueue), BattleModule::mostHurtNumbers, "");
}

void measureRoutes(Bench& game) {
  std::set<int> maps;
  // Both ends of each exit go in, so a map that can only be reached or only be left is searched
  // too.
  for (const MapTransferRow& exit : gameconfig::mapTransfer) maps.insert({exit.fromMapId, exit.mapid});
  // Without this call the first timed search would carry the cost of the index.
  SkillModule::findExit(*maps.rbegin(), -1);  // builds the table's index
  double slowest = 0;
  for (const int from : maps)
    for (const int to : maps)
      slowest = std::max(slowest, figures::millisecondsOf([=] { SkillModule::findExit(from, to); }));
  game.figure("the slowest search for a way between two maps", slowest, 5, "ms");
}

const Benchmark crowdFights{"skills/crowd", measureFights};
const Benchmark routes{"skills/routes", measureRoutes};

}  // namespace
