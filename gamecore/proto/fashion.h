// Putting on and taking off fashion.
#pragma once
#include "gamecore/proto/codec.h"

struct m_fashion_load_tos {
  static constexpr MessageKey messageKey{180, 23040};
  std::int32_t id = 0;
};

struct m_fashion_load_toc {
  static constexpr MessageKey messageKey{180, 23040};
  std::int32_t id = 0;
};

struct m_fashion_unload_tos {
  // 180 * 128 = 23040 loads and 23041 unloads. All four structs have the same single field, so
  // only key and type tell them apart.
  static constexpr MessageKey messageKey{180, 23041};
  std::int32_t id = 0;
};

struct m_fashion_unload_toc {
  static constexpr MessageKey messageKey{180, 23041};
  std::int32_t id = 0;
};
