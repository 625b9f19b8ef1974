// Asks the link router to follow a link. Only links of the game data and of the client's own texts may be
// given to it, never what a player has typed. A link that is already taken apart is a DO_CONFIG_EVENT.
#pragma once
#include <functional>
#include <string>

#include "gamecore/common/travel_events.h"
#include "gamecore/ui/text.h"

struct HrefRequest {
  std::string href;                     // "event:npc|10000228", "event:open|285|2"; "event:" may be left out
  std::function<void()> callback = {};  // on arrival at the NPC; without one the NPC is talked to
};

namespace EventType {
inline Event<const HrefRequest&> DO_HREF{"DO_HREF"};
inline Event<const Markup&> DO_LINK{"DO_LINK"};  // follows the first link of the text
}  // namespace EventType
