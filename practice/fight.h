// Blows between players and monsters.
#pragma once
#include "practice/world.h"

namespace practice {

/// A monster strikes the player that it fights.
void hurtPlayer(Map&, Monster&, Player&);

}  // namespace practice
