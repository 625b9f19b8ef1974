// The slots of purgatory equipment, and the skills that a whole set gives.
#pragma once
#include <algorithm>
#include <array>

#include "gamecore/config/cells.h"
#include "gamecore/config/tables/equip_thunder.h"
#include "gamecore/stores/my_role.h"

namespace ThunderSlots {

/// In the order in which windows show them, two a row.
inline constexpr std::array loadpositionList = {3101, 3106, 3102, 3103, 3109, 3110, 3107, 3108, 3104, 3105};
inline constexpr std::array skillIds = {9101, 9102, 9103};

/// Whether the main role's rebirth grade opens the slot.
inline bool isOpen(int loadposition) {
  const EquipThunderRow* row = gameconfig::equip_thunder[myRole.grade];
  return row && std::ranges::count(gameconfig::numbers(row->load_pos), loadposition) > 0;
}

}  // namespace ThunderSlots
