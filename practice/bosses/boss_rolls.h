// The dice for a boss's drops: everybody who has fought it may throw once for each, and the highest throw
// gets it.
#pragma once
#include "practice/world.h"

namespace practice {

/// For two of these items, a cell of ids joined by "|", which are made for the killer. Whoever hasn't
/// answered in time is thrown for, connected or not.
void startRoll(Player& killer, std::string_view drops, const std::set<double>& fighters);

}  // namespace practice
