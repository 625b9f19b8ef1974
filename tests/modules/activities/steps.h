// Steps that the tests and the examples of the activities share.
#pragma once
#include "gamecore/common/travel.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/proto/activity.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/elements_manager.h"
#include "practice/rules.h"
#include "tests/support/steps.h"
#include "tests/support/whole_client.h"

namespace Steps {

// These ids have to agree with the practice server's data: moveTo() waits for the exact map id,
// and the lookups by NPC compare the activity found.
constexpr int kCity = 100002, kIsland = 300002, kEscortNpc = 10000225;

inline void command(WholeClient& game, const std::string& line) {
  // A refusal throws, so a test stops in its setup rather than failing later on a state it never
  // reached.
  if (!game.server().command(line)) throw std::runtime_error("refused: " + line);
  game.pass(1);
}

inline void arriveOn(WholeClient& game, int mapId) {
  // The condition reads the client's own map id, so the wait ends once the client has followed the
  // server, not when the server has merely moved the player.
  if (!game.until([mapId] { return GameGlobal.map.mapId == mapId; }))
    throw std::runtime_error(fmt::format("not on map {}", mapId));
  game.pass(3);
}

inline void moveTo(WholeClient& game, int mapId, MapCell cell = {}) {
  practice::sendTo(game.onServer(), mapId, cell);
  arriveOn(game, mapId);
}

inline void talkTo(WholeClient& game, int npcId) {
  GameUtil::carryToNpcAndOpen(npcId);
  game.pass(4);
}

/// Starts the activity and puts the player on its map.
inline void joinActivity(WholeClient& game, std::int16_t id, int mapId) {
  // The activity has to be running before the join is asked for; command() passes time in between.
  command(game, fmt::format("start {}", id));
  game.onServer().ask(m_activity_join_tos{id});
  arriveOn(game, mapId);
}

inline void killAllMonsters(WholeClient& game) {
  practice::Map& map = *game.onServer().map;
  // The living are gathered before the first kill, so the walk over map.monsters is over by the
  // time kill() runs.
  std::vector<practice::Monster*> alive;
  for (practice::Monster& monster : map.monsters)
    if (monster.alive) alive.push_back(&monster);
  for (practice::Monster* monster : alive) map.kill(*monster, game.onServer(), 0);
  game.pass(1);
}

}  // namespace Steps
