// Whom a player may strike on the maps, and what it costs his name.
#pragma once
#include "practice/player.h"

namespace practice {

/// The error by which the attacker's PK mode spares the other, or 0.
int whySpared(Player& attacker, Player& other);
/// Where players choose their PK mode themselves, a kill earns PK points, which colour the killer's name.
void countPlayerKill(Player& killer, Player& victim);

}  // namespace practice
