// Level gifts.
#pragma once
#include "gamecore/proto/codec.h"

// Both types use key 5888 = 46 * 128 and have a type; only the toc adds sub_type and level.
struct m_gift_level_tos {
  static constexpr MessageKey messageKey{46, 5888};
  std::uint8_t type = 0;
};

struct m_gift_level_toc {
  static constexpr MessageKey messageKey{46, 5888};
  std::uint8_t type = 0, sub_type = 0;
  std::int32_t level = 0;
};
