// The activities of a family.
#pragma once
#include "gamecore/proto/codec.h"

struct p_fml_activity {
  std::uint8_t id = 0;
  std::int16_t times = 0;
  std::int32_t recover_time = 0;
  std::uint8_t status = 0, status2 = 0;
};

struct m_family_activity_info_tos {
  static constexpr MessageKey messageKey{146, 18688};
};

struct m_family_activity_info_toc {
  // Same key as the _tos struct, so the key alone does not tell the two types apart; 146 * 128 =
  // 18688.
  static constexpr MessageKey messageKey{146, 18688};
  std::vector<p_fml_activity> activity_list;
};
