// The world-boss instance.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/map.h"

// Enter and quit are pairs of request and answer under a common key, and both answers give an
// err_code with a reason as text. The keys count up from 69 * 128 = 8832.
struct m_world_boss_fb_enter_tos {
  static constexpr MessageKey messageKey{69, 8832};
  std::int32_t map_id = 0;
};

struct m_world_boss_fb_enter_toc {
  static constexpr MessageKey messageKey{69, 8832};
  std::int32_t err_code = 0;
  std::string reason;
};

struct m_world_boss_fb_quit_tos {
  static constexpr MessageKey messageKey{69, 8833};
};

struct m_world_boss_fb_quit_toc {
  static constexpr MessageKey messageKey{69, 8833};
  std::int32_t err_code = 0;
  std::string reason;
};

// Has no request in this header. The start and end times come in the same message as the monster
// statistics.
struct m_world_boss_fb_info_toc {
  static constexpr MessageKey messageKey{69, 8834};
  std::uint8_t info_type = 0;
  std::int32_t fb_start_time = 0, fb_end_time = 0;
  std::vector<p_map_monster_statistic> monster_statistic;
};
