// Money that flies into the player's purse, and money that rains.
#pragma once
#include "gamecore/ui/names.h"

namespace GameEffects {

void showGoldEffect();
void showSilverEffect();

/// From the upper edge of the node, for so many seconds; `gravity` in points a second, each second.
Ref<> showDropSilverEffect(Node& parent, float seconds = 0.7f, float gravity = 1000);

}  // namespace GameEffects
