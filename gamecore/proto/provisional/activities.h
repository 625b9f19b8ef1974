// The treasure boxes that appear in the city in three rounds.
#pragma once
#include "gamecore/proto/provisional/modules.h"

struct m_activity_box_info_tos {
  static constexpr MessageKey messageKey{provisional::activities, 1};
};

struct m_activity_box_info_toc {
  static constexpr MessageKey messageKey{provisional::activities, 1};
  std::int32_t seq = 0;          // rounds so far, 0 to 3
  std::int32_t box_num = 0;      // left on the map
  std::int32_t collect_num = 0;  // that the player may still take
  std::int32_t next_time = 0;    // of the next round
};
