// Skipping the newcomer stage.
#pragma once
#include "gamecore/proto/codec.h"

struct m_newcomer_skip_tos {
  static constexpr MessageKey messageKey{193, 24704};
};

// Shares its key with the empty tos type but adds a one-byte status.
struct m_newcomer_skip_toc {
  static constexpr MessageKey messageKey{193, 24704};
  std::uint8_t status = 0;
};
