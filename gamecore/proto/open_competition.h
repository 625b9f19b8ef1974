// The open-server competition.
#pragma once
#include "gamecore/proto/codec.h"

struct p_open_competition {
  std::int32_t id = 0;
  std::uint8_t status = 0;
  // Both default to 0, so a fresh record has max_progress 0 and cannot be used as a divisor
  // unchecked.
  std::int32_t progress = 0, max_progress = 0;
};

struct m_open_competition_info_tos {
  static constexpr MessageKey messageKey{179, 22912};
};

struct m_open_competition_info_toc {
  static constexpr MessageKey messageKey{179, 22912};
  std::int32_t start_time = 0, end_time = 0;
  std::vector<p_open_competition> list;
};

struct m_open_competition_fetch_tos {
  static constexpr MessageKey messageKey{179, 22913};
  std::int32_t id = 0;
};

// Repeats the id without a status or progress; those are found in the p_open_competition records
// of m_open_competition_info_toc.
struct m_open_competition_fetch_toc {
  static constexpr MessageKey messageKey{179, 22913};
  std::int32_t id = 0;
};

struct m_open_competition_bling_tos {
  static constexpr MessageKey messageKey{179, 22914};
};

struct m_open_competition_bling_toc {
  // Third key of the group: 179 * 128 + 2 = 22914.
  static constexpr MessageKey messageKey{179, 22914};
  bool is_bling = false;
};
