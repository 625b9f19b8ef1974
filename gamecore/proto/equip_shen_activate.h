// Myth equipment of each hero.
#pragma once
#include "gamecore/proto/codec.h"

struct m_equip_shen_activate_tos {
  static constexpr MessageKey messageKey{202, 25856};
  std::int16_t type = 0;
  std::uint8_t hero_seq = 0;
  std::int32_t item_id = 0;
};

struct m_equip_shen_activate_toc {
  static constexpr MessageKey messageKey{202, 25856};
  std::int16_t type = 0;
  std::uint8_t hero_seq = 0;
};
