// Upgrading a worn god stone.
#pragma once
#include "gamecore/proto/provisional/modules.h"

struct m_equip_upgrade_request_tos {
  static constexpr MessageKey messageKey{provisional::growth, 1};
  std::int32_t item_type = 0;  // the position of the stone
  std::uint8_t op_type = 0;    // 1 an upgrade, 2 one that pays the missing essence with ingots
};

/// Follows the reply that puts the new stone on.
struct m_equip_upgrade_request_toc {
  static constexpr MessageKey messageKey{provisional::growth, 1};
  std::int32_t item_type = 0, order = 0;
  double exp = 0;  // essence gathered towards the next level
};

struct m_equip_upgrade_info_tos {
  static constexpr MessageKey messageKey{provisional::growth, 2};
  std::int32_t item_type = 0;
};

struct m_equip_upgrade_info_toc {
  static constexpr MessageKey messageKey{provisional::growth, 2};
  std::int32_t item_type = 0, order = 0;
  double exp = 0;
};
