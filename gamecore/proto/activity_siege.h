// The siege between families.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/map.h"

// Defines three exchanges about the siege, under keys 153 × 128 = 19584 to 19586, and the record
// for the roles in them. The record holds a `p_skin` by value, which needs its full definition
// from records/map.h.
struct p_role_style {
  double role_id = 0;
  std::uint8_t category = 0, sex = 0;
  std::int32_t title = 0;
  std::string role_name;
  p_skin skin;
};

struct m_activity_siege_info_tos {
  static constexpr MessageKey messageKey{153, 19584};
};

struct m_activity_siege_info_toc {
  static constexpr MessageKey messageKey{153, 19584};
  // Ids of families are doubles like those of roles, exact up to 2 to the power of 53.
  double king_family_id = 0;
  std::int16_t reward_rate = 0;
  double reward_exp = 0;
  std::int32_t occupy_effect_time = 0, activity_finish_time = 0;
  std::string king_family_name;
};

struct m_activity_siege_family_tos {
  static constexpr MessageKey messageKey{153, 19585};
};

struct m_activity_siege_family_toc {
  static constexpr MessageKey messageKey{153, 19585};
  std::int32_t start_time = 0;
  double king_family_id = 0;
  std::int32_t occupy_days = 0;
  std::string king_family_name;
  // A vector in spite of the singular name, so `king_role` may be empty; check before taking its
  // first entry.
  std::vector<p_role_style> king_role, members1, members2;
};

struct m_activity_siege_enter_tos {
  static constexpr MessageKey messageKey{153, 19586};
  // `tx` and `ty` are uint8: 255 is the highest value, and 256 assigned to one becomes 0.
  std::uint8_t type = 0, tx = 0, ty = 0;
};

struct m_activity_siege_enter_toc {
  static constexpr MessageKey messageKey{153, 19586};
  std::uint8_t type = 0;
};
