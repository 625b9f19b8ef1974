// Deifying worn equipment.
#pragma once
#include "gamecore/proto/provisional/modules.h"

struct m_suit_upgrade_tos {
  static constexpr MessageKey messageKey{provisional::forge, 1};
  std::int32_t good_id = 0;
  bool is_cost_gold = false;  // missing material is paid with ingots
};

struct m_suit_upgrade_toc {
  static constexpr MessageKey messageKey{provisional::forge, 1};
  std::int32_t err_code = 0;
};

struct m_suit_list_tos {
  static constexpr MessageKey messageKey{provisional::forge, 2};
};

/// The item record has no field for it. Also comes unasked, before a successful m_suit_upgrade_toc.
struct m_suit_list_toc {
  static constexpr MessageKey messageKey{provisional::forge, 2};
  std::vector<std::int32_t> good_ids;  // of all deified pieces
};
