// What the tests of this district share.
#pragma once
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/missions/mission/mission_events.h"
#include "gamecore/modules/missions/mission/mission_model.h"
#include "practice/missions/mission.h"
#include "practice/rules.h"
#include "tests/support/whole_client.h"

namespace missionTests {

using namespace MissionConstant;

/// The server's record of a mission of the table, with the counter that its row asks for.
inline p_mission_info record(int id, int status, int done = 0) {
  const MissionRow& row = *gameconfig::mission[id];
  const int type = row.model == MODEL_KILL ? LISTENER_TYPE_MONSTER : row.model;
  return {
      .id = id,
      .current_status = status,
      .listener_list = {{.type = type, .value = row.taskTarget, .need_num = row.num, .current_num = done}}};
}

inline m_mission_list_toc listOf(std::vector<p_mission_info> missions) {
  return {.list = std::move(missions)};
}

/// A character of level 1 in the first village.
inline WholeClient::Start villager() {
  return {.level = 1, .prepare = [](practice::Character& character) {
            character.role().pos = {.map_id = 100003, .pos = practice::arrivalOn(100003)};
            character.role().pos.back_home_map_id = 100003;
            practice::worn(character).clear();
            practice::missionsOf(character) = {{.id = 100001, .model = 1, .type = 1, .current_status = 1}};
          }};
}

inline void travelTo(WholeClient& game, int mapId, MapCell cell = {}) {
  practice::sendTo(game.onServer(), mapId, cell);
  game.pass(2);
}

/// The arguments of every raising of an event, for as long as this lives.
template <class Argument>
struct Heard : std::vector<std::remove_cvref_t<Argument>> {
  explicit Heard(Event<Argument>& event)
      : listening(Dispatcher::addEventListener(event, [this](Argument told) { this->push_back(told); })) {}
  Subscription listening;
};
template <class Data>
Heard(WindowEventOf<Data>&) -> Heard<const OpenClose&>;

}  // namespace missionTests
