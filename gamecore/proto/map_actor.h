// Changes of actors on the current map.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/map.h"

// change_type selects what new_value applies to. The value is a single signed 32-bit number, so
// nothing wider or fractional fits.
struct p_actor_map_change {
  std::uint8_t change_type = 0;
  std::int32_t new_value = 0;
};

struct m_map_actor_change_toc {
  static constexpr MessageKey messageKey{135, 17280};
  std::uint8_t actor_type = 0;
  // A double represents every 32-bit integer exactly, so this one field can hold both role ids and
  // 32-bit monster ids; actor_type tells which kind is meant.
  double actor_id = 0;
  std::vector<std::int32_t> del_buffs;
  std::vector<p_actor_map_change> changes;
};

// Buffs leave by id through del_buffs but arrive as full p_actor_buf records, so both lists have
// to be processed.
struct m_map_actor_buf_change_toc {
  static constexpr MessageKey messageKey{135, 17281};
  std::uint8_t actor_type = 0;
  double actor_id = 0;
  std::vector<std::int32_t> del_buffs;
  std::vector<p_actor_buf> update_buff;
};

struct m_map_actor_skin_change_toc {
  static constexpr MessageKey messageKey{135, 17282};
  std::uint8_t actor_type = 0;
  double actor_id = 0;
  p_skin skin;
};

// Has no actor_type, unlike the three messages above, because the id is already that of a role.
struct m_map_actor_update_role_state_toc {
  static constexpr MessageKey messageKey{135, 17283};
  double role_id = 0;
  std::uint8_t state = 0;
};

struct m_map_actor_update_role_dir_toc {
  static constexpr MessageKey messageKey{135, 17284};
  double role_id = 0;
  std::uint8_t dir = 0;
};
