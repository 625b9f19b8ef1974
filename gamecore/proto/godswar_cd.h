// The cooldown of the gods war.
#pragma once
#include "gamecore/proto/codec.h"

struct m_godswar_cd_tos {
  static constexpr MessageKey messageKey{107, 13696};
};

struct m_godswar_cd_toc {
  static constexpr MessageKey messageKey{107, 13696};
  std::int32_t left_cd = 0, map_id = 0;
};
