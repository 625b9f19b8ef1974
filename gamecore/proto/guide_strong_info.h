// The guide to becoming stronger.
#pragma once
#include "gamecore/proto/codec.h"

// Holds one entry's current and advised power; the info toc has the same two fields for itself
// beside a vector of entries.
struct p_guide_strong {
  std::uint8_t id = 0;
  std::int32_t curr_power = 0, advise_power = 0;
};

struct m_guide_strong_info_tos {
  static constexpr MessageKey messageKey{115, 14720};
};

struct m_guide_strong_info_toc {
  static constexpr MessageKey messageKey{115, 14720};
  std::int32_t curr_power = 0, advise_power = 0;
  std::vector<p_guide_strong> list;
};
