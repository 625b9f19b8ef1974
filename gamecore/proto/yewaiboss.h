// Field, mutant and ancient bosses of the boss hall.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/boss.h"

// The info answer brings three lists, and the two update messages, which have no request here,
// carry one group or one vary boss. The underscore in typeid_ is needed because typeid is a C++
// keyword.
struct p_vary_boss {
  std::int32_t typeid_ = 0;
  std::uint8_t state = 0;
  std::int32_t time = 0;
};

struct p_yewai_boss {
  std::int32_t group_id = 0;
  std::vector<std::int32_t> boss_list;
};

struct m_yewaiboss_info_tos {
  static constexpr MessageKey messageKey{129, 16512};
};

struct m_yewaiboss_info_toc {
  static constexpr MessageKey messageKey{129, 16512};
  std::vector<p_yewai_boss> boss_list;
  std::vector<p_vary_boss> vary_list;
  std::vector<p_ancient_boss> ancient_list;
};

// boss_info is a whole group with its own boss_list, not a single boss.
struct m_yewaiboss_update_toc {
  static constexpr MessageKey messageKey{129, 16513};
  std::uint8_t type = 0;
  p_yewai_boss boss_info;
};

struct m_yewaiboss_update_vary_toc {
  static constexpr MessageKey messageKey{129, 16514};
  p_vary_boss boss_info;
};
