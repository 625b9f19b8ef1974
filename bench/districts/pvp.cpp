// Live rankings, and the gate that many features ask before every window.
#include "bench/districts/bench.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/pvp/crossExpedition/cross_expedition_model.h"
#include "gamecore/proto/race.h"
#include "practice/rules.h"

namespace {

// The race is started by a server command and joined first, and three seconds pass for the
// answers, so that the push finds the player taking part.
const Benchmark nightRanks{
    "pvp/ranks", [](Bench& game) {
      game.enter({.veteran = true});
      game.server().command("start 9 600");
      ProtoManager::send(m_race_join_tos{9});
      game.pass(3);
      // Place 1 gets 4999 and place 100 gets 4900, so the list arrives already in falling order.
      m_race_rank_toc ranks{9};
      for (int place = 1; place <= 100; ++place)
        ranks.list.push_back({900000. + place, 5000 - place, fmt::format("侠客{}", place)});
      game.milliseconds("a push that ranks 100 players, with the panel shown", 1,
                        [body = encode(ranks)] { Bench::hear<m_race_rank_toc>(body); });
    }};

const Benchmark islandGate{"pvp/gate", [](Bench& game) {
                             game.enter({.veteran = true});
                             // The second question is asked only when the first says no, as in a
                             // caller that tests both. The goal of 0 means that neither may touch
                             // the heap.
                             game.allocations("asking the island gate", 0, [] {
                               if (!CrossExpeditionModel::isInYuanYangDaoRule())
                                 CrossExpeditionModel::canOpenFunction([] {});
                             });
                           }};

}  // namespace
