// The step that a new player has reached.
#pragma once
#include "gamecore/proto/codec.h"

struct m_step_record_write_tos {
  static constexpr MessageKey messageKey{116, 14848};
  std::int16_t num = 0;
};
