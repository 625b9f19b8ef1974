// The monthly card of ingots.
#pragma once
#include "gamecore/proto/codec.h"

// One pair asks for the state of the card, the other for its reward; the keys are 191 * 128 =
// 24448 and the next number.
struct m_yuanbao_yueka_info_tos {
  static constexpr MessageKey messageKey{191, 24448};
};

struct m_yuanbao_yueka_info_toc {
  static constexpr MessageKey messageKey{191, 24448};
  std::int32_t end_time = 0;
  std::uint8_t reward_status = 0;
};

struct m_yuanbao_yueka_reward_tos {
  static constexpr MessageKey messageKey{191, 24449};
};

// Empty: the reward_status travels in the info answer, not here.
struct m_yuanbao_yueka_reward_toc {
  static constexpr MessageKey messageKey{191, 24449};
};
