// The grade boss.
#pragma once
#include "gamecore/proto/codec.h"

// Covers two pairs and a lone result, keyed 12672, 12673 and 12674 from 99 * 128 upward. The fetch
// toc is empty; a result has a type and key of its own.
struct m_grade_boss_info_tos {
  static constexpr MessageKey messageKey{99, 12672};
};

struct m_grade_boss_info_toc {
  static constexpr MessageKey messageKey{99, 12672};
  std::uint8_t left_times = 0;
  std::int32_t map_id = 0;
};

struct m_grade_boss_fetch_tos {
  static constexpr MessageKey messageKey{99, 12673};
  std::uint8_t type = 0;
};

struct m_grade_boss_fetch_toc {
  static constexpr MessageKey messageKey{99, 12673};
};

struct m_grade_boss_result_toc {
  static constexpr MessageKey messageKey{99, 12674};
  std::uint8_t result = 0;
};
