// The castle siege.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/family.h"

// An entry of apply_list in m_attack_castle_applicants_toc: a family's id and name, without its
// members.
struct p_battle_joiner {
  double family_id = 0;
  std::string family_name;
};

struct m_attack_castle_apply_tos {
  static constexpr MessageKey messageKey{57, 7296};
  std::uint8_t apply_type = 0;
};

// Returns apply_type with err_code, so the receiver can tell which kind of application the code
// belongs to.
struct m_attack_castle_apply_toc {
  static constexpr MessageKey messageKey{57, 7296};
  std::int32_t err_code = 0;
  std::uint8_t apply_type = 0;
};

struct m_attack_castle_panel_tos {
  static constexpr MessageKey messageKey{57, 7297};
};

// The owner comes as an id, a name and a list of members; an unfilled reply has 0, an empty name
// and an empty list.
struct m_attack_castle_panel_toc {
  static constexpr MessageKey messageKey{57, 7297};
  std::int32_t err_code = 0;
  bool auto_apply = false, can_join = false;
  double owner_id = 0;
  std::string owner_name;
  std::vector<p_family_member_info> owner_list;
};

struct m_attack_castle_info_tos {
  static constexpr MessageKey messageKey{57, 7298};
};

// Has no err_code, unlike the other four siege replies, so it has no way to report a failure of
// its own.
struct m_attack_castle_info_toc {
  static constexpr MessageKey messageKey{57, 7298};
  double family_id = 0;
  std::int32_t boss_hp = 0, remain_time = 0;
  std::string family_name;
};

struct m_attack_castle_reward_tos {
  static constexpr MessageKey messageKey{57, 7299};
};

// err_code is the only field; the reward itself is not named.
struct m_attack_castle_reward_toc {
  static constexpr MessageKey messageKey{57, 7299};
  std::int32_t err_code = 0;
};

struct m_attack_castle_applicants_tos {
  static constexpr MessageKey messageKey{57, 7300};
};

// The only siege reply with a text beside err_code. Its key index is 4: 57 * 128 + 4 = 7300.
struct m_attack_castle_applicants_toc {
  static constexpr MessageKey messageKey{57, 7300};
  std::int32_t err_code = 0;
  std::string reason;
  std::vector<p_battle_joiner> apply_list;
};
