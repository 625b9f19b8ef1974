// The ways from a list of activities or tasks to where they are done.
#pragma once
#include "gamecore/common/map_kinds.h"
#include "gamecore/common/travel.h"
#include "gamecore/common/travel_events.h"
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/npc_base_vo.h"
#include "gamecore/manager/timer_manager.h"

namespace ActivityTravel {

/// Of a cell such as "285|1"; none for "0".
inline std::optional<ConfigLink> linkOf(std::string_view cell) {
  const auto numbers = gameconfig::numbers(cell);
  if (numbers.empty() || numbers[0] == 0) return std::nullopt;
  ConfigLink link{static_cast<int>(numbers[0])};
  if (numbers.size() > 1) link.argument = static_cast<int>(numbers[1]);
  return link;
}

inline bool leadsToNpc(const ConfigLink& link) {
  return link.argument && gameconfig::npcBaseVo[*link.argument];
}

/// Opens its dialogue. The idle stages have to let the player go first.
inline void toNpc(int npcId) {
  const auto travel = [npcId] { GameUtil::carryToNpcAndOpen(npcId); };
  if (!GameUtil::isHangFbMap()) return travel();
  Dispatcher::dispatchEvent(EventType::IN_GUA_JI_MAP_FIND_NPC_OR_MAP_TRANSFER,
                            [travel] { TimerManager::addTimeOut(travel, 0.5); });
}

}  // namespace ActivityTravel
