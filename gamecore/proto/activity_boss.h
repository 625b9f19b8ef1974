// The world boss: its state and inspirations.
#pragma once
#include "gamecore/proto/codec.h"

// Carries the boss's state and two exchanges about inspiration, under keys 141 × 128 = 18048 to
// 18050. The state has no `_tos` type. All three `_toc` messages bring `add_attack` as an int16,
// so widening it means changing them together.
struct m_activity_boss_status_toc {
  static constexpr MessageKey messageKey{141, 18048};
  bool boss_dead = false;
  std::int16_t add_attack = 0;
};

struct m_activity_boss_inspire_tos {
  static constexpr MessageKey messageKey{141, 18049};
  std::uint8_t type = 0;
};

struct m_activity_boss_inspire_toc {
  static constexpr MessageKey messageKey{141, 18049};
  std::uint8_t type = 0;
  std::int16_t add_attack = 0;
};

struct m_activity_boss_inspire_pre_tos {
  static constexpr MessageKey messageKey{141, 18050};
  std::uint8_t type = 0;
};

struct m_activity_boss_inspire_pre_toc {
  static constexpr MessageKey messageKey{141, 18050};
  // `type` comes back from the `_tos`; both fields end at 255.
  std::uint8_t type = 0, num = 0;
  std::int32_t money = 0;
  std::int16_t add_attack = 0;
};
