// Strange fire of each hero.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/role.h"

// An info pair and an upgrade pair, with keys from 178 * 128 = 22784. The info answer reuses
// p_wing_property from the role records.
struct m_xfire_info_tos {
  static constexpr MessageKey messageKey{178, 22784};
};

struct m_xfire_info_toc {
  static constexpr MessageKey messageKey{178, 22784};
  std::vector<p_wing_property> xfires;
};

struct m_xfire_upgrade_tos {
  static constexpr MessageKey messageKey{178, 22785};
  bool is_auto_buy = false, is_auto_upgrade = false;
  std::uint8_t hero_seq = 0;
};

// Repeats hero_seq and is_auto_upgrade from the request, but not is_auto_buy.
struct m_xfire_upgrade_toc {
  static constexpr MessageKey messageKey{178, 22785};
  bool is_auto_upgrade = false;
  std::uint8_t upgrade_result = 0;
  std::int32_t level = 0, star = 0, new_bless = 0, add_bless = 0;
  std::uint8_t hero_seq = 0;
};
