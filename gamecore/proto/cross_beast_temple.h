// The beast temples of the cross-server island.
#pragma once
#include "gamecore/proto/codec.h"

// Takes 10 bytes in a body, 4 + 4 + 1 + 1.
struct p_temple_info {
  std::int32_t temple_id = 0, boss_id = 0;
  std::uint8_t temple_status = 0, boss_status = 0;
};

struct m_cross_beast_temple_task_info_tos {
  static constexpr MessageKey messageKey{172, 22016};
};

// The status comes first and takes one byte, so the progress begins at byte 1.
struct m_cross_beast_temple_task_info_toc {
  static constexpr MessageKey messageKey{172, 22016};
  std::uint8_t status = 0;
  std::int32_t progress = 0;
};

struct m_cross_beast_temple_map_info_tos {
  static constexpr MessageKey messageKey{172, 22017};
};

struct m_cross_beast_temple_map_info_toc {
  static constexpr MessageKey messageKey{172, 22017};
  std::int32_t end_time = 0;
  // A list in spite of its singular name; three temples take 32 bytes with the count.
  std::vector<p_temple_info> temple_info;
};
