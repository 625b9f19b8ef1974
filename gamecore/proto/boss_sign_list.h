// Signs of bosses on the map window.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/boss.h"

struct m_boss_sign_list_toc {
  static constexpr MessageKey messageKey{174, 22272};
  std::vector<p_boss_sign_info> boss_list;
};
