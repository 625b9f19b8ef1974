// The monthly card of privileges.
#pragma once
#include "gamecore/proto/codec.h"

// An empty struct still has size 1 in memory, which standsAsExpected allows for, but sends no
// bytes.
struct m_tequan_vip_info_tos {
  static constexpr MessageKey messageKey{190, 24320};
};

struct m_tequan_vip_info_toc {
  static constexpr MessageKey messageKey{190, 24320};
  std::int32_t end_time = 0;
  // Follows end_time directly, which makes a body of 5 bytes.
  std::uint8_t reward_status = 0;
};

struct m_tequan_vip_reward_tos {
  static constexpr MessageKey messageKey{190, 24321};
};

struct m_tequan_vip_reward_toc {
  static constexpr MessageKey messageKey{190, 24321};
};
