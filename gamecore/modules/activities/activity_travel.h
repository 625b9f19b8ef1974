// The ways from a list of activities or tasks to where they are done.
#pragma once
#include "gamecore/common/travel.h"
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/npc_base_vo.h"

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

}  // namespace ActivityTravel
