// Rewards of the game box.
#pragma once
#include "gamecore/proto/codec.h"

// Carries two independent flags and has no tos beside it, while the fetch pair shares key 13313 =
// 104 * 128 + 1.
struct m_game_box_info_toc {
  static constexpr MessageKey messageKey{104, 13312};
  bool reward_first = false, reward_daily = false;
};

struct m_game_box_fetch_tos {
  static constexpr MessageKey messageKey{104, 13313};
  std::int32_t type = 0;
};

struct m_game_box_fetch_toc {
  static constexpr MessageKey messageKey{104, 13313};
  std::int32_t type = 0;
};
