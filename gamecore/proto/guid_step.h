// The guide step that the server remembers.
#pragma once
#include "gamecore/proto/codec.h"

struct m_guid_step_tos {
  static constexpr MessageKey messageKey{105, 13440};
  std::uint8_t step = 0;
};

struct m_guid_step_toc {
  static constexpr MessageKey messageKey{105, 13440};
  std::uint8_t step = 0;
};
