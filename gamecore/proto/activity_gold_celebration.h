// The gold celebration.
#pragma once
#include "gamecore/proto/codec.h"

// Defines four `_toc` messages with keys 142 × 128 = 18176 to 18179 and no `_tos` beside them.
struct m_activity_gold_celebration_info_toc {
  static constexpr MessageKey messageKey{142, 18176};
  std::int16_t monster_num = 0;
  std::uint8_t boss_status = 0;
};

struct m_activity_gold_celebration_end_time_toc {
  static constexpr MessageKey messageKey{142, 18177};
  std::int32_t end_time = 0;
};

// Has no fields: that it arrives is all it says.
struct m_activity_gold_celebration_quit_toc {
  static constexpr MessageKey messageKey{142, 18178};
};

struct m_activity_gold_celebration_reward_toc {
  static constexpr MessageKey messageKey{142, 18179};
  std::int32_t exp = 0, prestige = 0;
};
