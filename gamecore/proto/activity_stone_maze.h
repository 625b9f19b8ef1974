// The stone maze.
#pragma once
#include "gamecore/proto/codec.h"

struct m_activity_stone_maze_change_tos {
  // The second number is 128 times the first plus an index within the group: 151 * 128 + 0 =
  // 19328.
  static constexpr MessageKey messageKey{151, 19328};
  std::uint8_t direction = 0;
};

// No request shares this key. direction and boss_status are bytes, so they stay within 0 to 255.
struct m_activity_stone_maze_info_toc {
  static constexpr MessageKey messageKey{151, 19329};
  std::uint8_t direction = 0;
  std::int32_t end_time = 0;
  std::uint8_t boss_status = 0;
};

// Has the same key as m_activity_stone_maze_fetch_toc; only the direction tells request from
// reply.
struct m_activity_stone_maze_fetch_tos {
  static constexpr MessageKey messageKey{151, 19330};
};

struct m_activity_stone_maze_fetch_toc {
  static constexpr MessageKey messageKey{151, 19330};
  std::int32_t rank = 0;
};

struct m_activity_stone_maze_enter_room_tos {
  static constexpr MessageKey messageKey{151, 19331};
};
