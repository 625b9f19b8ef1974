// What skills leave behind: who is held or poisoned, and fire on the ground.
#pragma once
#include "practice/world.h"

namespace practice {

constexpr int kParalysis = 14401, kTerror = 10500, kChill = 10400;  // buffs
/// The monster can't act, or is slower, for as long as the buff lasts. False for a boss, who shakes it off.
bool hold(Map&, Monster&, int buffId);
/// A player who has a buff under which nobody can act.
bool isHeld(Player&);

void poison(Map&, Monster&, Player& by, int damageASecond);
/// It weakens, but doesn't kill.
void poison(Player&, int damageASecond);
void layFireWall(Map&, Player& by, MapCell middle, int damageASecond);

}  // namespace practice
