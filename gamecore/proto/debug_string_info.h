// A text that helps to find faults.
#pragma once
#include "gamecore/proto/codec.h"

struct m_debug_string_info_tos {
  static constexpr MessageKey messageKey{102, 13056};
  std::string info;
};
