// A player's own heroes are wounded by the monsters that he fights and by other players, recover between
// fights, and return half a minute after they have fallen.
#pragma once
#include "gamecore/proto/fight.h"
#include "practice/world.h"

namespace practice {

/// A blow at the master also hits his heroes beside the monster, and a boss's blow those around it. `force`
/// is the damage before any defence. The caller tells the results, and then calls `dropSpentHeroes`.
std::vector<p_attack_result> woundHeroes(Player& master, const Monster&, int force);
/// One of them bears a blow that has passed his armour; the same holds.
p_attack_result woundHero(Player& master, const p_hero&, const p_pos&, int damage);
/// Heroes without health fall, and their master is told when they return.
void dropSpentHeroes(Player& master);
bool hasFallen(Player& master, const p_hero&);

}  // namespace practice
