/*
 * Works out from the table row and the player's data what a mission's record does not store: the
 * counter to show, the words of the NPCs and the rewards.
 */
#include "gamecore/modules/missions/mission/mission_vo.h"

#include "gamecore/config/mission_rewards.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/util/strings.h"

namespace {

Markup withPlayerName(std::string_view words) {
  Markup filled;
  bool first = true;
  for (const std::string_view piece : split(words, "#username#")) {
    // The name goes between pieces, never before the first: "Hi #username#!" gives "Hi ", then the
    // name, then "!".
    if (!std::exchange(first, false)) filled += myRole.role_name;
    filled += Markup::of(std::string(piece));
  }
  return filled;
}

}  // namespace

p_mission_listener MissionVO::counter() const {
  if (!listenerList.empty()) return listenerList.front();
  return {.value = row->taskTarget, .need_num = row->num};
}

Markup MissionVO::targetNpcWorlds() const { return withPlayerName(row->targetNpcWorlds); }

Markup MissionVO::completeNpcWorlds() const { return withPlayerName(row->completeNpcWorlds); }

std::vector<gameconfig::Reward> MissionVO::rewardArray() const {
  return gameconfig::missionRewards(*row, DataGlobal.myCategory, myRole.sex);
}
