// Common instances with their boss statistics.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/map.h"

// Names no instance, as the body is empty.
struct m_common_fb_quit_tos {
  static constexpr MessageKey messageKey{92, 11776};
};

// Has no reply struct of the same key.
struct m_common_fb_enter_tos {
  static constexpr MessageKey messageKey{92, 11777};
  std::int32_t fb_map_id = 0;
};

// An empty list still takes two bytes for its count.
struct m_common_fb_boss_list_toc {
  static constexpr MessageKey messageKey{92, 11778};
  std::vector<p_map_monster_statistic> monster_statistic;
};
