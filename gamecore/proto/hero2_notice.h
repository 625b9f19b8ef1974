// Notices about a second hero.
#pragma once
#include "gamecore/proto/codec.h"

struct m_hero2_notice_toc {
  static constexpr MessageKey messageKey{198, 25344};
  std::uint8_t type = 0, category = 0, sex = 0;
};
