// The notice that a system opens.
#pragma once
#include "gamecore/proto/codec.h"

struct m_level_notice_info_toc {
  static constexpr MessageKey messageKey{194, 24832};
  std::int16_t id = 0;
};
