// What travelling asks of the map, of fighting and of the missions, which fill it in when they start.
#pragma once
#include <cstdint>
#include <functional>
#include <optional>

#include "native/mc_astar.h"

struct Walk {
  enum Kind { npc, monster };

  int mapId = 0;
  MapCell to;
  Kind kind = npc;  // what stands there
  std::function<void()> onArrive = {};
  int distance = 2;      // cells from the goal at which the walk has arrived
  bool showFly = false;  // offers the button that takes the player there at once
};

struct TravelPorts {
  // The map.
  std::function<std::optional<MapCell>()> myCell = [] { return std::nullopt; };
  /// Asks the server for a teleport. `onArrival` is dropped with it, and with the next one.
  std::function<void(int mapId, MapCell to, int changeType, std::function<void()> onArrival)> startTransfer =
      [](int, MapCell, int, auto) {};

  // Fighting.
  std::function<bool()> isAutoFight = [] { return false; };
  /// Locks one of these monsters as the target.
  std::function<void(int monsterTypeId)> getOneTargetMonsterById = [](int) {};
  std::function<void()> forceWay = [] {};       // the player stops walking
  std::function<void()> clear_mapMove = [] {};  // a journey over several maps ends
  /// Fights end if a way leads there. True: none does, which the player was told.
  std::function<bool(Walk)> mapMove = [](const Walk&) { return false; };
  /// Walks to where something to gather stands, and says which one it is.
  std::function<void(int monsterTypeId, std::function<void(std::int64_t monster)>)> findCollect = [](int,
                                                                                                     auto) {};

  // Features.
  std::function<void(std::int64_t monster)> send_Collect = [](std::int64_t) {};
};
inline TravelPorts travelPorts;
