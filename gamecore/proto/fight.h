// Attacks with their results, and the effects of buffs.
#pragma once
#include "gamecore/proto/codec.h"

struct p_attack_result {
  double dest_id = 0;
  std::uint8_t dest_type = 0, dest_tx = 0, dest_ty = 0;
  // Doubles, unlike the 32-bit actor_hp of the buff message; whole values are exact up to 2^53.
  double dest_hp = 0, dest_neigong = 0;
  std::uint8_t result_type = 0;
  double result_value = 0;
  std::int32_t crit_multiple = 0;
};

struct p_buff_effect {
  std::int16_t effect_type = 0;
  std::int32_t effect_value = 0, buff_type = 0;
};

struct m_fight_buff_effect_toc {
  static constexpr MessageKey messageKey{15, 1920};
  double actor_id = 0;
  std::uint8_t actor_type = 0;
  // src_id has 32 bits here but is a double in the attack message, so mind the conversion:
  // 2147483647 is the highest value this one holds.
  std::int32_t actor_hp = 0, src_id = 0;
  std::uint8_t src_type = 0;
  std::vector<p_buff_effect> buff_effect;
};

struct m_fight_attack_tos {
  static constexpr MessageKey messageKey{15, 1921};
  std::int16_t skillid = 0;
  std::uint8_t tx = 0, ty = 0;
  double dest_id = 0;
  std::uint8_t dest_type = 0;
};

struct m_fight_attack_toc {
  static constexpr MessageKey messageKey{15, 1921};
  bool return_self = false;
  std::int16_t skillid = 0;
  double src_id = 0;
  std::uint8_t src_type = 0, src_tx = 0, src_ty = 0;
  double dest_id = 0;
  std::uint8_t dest_type = 0, dest_tx = 0, dest_ty = 0, dir = 0;
  std::vector<std::int16_t> trigger_skills;
  // May name other targets than the dest_id above: each entry carries its own dest_id and
  // dest_type, and the vector can be empty.
  std::vector<p_attack_result> result;
};

// Its key, 15 * 128 + 2 = 1922, has no _tos struct; skillid is the field it shares with the attack
// messages.
struct m_fight_error_toc {
  static constexpr MessageKey messageKey{15, 1922};
  std::int16_t skillid = 0;
  std::uint8_t target_type = 0;
  double target_id = 0;
  std::uint8_t target_tx = 0, target_ty = 0;
  std::int32_t reason_code = 0;
  std::string reason;
};
