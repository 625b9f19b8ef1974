// The ghoul hall.
#pragma once
#include "gamecore/proto/codec.h"

// Defines two messages without `_tos` partners. The info has two fixed name fields and no list, so
// an absent role can show only as an empty name.
struct m_activity_ghoul_hall_info_toc {
  static constexpr MessageKey messageKey{147, 18816};
  std::int32_t refresh_time = 0, end_time = 0;
  std::string role1_name, role2_name;
};

struct m_activity_ghoul_hall_gain_toc {
  static constexpr MessageKey messageKey{147, 18817};
  std::uint8_t type = 0;
  std::int32_t item_id = 0;
};
