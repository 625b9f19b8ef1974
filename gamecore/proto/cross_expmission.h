// Missions of the cross-server island.
#pragma once
#include "gamecore/proto/codec.h"

// No reply shares its key; the info message has the next method number.
struct m_cross_expmission_do_tos {
  static constexpr MessageKey messageKey{168, 21504};
  std::uint8_t option = 0;
};

// Six numbers of 4 bytes make a fixed body of 24.
struct m_cross_expmission_info_toc {
  static constexpr MessageKey messageKey{168, 21505};
  std::int32_t current_status = 0, current_id = 0, max_times = 0, succ_times = 0, need_kill = 0, had_kill = 0;
};

struct m_cross_expmission_fetch_tos {
  static constexpr MessageKey messageKey{168, 21506};
  std::uint8_t option = 0;
};
