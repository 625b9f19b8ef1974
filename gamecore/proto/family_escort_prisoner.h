// The family escort.
#pragma once
#include "gamecore/proto/codec.h"

struct m_family_escort_prisoner_start_tos {
  static constexpr MessageKey messageKey{150, 19200};
};

struct m_family_escort_prisoner_transfer_tos {
  static constexpr MessageKey messageKey{150, 19201};
};

struct m_family_escort_prisoner_info2_toc {
  static constexpr MessageKey messageKey{150, 19202};
  std::int16_t hp = 0;
  std::int32_t end_time = 0;
};

struct m_family_escort_prisoner_notify_toc {
  static constexpr MessageKey messageKey{150, 19203};
  std::uint8_t status = 0;
  bool can_reward = false;
};

struct m_family_escort_prisoner_cancel_tos {
  static constexpr MessageKey messageKey{150, 19204};
};

struct m_family_escort_prisoner_pos_tos {
  // The one key used twice in this group: 150 * 128 + 5 = 19205 belongs to this empty struct and
  // to the filled one below.
  static constexpr MessageKey messageKey{150, 19205};
};

struct m_family_escort_prisoner_pos_toc {
  static constexpr MessageKey messageKey{150, 19205};
  std::int32_t map_id = 0;
  // These have 8 bits each and stop at 255, while map_id takes 32 bits.
  std::uint8_t tx = 0, ty = 0;
};

struct m_family_escort_prisoner_reward_tos {
  static constexpr MessageKey messageKey{150, 19206};
  // False by default, so the doubled case has to be set explicitly.
  bool is_double = false;
};
