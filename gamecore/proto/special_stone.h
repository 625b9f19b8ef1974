// Special stones of each hero, and the agent service of super VIP.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/role.h"

struct p_hero_special_stone {
  std::uint8_t hero_seq = 0;
  std::vector<p_special_stone> special_stone;
};

// Needs id besides type and hole_id, while unloading and opening name only type and hole_id.
struct m_special_stone_load_tos {
  static constexpr MessageKey messageKey{167, 21376};
  std::uint8_t hero_seq = 0;
  std::int16_t type = 0, hole_id = 0;
  std::int32_t id = 0;
};

// Despite its plural name, stones is a single record and has no count before it in the body.
struct m_special_stone_load_toc {
  static constexpr MessageKey messageKey{167, 21376};
  std::uint8_t hero_seq = 0;
  p_special_stone stones;
};

struct m_special_stone_unload_tos {
  static constexpr MessageKey messageKey{167, 21377};
  std::uint8_t hero_seq = 0;
  std::int16_t type = 0, hole_id = 0;
};

struct m_special_stone_unload_toc {
  static constexpr MessageKey messageKey{167, 21377};
  std::uint8_t hero_seq = 0;
  p_special_stone stones;
};

struct m_special_stone_open_tos {
  static constexpr MessageKey messageKey{167, 21378};
  std::uint8_t hero_seq = 0;
  std::int16_t type = 0, hole_id = 0;
};

// stones is in the body whatever is_succ says, so read is_succ before relying on it.
struct m_special_stone_open_toc {
  static constexpr MessageKey messageKey{167, 21378};
  std::uint8_t hero_seq = 0;
  bool is_succ = false;
  p_special_stone stones;
};

struct m_special_stone_compose_tos {
  static constexpr MessageKey messageKey{167, 21379};
  std::int16_t level_limit = 0;
};

// Has no fields, so its arrival is all that it tells.
struct m_special_stone_compose_toc {
  static constexpr MessageKey messageKey{167, 21379};
};

struct m_special_stone_list_toc {
  static constexpr MessageKey messageKey{167, 21380};
  std::vector<p_hero_special_stone> all_list;
};

// Declared beside the stones because it shares their first number: 167 * 128 + 5 = 21381. Its name
// alone would not lead here.
struct m_supervip_agent_service_tos {
  static constexpr MessageKey messageKey{167, 21381};
};

struct m_supervip_agent_service_toc {
  static constexpr MessageKey messageKey{167, 21381};
  bool is_bling = false;
};
