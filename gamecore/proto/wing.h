// Wings of each hero.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/role.h"

struct m_wing_info_tos {
  static constexpr MessageKey messageKey{134, 17152};
};

struct m_wing_info_toc {
  static constexpr MessageKey messageKey{134, 17152};
  // The count comes first, so an empty list is a body of two zero bytes.
  std::vector<p_wing_property> wings;
};

struct m_wing_upgrade_tos {
  static constexpr MessageKey messageKey{134, 17153};
  bool is_auto_buy = false, is_auto_upgrade = false;
  // Last of three one-byte fields, so the body is 3 bytes.
  std::uint8_t hero_seq = 0;
};

// Takes 19 bytes on the wire and 24 in memory. hero_seq comes last here too; moving a field
// changes the format, and inOrder would not notice, as all of them are numbers.
struct m_wing_upgrade_toc {
  static constexpr MessageKey messageKey{134, 17153};
  bool is_auto_upgrade = false;
  std::uint8_t upgrade_result = 0;
  std::int32_t level = 0, star = 0, new_bless = 0, add_bless = 0;
  std::uint8_t hero_seq = 0;
};
