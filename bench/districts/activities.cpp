/*
 * Times three busy moments of the client: following one monster out of a crowd, taking in a long
 * ranking, and answering a change of gold. Each Benchmark registers its lambda before main() runs,
 * and the lambda later gets a client of its own, so the three share no state. Each first enters as
 * a veteran, then builds its scene, and only the last call is timed.
 */
#include "bench/districts/bench.h"
#include "gamecore/common/common_events.h"
#include "gamecore/common/main_icons.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/activities/activity_panel.h"
#include "gamecore/modules/activities/tyrant/tyrant_events.h"
#include "gamecore/modules/activities/yasong/yasong_views.h"
#include "gamecore/proto/monster.h"
#include "gamecore/proto/race.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/elements_manager.h"
#include "practice/world.h"

namespace {

// The practice server is silenced before the crowd is made up, so that it does not interfere with
// these monsters.
const Benchmark escort{
    "activities/escort", [](Bench& game) {
      game.enter({.veteran = true});
      game.silence();
      MyPlayer& me = ElementsManager::getMyPlayer();
      const MapCell here = me.lastCell;
      m_monster_enter_toc crowd;
      // 15 rows of 20: columns from 10 left of the player to 9 right, rows from 2 to 16 below.
      for (int i = 0; i < 300; ++i)
        crowd.monsters.push_back({.monsterid = 5000 + i,
                                  .monster_type = 1,
                                  .typeid_ = 990001020,
                                  .hp = 1,
                                  .max_hp = 1,
                                  .pos = practice::posOf({here.tx - 10 + i % 20, here.ty + 2 + i / 20})});
      // Stands 4 rows beyond the crowd and last in the list, and alone carries the player's id as
      // its `roleid`.
      crowd.monsters.push_back({.monsterid = 9000,
                                .monster_type = 13,
                                .roleid = myRole.role_id,
                                .typeid_ = 50000001,
                                .hp = 1,
                                .max_hp = 1,
                                .pos = practice::posOf({here.tx + 6, here.ty + 20})});
      game.say(crowd);
      game.pass(5);
      const Ref<YasongTaskView> panel = ui::addChild(ui::noWindow(), make<YasongTaskView>());
      panel->handleAuto();
      // Without this check a panel that finds nothing would pass with a splendid time.
      if (!me.isWalkOrRun()) throw std::runtime_error("the prisoner was not followed");
      game.milliseconds("finding and following the prisoner among 300", 1, [&] { panel->handleAuto(); });
    }};

const Benchmark worldBoss{"activities/worldBoss", [](Bench& game) {
                            game.enter({.veteran = true});
                            game.open(EventType::OPEN_CLOSE_TYRANT_VIEW);
                            // Scores fall strictly with the rank, from 90000 for the first to 1800
                            // for the fiftieth. The body is encoded once, as the lambda is made,
                            // so only the client's side is timed.
                            m_race_rank_toc push{66};
                            for (int rank = 1; rank <= 50; ++rank)
                              push.list.push_back({0, 90000 / rank, fmt::format("侠客{}", rank)});
                            game.milliseconds("a ranking of 50, panel open", 1,
                                              [body = encode(push)] { Bench::hear<m_race_rank_toc>(body); });
                          }};

const Benchmark redPoints{"activities/redPoints", [](Bench& game) {
                            game.enter({.veteran = true, .serverDay = 3});
                            // The event is dispatched directly, so no message is decoded within
                            // the time.
                            game.milliseconds("all red points after a change of gold", 1, [] {
                              Dispatcher::dispatchEvent(EventType::ROLE_GOLD_CHANGED, {"gold", 2, 1});
                            });
                          }};

}  // namespace
