// Repairing equipment.
#pragma once
#include "gamecore/proto/provisional/modules.h"
#include "gamecore/proto/records/unsent.h"

// {true, 0} repairs every damaged worn piece, while {false, 7} repairs piece 7 in the bag. An
// equip_id of 0 therefore cannot name a single piece.
struct m_equip_fix_tos {
  static constexpr MessageKey messageKey{provisional::items, 1};
  bool fix_type = false;      // true: worn, false: in the bag
  std::int32_t equip_id = 0;  // 0: every damaged piece there
};

struct m_equip_fix_toc {
  static constexpr MessageKey messageKey{provisional::items, 1};
  bool succ = false;
  std::string reason;
  std::vector<p_equip_endurance_info> equip_list;
};

// Uses the same endurance record as the repair reply, but has no request of its own.
struct m_equip_endurance_change_toc {
  static constexpr MessageKey messageKey{provisional::items, 2};
  std::vector<p_equip_endurance_info> equip_list;
};
