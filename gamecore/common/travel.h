// Taking the player to where something is: a teleport, and what is done there.
#pragma once
#include <functional>
#include <optional>

#include "gamecore/manager/dispatcher.h"
#include "native/mc_astar.h"

/// What travelling asks of the map and of fighting.
struct TravelPorts {
  /// Asks the server for a teleport and forgets what was to be done after an earlier one.
  std::function<void(int mapId, MapCell to, int changeType)> startTransfer = [](int, MapCell, int) {};
  std::function<void()> forceWay = [] {};  // the player stops walking
  std::function<std::optional<MapCell>()> myCell = [] { return std::nullopt; };
};
inline TravelPorts travelPorts;

namespace EventType {
inline WindowEvent OPEN_NPC_TALK_VIEW{"OPEN_NPC_TALK_VIEW"};  // npcId, and the tab to open
}

namespace GameUtil {

struct CarryOptions {
  int changeType = 0;  // as the server numbers the ways of teleporting; 3 costs the player nothing
  int index = 0;       // a tab of the NPC's window
  std::function<void()> onOpened = {};
};
/// Teleports to an NPC and opens its talk, if that is where the player lands.
void carryToNpcAndOpen(int npcId, CarryOptions options = {});

bool checkNPCNearMyself(int npcId);

}  // namespace GameUtil
