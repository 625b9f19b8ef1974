// Bosses of the secret realm.
#pragma once
#include "gamecore/proto/codec.h"

struct p_yewai_boss2 {
  // The trailing underscore is needed because typeid is a C++ keyword.
  std::int32_t typeid_ = 0;
  std::uint8_t type = 0, state = 0;
  std::int32_t born_time = 0;
};

// Must follow p_yewai_boss2, its element type, and precede the messages that hold it.
struct p_new_boss {
  std::uint8_t type = 0;
  std::int16_t can_enter = 0;
  std::int32_t have_buy = 0;
  std::vector<p_yewai_boss2> boss_list;
};

struct m_new_boss_list_toc {
  static constexpr MessageKey messageKey{200, 25600};
  std::vector<p_new_boss> boss_list;
};

struct m_new_boss_update_toc {
  static constexpr MessageKey messageKey{200, 25601};
  // One whole entry, its own boss_list included, of the same type as the elements of
  // m_new_boss_list_toc.
  p_new_boss boss;
};

struct m_new_boss_buy_tos {
  static constexpr MessageKey messageKey{200, 25602};
  std::int32_t type = 0, buy_times = 0;
};
