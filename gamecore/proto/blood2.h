// The blood level.
#pragma once
#include "gamecore/proto/codec.h"

struct m_blood2_info_tos {
  static constexpr MessageKey messageKey{98, 12544};
};

struct m_blood2_info_toc {
  static constexpr MessageKey messageKey{98, 12544};
  std::int16_t level = 0;
};

// Has no fields, not even the level to reach.
struct m_blood2_up_tos {
  static constexpr MessageKey messageKey{98, 12545};
};

// The new level is not in this reply; m_blood2_info_toc is the message that carries a level.
struct m_blood2_up_toc {
  static constexpr MessageKey messageKey{98, 12545};
};
