// The gold bosses of a new server, and the crystals of the silver instance.
#pragma once
#include "gamecore/proto/provisional/modules.h"
#include "gamecore/proto/records/unsent.h"

struct p_gold_boss {
  std::int32_t typeid_ = 0;
  std::uint8_t state = 0;  // 2: alive
};

struct m_gold_boss_info_tos {
  static constexpr MessageKey messageKey{provisional::bosses, 1};
};

struct m_gold_boss_info_toc {
  static constexpr MessageKey messageKey{provisional::bosses, 1};
  std::vector<p_gold_boss> boss_list;
};

struct m_copy_silver_fb_toc {
  static constexpr MessageKey messageKey{provisional::bosses, 2};
  std::int32_t total_purity = 0;
  std::vector<p_silver_fb> info;
};
