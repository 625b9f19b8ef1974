// The monthly privilege card.
#pragma once
#include "gamecore/proto/codec.h"

// Three pairs of request and answer, for the state of the card, its purchase and the daily reward.
// Their keys run from 43 * 128 = 5504 to 5506.
struct m_yueka_vip_info_tos {
  static constexpr MessageKey messageKey{43, 5504};
};

struct m_yueka_vip_info_toc {
  static constexpr MessageKey messageKey{43, 5504};
  std::uint8_t vip_level = 0;
  std::int32_t expiration_time = 0, temporary_time = 0;
  std::int16_t open_times = 0;
};

struct m_yueka_vip_buy_tos {
  static constexpr MessageKey messageKey{43, 5505};
  std::int32_t type = 0;
};

// Success is a flag of its own beside err_code, and the type that was asked for is not repeated.
struct m_yueka_vip_buy_toc {
  static constexpr MessageKey messageKey{43, 5505};
  bool succ = false;
  std::int32_t err_code = 0;
};

struct m_yueka_vip_daily_reward_tos {
  static constexpr MessageKey messageKey{43, 5506};
  std::uint8_t op_type = 0;
};

// Repeats op_type, which tells the answers to different operations apart under one key.
struct m_yueka_vip_daily_reward_toc {
  static constexpr MessageKey messageKey{43, 5506};
  std::int32_t err_code = 0;
  std::uint8_t op_type = 0, state = 0;
};
