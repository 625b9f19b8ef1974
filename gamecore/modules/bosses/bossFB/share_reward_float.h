// The reward for taking part in a boss's death: its items slide over the top of the screen one by one.
#pragma once
#include <vector>

#include "engine/node.h"

engine::Ref<> showShareRewardFloat(std::vector<int> itemTypes);
