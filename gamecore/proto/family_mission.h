// Family missions.
#pragma once
#include "gamecore/proto/codec.h"

struct p_family_progress {
  std::int32_t target_id = 0, target_num = 0, curr_num = 0;
  std::uint8_t status = 0;
};

struct p_family_mission {
  // This status is separate from the one in each progress entry; setting one leaves the other
  // unchanged.
  std::uint8_t id = 0, type = 0, status = 0;
  std::vector<p_family_progress> progress;
};

struct m_family_mission_info_tos {
  static constexpr MessageKey messageKey{117, 14976};
};

struct m_family_mission_info_toc {
  static constexpr MessageKey messageKey{117, 14976};
  std::vector<p_family_mission> list;
};

struct m_family_mission_fetch_tos {
  static constexpr MessageKey messageKey{117, 14977};
  // 8 bits, like the id of p_family_mission, so an id from the list fits without narrowing.
  std::uint8_t id = 0;
};
