/*
 * Lets a veteran idle on a stage for sixty minutes and compares what is held in the fifth minute
 * with what is held in the last. Each sample takes the least node count, timer count and heap use
 * over 600 steps. Sent messages are forgotten after every step, since their growing record would
 * otherwise count as memory gained.
 */
#include <malloc.h>

#include "bench/districts/bench.h"
#include "gamecore/manager/inspection.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/proto/auto_hang.h"
#include "practice/rules.h"

namespace {

struct Footprint {
  double nodes = 1e9, timers = 1e9, megabytes = 1e9;
};

// Counts the node itself too, so a leaf gives 1.
double nodesBelow(const engine::Node& node) {
  double nodes = 1;
  for (std::size_t i = 0; i < node.getChildrenCount(); ++i) nodes += nodesBelow(node.childAt(i));
  return nodes;
}

/// The least of a minute, since effects come and go.
Footprint leastOfAMinute(Bench& game) {
  Footprint least;
  for (int tenth = 0; tenth < 600; ++tenth) {
    game.pass(0.1);
    game.forgetSent();
    least.nodes = std::min(least.nodes, nodesBelow(*LayerManager::uiLayer->getParent()));
    least.timers = std::min(least.timers, static_cast<double>(TimerManager::timerNames().size()));
    least.megabytes = std::min(least.megabytes, static_cast<double>(mallinfo2().uordblks) / (1 << 20));
  }
  return least;
}

const Benchmark anHour{
    "idle/anHour", [](Bench& game) {
      game.enter({.veteran = true});
      game.server().command("stage 12");
      game.onServer().ask(m_auto_hang_fb_enter_tos{1});
      // Minutes count from the previous call: 5 passes four and samples the fifth, then 55 passes
      // 54 more and samples the sixtieth.
      const auto leastOfMinute = [&game](int minutesAhead) {
        for (int minute = 1; minute < minutesAhead; ++minute) game.pass(60), game.forgetSent();
        return leastOfAMinute(game);
      };
      const Footprint fifth = leastOfMinute(5), last = leastOfMinute(55);
      game.figure("nodes gained from the fifth minute to the last", last.nodes - fifth.nodes, 0, "");
      game.figure("timers gained", last.timers - fifth.timers, 0, "");
      game.figure("memory gained, client and server", last.megabytes - fifth.megabytes, 2, "MB");
    }};

}  // namespace
