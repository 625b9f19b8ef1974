// What NPCs do for the player, by the function key of their row.
#pragma once
#include <string_view>

#include "gamecore/manager/open_close.h"

namespace NpcFunctions {
/// `talk` names the NPC and may choose a tab of its window. False for a key that means nothing.
bool perform(std::string_view key, const OpenClose& talk);
}  // namespace NpcFunctions
