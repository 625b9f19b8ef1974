// Traps on the current map.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/map.h"

struct m_trap_enter_toc {
  static constexpr MessageKey messageKey{42, 5376};
  // The record stands in the body directly, without a count or length before it.
  p_map_trap trap;
};

struct m_trap_quit_toc {
  // Entering and quitting have keys of their own, 5376 and 5377.
  static constexpr MessageKey messageKey{42, 5377};
  std::int32_t trap_id = 0;
};
