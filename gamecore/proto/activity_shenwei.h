// The layered activity instance.
#pragma once
#include "gamecore/proto/codec.h"

// Defines the entry into a layer, in both directions under key 19072, and two `_toc` messages for
// the closing times and the bosses.
struct m_activity_shenwei_enter_tos {
  static constexpr MessageKey messageKey{149, 19072};
  std::int16_t layer = 0;
};

struct m_activity_shenwei_enter_toc {
  static constexpr MessageKey messageKey{149, 19072};
  std::int16_t layer = 0;
  // A uint8 and not a bool, so it can carry more than two values.
  std::uint8_t was_entered = 0;
};

struct m_activity_shenwei_close_door_toc {
  static constexpr MessageKey messageKey{149, 19073};
  std::int32_t close_door_time = 0, end_time = 0;
};

struct m_activity_shenwei_info_toc {
  static constexpr MessageKey messageKey{149, 19074};
  std::vector<std::int32_t> boss_list;
};
