// The show of drops that fly to the player.
#pragma once
#include <vector>

#include "gamecore/proto/records/goods.h"

/// Plays it at once around my player, without waiting for a monster's death.
void playDropsPickEff(const std::vector<p_goods>& picked);
