// The roll for a boss's drops, for whoever has killed it.
#pragma once
#include "practice/player.h"

namespace practice {

/// For two of these items, a cell of ids joined by "|".
void startRoll(Player&, std::string_view drops);

}  // namespace practice
