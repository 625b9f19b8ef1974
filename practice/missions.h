// The missions of a character: one chain, each link opened by the one before it.
#pragma once
#include "practice/player.h"

namespace practice {

/// Gives a fresh character its first mission.
void beginMissions(Character&, int missionId);
/// Missions that waited for the level that the player has now.
void openMissions(Player&);
/// Counts a monster that the player has killed.
void countKill(Player&, int monsterType);

}  // namespace practice
