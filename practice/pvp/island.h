// What the island's treasure room shares with the rest of it.
#pragma once
#include "practice/rules.h"

namespace practice {

inline constexpr int kIslandMap = 300002, kTreasureMapItem = 1110037;

/// In thousandths. The beast temples open when it is full.
void addIslandEnergy(Server&, int amount);
/// One that names its spot.
void giveTreasureMap(Player&);

}  // namespace practice
