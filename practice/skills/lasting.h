// What skills leave behind: buffs on the caster, poison in a monster, fire on the ground.
#pragma once
#include "practice/world.h"

namespace practice {

void giveBuff(Player&, int buffId, int buffType, int seconds);
bool hasBuff(Player&, int buffId);
void endBuff(Player&, int buffId);

constexpr int kParalysis = 14401, kTerror = 10500, kChill = 10400;  // buffs
/// For as long as the buff lasts it can't act, or is slower. A boss shakes it off: false.
bool hold(Map&, Monster&, int buffId);
void hold(Player&, int buffId);
/// Unable to act.
bool isHeld(Player&);

void poison(Map&, Monster&, Player& by, int damageASecond);
/// It weakens, but doesn't kill.
void poison(Player&, int damageASecond);
void layFireWall(Map&, Player& by, MapCell middle, int damageASecond);

}  // namespace practice
