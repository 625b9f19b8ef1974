// Refining experience.
#pragma once
#include "gamecore/proto/codec.h"

struct m_exp_lianzhi_info_tos {
  static constexpr MessageKey messageKey{161, 20608};
};

struct m_exp_lianzhi_info_toc {
  static constexpr MessageKey messageKey{161, 20608};
  std::int32_t end_time = 0, remain_num = 0, level = 0;
};

struct m_exp_lianzhi_fetch_tos {
  static constexpr MessageKey messageKey{161, 20609};
};

struct m_exp_lianzhi_fetch_toc {
  static constexpr MessageKey messageKey{161, 20609};
  std::int32_t exp = 0;
};
