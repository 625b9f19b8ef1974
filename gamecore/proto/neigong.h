// Inner power of each hero.
#pragma once
#include "gamecore/proto/codec.h"

// Has the same four data fields as m_neigong_info_toc but no messageKey, since it travels as an
// element of m_neigong_list_toc.
struct p_hero_neigong {
  std::uint8_t hero_seq = 0;
  std::int32_t level = 0;
  double exp = 0;
  bool is_level_up = false;
};

struct m_neigong_info_tos {
  static constexpr MessageKey messageKey{133, 17024};
  std::uint8_t hero_seq = 0;
};

struct m_neigong_info_toc {
  static constexpr MessageKey messageKey{133, 17024};
  std::uint8_t hero_seq = 0;
  std::int32_t level = 0;
  double exp = 0;
  bool is_level_up = false;
};

// A narrower message than m_neigong_info_toc: it has exp but no level, so a level held elsewhere
// is not refreshed by it.
struct m_neigong_exp_toc {
  static constexpr MessageKey messageKey{133, 17025};
  std::uint8_t hero_seq = 0;
  double exp = 0;
  bool is_show_tip = false;
};

struct m_neigong_levelup_tos {
  static constexpr MessageKey messageKey{133, 17026};
  std::uint8_t hero_seq = 0;
  std::int32_t type = 0;
};

struct m_neigong_list_toc {
  static constexpr MessageKey messageKey{133, 17027};
  std::vector<p_hero_neigong> all_list;
};
