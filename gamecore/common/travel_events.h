// What is said between those who travel, the map, fighting, and the windows at the end of the way.
#pragma once
#include <functional>
#include <optional>

#include "gamecore/manager/dispatcher.h"

/// What the link router opens, or where it leads: a code of the game data with what belongs to it.
struct ConfigLink {
  int code = 0;
  std::optional<int> argument = {};  // mostly the tab to show
  bool isGuide = false;              // followed by a step of the newcomer guide
};

namespace EventType {

/// An NPC's talk: npcId, and whatever its window understands.
inline WindowEvent OPEN_NPC_TALK_VIEW{"OPEN_NPC_TALK_VIEW"};
inline Event<const ConfigLink&> DO_CONFIG_EVENT{"DO_CONFIG_EVENT"};

/// On or off. Without a value it is the player's own hand that turns it the other way.
inline Event<std::optional<bool>> TO_AUTO_FIGHT{"TO_AUTO_FIGHT"};
inline Event<> SMALL_MAP_CLEAR_PATH{"SMALL_MAP_CLEAR_PATH"};  // my player walks to no chosen place any more
/// The idle stages let the player go first; then they call this.
inline Event<const std::function<void()>&> IN_GUA_JI_MAP_FIND_NPC_OR_MAP_TRANSFER{
    "IN_GUA_JI_MAP_FIND_NPC_OR_MAP_TRANSFER"};

}  // namespace EventType
