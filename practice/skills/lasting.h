// What skills leave behind: buffs on the caster, poison in a monster, fire on the ground.
#pragma once
#include "practice/world.h"

namespace practice {

void giveBuff(Player&, int buffId, int buffType, int seconds);
void poison(Map&, Monster&, Player& by, int damageASecond);
void layFireWall(Map&, Player& by, MapCell middle, int damageASecond);

}  // namespace practice
