/*
 * Times how long the client takes to hear two messages inside an instance: a kill that moves the
 * goal panel, and a long list of world bosses. Each message is encoded once before the timing, so
 * the figure covers hearing it and not building it.
 */
#include "bench/districts/bench.h"
#include "gamecore/modules/instances/boss/boss.h"
#include "gamecore/proto/copy.h"
#include "gamecore/proto/world_boss_fb.h"

namespace {

const Benchmark goalPanel{"instances/goals", [](Bench& game) {
                            game.enter({.veteran = true});
                            BossController::m_copy_enter_tos(640001);
                            game.pass(2);
                            game.say(m_copy_enter_toc{.map_id = 640001, .monster_list = {0, 9999, 0}});
                            const std::string kill = encode(m_copy_monster_toc{1});
                            game.milliseconds("a kill's update of the goal panel", 1,
                                              [&] { Bench::hear<m_copy_monster_toc>(kill); });
                          }};

const Benchmark worldBossList{
    "instances/worldBoss", [](Bench& game) {
      game.enter({.veteran = true});
      BossController::m_world_boss_fb_enter_tos(61001);
      game.pass(2);
      m_world_boss_fb_info_toc list;
      // The ids cycle through 61001001 to 61001003 and the flag alternates: entry 4 gets 61001002
      // and true.
      for (int i = 0; i < 100; ++i)
        list.monster_statistic.push_back({61001001 + i % 3, i % 2 == 0, 1, "首领" + std::to_string(i)});
      const std::string body = encode(list);
      game.milliseconds("a world-boss list of 100 entries", 1,
                        [&] { Bench::hear<m_world_boss_fb_info_toc>(body); });
    }};

}  // namespace
