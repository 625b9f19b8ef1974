// What the island's treasure room shares with the rest of it.
#pragma once
#include "practice/rules.h"

namespace practice {

inline constexpr int kIslandMap = 300002, kTreasureMapItem = 1110037;
/// The place on the island that every treasure map names.
inline constexpr MapCell kDigSpot{43, 51};

/// In thousandths. The beast temples open when it is full.
void addIslandEnergy(Server&, int amount);

}  // namespace practice
