// What the tests of instances share.
#pragma once
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/instances/boss/boss_events.h"
#include "gamecore/modules/instances/dailyFB/daily_fb_events.h"
#include "gamecore/modules/instances/dungeon/dungeon_events.h"
#include "gamecore/proto/copy.h"
#include "gamecore/proto/map.h"
#include "gamecore/proto/yueka_vip.h"
#include "practice/rules.h"
#include "tests/support/steps.h"
#include "tests/support/whole_client.h"

/// The server puts the player on the public map of this id, which tells nothing of an instance.
inline void moveTo(WholeClient& game, int mapId, MapCell cell = {}) {
  practice::sendTo(game.onServer(), mapId, cell);
  game.pass(1.5);
}

inline void holdMonthCard(WholeClient& game, int level) {
  practice::Player& player = game.onServer();
  player.kept<m_yueka_vip_info_toc>() = {.vip_level = static_cast<std::uint8_t>(level),
                                         .expiration_time = player.now() + 2 * practice::kDay};
  practice::setAttribute(player, practice::Change::yueka_vip, level);
  game.pass(0.2);
}

/// The player kills so many of the monsters on the map, without the fight.
inline void slay(WholeClient& game, int count = 1000) {
  practice::Player& player = game.onServer();
  practice::Map& map = *player.map;
  for (practice::Monster& monster : map.monsters)
    if (monster.alive && count-- > 0) map.kill(monster, player, 0);
  game.pass(0.3);
}
