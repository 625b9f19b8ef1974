// Experience for time offline.
#pragma once
#include "gamecore/proto/codec.h"

struct p_offline_exp {
  std::uint8_t multi = 0;
  double exp = 0;
  std::int32_t gold = 0;
  // One byte here, while type in both messages is an int32; values above 255 do not fit the
  // record.
  std::uint8_t type = 0;
};

struct m_offline_exp_op_tos {
  static constexpr MessageKey messageKey{79, 10112};
  std::int32_t op_type = 0, type = 0;
};

// Repeats op_type and type from the tos message, then adds time and the list.
struct m_offline_exp_op_toc {
  static constexpr MessageKey messageKey{79, 10112};
  std::int32_t op_type = 0, type = 0, time = 0;
  std::vector<p_offline_exp> list;
};
