// Heirloom equipment of each hero.
#pragma once
#include "gamecore/proto/codec.h"

struct m_equip_heirloom_activate_tos {
  static constexpr MessageKey messageKey{199, 25472};
  std::int16_t type = 0;
  std::uint8_t hero_seq = 0;
};

struct m_equip_heirloom_activate_toc {
  static constexpr MessageKey messageKey{199, 25472};
  std::int16_t type = 0;
  std::uint8_t hero_seq = 0;
};
