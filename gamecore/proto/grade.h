// The rebirth grade.
#pragma once
#include "gamecore/proto/codec.h"

// Asks without parameters: none of the three tos types has a field. The info and convert toc types
// both bring remain_times, while the upgrade toc is bare, so its arrival is all it can tell.
struct m_grade_info_tos {
  static constexpr MessageKey messageKey{67, 8576};
};

struct m_grade_info_toc {
  static constexpr MessageKey messageKey{67, 8576};
  std::int32_t remain_times = 0;
};

struct m_grade_upgrade_tos {
  static constexpr MessageKey messageKey{67, 8577};
};

struct m_grade_upgrade_toc {
  static constexpr MessageKey messageKey{67, 8577};
};

struct m_grade_convert_tos {
  static constexpr MessageKey messageKey{67, 8578};
};

struct m_grade_convert_toc {
  static constexpr MessageKey messageKey{67, 8578};
  std::int32_t remain_times = 0;
};
