// What the tests of the bosses share.
#pragma once
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/bosses/bossFB/boss_fb_events.h"
#include "practice/rules.h"
#include "tests/modules/instances/instance_test.h"
#include "tests/support/whole_client.h"

inline WholeClient::Start rebornAt80(bool dormant = false) {
  return {.level = 80,
          .vip = 3,
          .gold = 20000,
          .prepare = [](practice::Character& character) { character.role().attr.grade = 1; },
          .serverDay = 9,
          .dormant = dormant};
}

/// The player kills the monster of this type on the map, without the fight.
inline void slayBoss(WholeClient& game, int typeId) {
  practice::Map& map = *game.onServer().map;
  const auto boss = std::ranges::find_if(
      map.monsters, [&](const practice::Monster& one) { return one.alive && one.info.typeid_ == typeId; });
  if (boss == map.monsters.end()) throw std::runtime_error("no living monster " + std::to_string(typeId));
  map.kill(*boss, game.onServer(), 0);
  game.pass(0.3);
}

inline void openHall(WholeClient& game, int tab) {
  game.open(EventType::OPEN_CLOSE_BOSSFB_VIEW, {.index = tab});
}

/// To the NPC of the guard instance, and its page.
inline void openGuardPage(WholeClient& game) {
  moveTo(game, 100002, {90, 75});
  game.open(EventType::OPEN_CLOSE_DAILY_FB_VIEW, {.index = 2});
}

inline void enterGuardMap(WholeClient& game) {
  openGuardPage(game);
  game.press("进入副本");
  game.pass(2);
}
