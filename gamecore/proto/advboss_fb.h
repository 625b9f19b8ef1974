// Advanced bosses that players summon.
#pragma once
#include "gamecore/proto/codec.h"

struct p_advboss_info {
  // The trailing underscore keeps the name apart from the C++ keyword typeid.
  std::int32_t typeid_ = 0;
  bool is_dead = false;
};

struct m_advboss_fb_info_tos {
  static constexpr MessageKey messageKey{120, 15360};
};

struct m_advboss_fb_info_toc {
  static constexpr MessageKey messageKey{120, 15360};
  // One byte each, so neither the id nor a count can exceed 255.
  std::uint8_t id = 0, my_summon_times = 0, summon_times = 0, max_times = 0;
};

struct m_advboss_fb_summon_tos {
  static constexpr MessageKey messageKey{120, 15361};
  std::uint8_t level = 0;
};

struct m_advboss_fb_summon_toc {
  static constexpr MessageKey messageKey{120, 15361};
  std::int32_t err_code = 0;
};

// No request shares key 15362 with it. The list is empty until filled.
struct m_advboss_fb_boss_info_toc {
  static constexpr MessageKey messageKey{120, 15362};
  std::vector<p_advboss_info> boss;
};
