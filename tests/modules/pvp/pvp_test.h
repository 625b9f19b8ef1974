// What the tests and examples of this district do again and again.
#pragma once
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/grid.h"
#include "gamecore/scene/elements/monster.h"
#include "gamecore/scene/elements_manager.h"
#include "gamecore/scene/scene_module.h"
#include "gamecore/stores/my_role.h"
#include "practice/rules.h"
#include "tests/support/game_test.h"

inline int currentMap() { return GameGlobal.map.mapId; }
inline std::int32_t secondsAhead(int seconds) {
  return static_cast<std::int32_t>(GameGlobal.serverTime + seconds);
}

inline void runCommand(WholeClient& game, const std::string& line) {
  if (!game.server().command(line)) throw std::runtime_error("refused: " + line);
  game.pass(0.3);
}

/// Waits for the map, and for what features do a second after entering it.
inline void arriveOn(WholeClient& game, int map, double seconds = 15) {
  if (!game.until([map] { return currentMap() == map; }, seconds))
    throw std::runtime_error(fmt::format("on map {} instead of {}", currentMap(), map));
  game.pass(1.5);
}

inline void putOn(WholeClient& game, int map, MapCell cell = {}) {
  practice::sendTo(game.onServer(), map, cell);
  arriveOn(game, map);
}

/// The id of a miner in view; 0: there is none.
inline int someMiner() {
  for (const Monster& monster : ElementsManager::getAll<Monster>()) {
    if (monster.is(Monster::miner)) return monster.mdata.monsterid;
  }
  return 0;
}

struct PvpVeteran : InWorld {
  explicit PvpVeteran(bool dormant = false) : InWorld({.veteran = true, .dormant = dormant}) {}

  void run(const std::string& line) { runCommand(*this, line); }
  void arrive(int map, double seconds = 15) { arriveOn(*this, map, seconds); }
  bool comesToSee(const Target& target, double seconds = 10) {
    return until([&] { return sees(target); }, seconds);
  }
  static std::int64_t purse() { return std::int64_t{myRole.gold} + myRole.gold_bind; }
};

struct PvpAwake : PvpVeteran {
  PvpAwake() : PvpVeteran(true) {}
};
