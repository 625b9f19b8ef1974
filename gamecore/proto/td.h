// The guard instance: planting and upgrading defenders against waves of monsters.
#pragma once
#include "gamecore/proto/codec.h"

// can_upgrade is an int32, not a bool, so the record is six int32, 24 bytes.
struct p_plant_info {
  std::int32_t id = 0, exp = 0, monster_type = 0, tx = 0, ty = 0, can_upgrade = 0;
};

struct m_td_enter_toc {
  static constexpr MessageKey messageKey{37, 4736};
  bool first_enter = false;
};

struct m_td_start_tos {
  static constexpr MessageKey messageKey{37, 4737};
};

// Has no fields and so no reason or result; the state of the instance comes in m_td_info_toc.
struct m_td_start_toc {
  static constexpr MessageKey messageKey{37, 4737};
};

struct m_td_end_toc {
  static constexpr MessageKey messageKey{37, 4738};
  std::int32_t map_id = 0, exp = 0;
};

struct m_td_plant_tos {
  static constexpr MessageKey messageKey{37, 4739};
  std::int32_t type = 0;
};

// Repeats type from the request and adds npc_id, which the request does not have.
struct m_td_plant_toc {
  static constexpr MessageKey messageKey{37, 4739};
  std::int32_t type = 0, npc_id = 0;
};

struct m_td_info_tos {
  static constexpr MessageKey messageKey{37, 4740};
  std::int32_t map_id = 0;
};

// Three plants make 1 + 5 * 4 + 2 + 3 * 24 = 95 bytes. is_start is a byte, not a bool.
struct m_td_info_toc {
  static constexpr MessageKey messageKey{37, 4740};
  std::uint8_t is_start = 0;
  std::int32_t map_id = 0, got_exp = 0, lost_exp = 0, lost_num = 0, wave_num = 0;
  std::vector<p_plant_info> plant_list;
};

// Names a plant by id, where m_td_plant_tos gives a type; the two numbers must not be mixed.
struct m_td_plant_upgrade_tos {
  static constexpr MessageKey messageKey{37, 4741};
  std::int32_t id = 0;
};

struct m_td_plant_upgrade_toc {
  static constexpr MessageKey messageKey{37, 4741};
  std::int32_t id = 0, upgrade = 0, plant_type_id = 0;
};

// mult is a byte, so it stays within 0 to 255.
struct m_td_exp_tos {
  static constexpr MessageKey messageKey{37, 4742};
  std::int32_t map_id = 0;
  std::uint8_t mult = 0;
};

struct m_td_exp_toc {
  static constexpr MessageKey messageKey{37, 4742};
  std::int32_t map_id = 0, exp = 0;
};

// Carries no map_id or count, so a handler must take such details from elsewhere.
struct m_td_monster_over_toc {
  static constexpr MessageKey messageKey{37, 4743};
};
