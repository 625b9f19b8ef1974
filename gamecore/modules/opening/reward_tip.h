// The popup that shows what a claim has brought.
#pragma once
#include <string_view>

/// `rewardStr` is a reward cell of the game data. A touch beside the popup closes it.
void showAthleticsRewardTip(std::string_view rewardStr);
