// Team bosses and the rolls for their drops.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/map.h"
#include "gamecore/proto/records/reward.h"

// Eight bytes on the wire. Without texts or lists its size is fixed, so sizeOf multiplies for a
// list of them instead of walking it.
struct p_roll {
  std::int32_t role_id = 0, point = 0;
};

// Takes at least 21 bytes: 19 of numbers, sent without padding, and the two-byte count of
// roll_list. readRecords multiplies this by the announced count, so 10 entries need 210 bytes
// left.
struct p_roll_info {
  // The underscore keeps clear of the C++ keyword; infoOf drops it, so the catalogue says typeid.
  std::int32_t id = 0, typeid_ = 0;
  std::int16_t num = 0;
  bool bind = false;
  double owner_id = 0;
  std::vector<p_roll> roll_list;
};

// A new field has to join its own group, numbers, texts or records, or the inOrder assertion stops
// the build.
struct p_team_role_info {
  double role_id = 0;
  bool is_leader = false;
  std::int16_t curr_ticker = 0;
  bool ready = false;
  std::int32_t power = 0, head = 0;
  std::int16_t level = 0;
  // role_name ends in "name", so Wire::read passes it through makeVisible; bag_tab stays as it
  // came.
  std::string role_name, bag_tab;
  p_skin skin;
};

struct p_team_info {
  double team_id = 0, leader_id = 0;
  std::int32_t fb_id = 0;
  std::uint8_t need_num = 0, curr_num = 0;
  bool auto_start = false;
  std::int32_t power = 0;
  bool is_start = false;
  // Only leader_name is made visible on reading; password keeps its bytes.
  std::string leader_name, password;
  std::vector<p_team_role_info> roles;
};

struct m_team_boss_info_tos {
  // The second number starts at 128 times the first, 84 * 128 = 10752. The toc below has the same
  // key, so the key alone does not choose the struct.
  static constexpr MessageKey messageKey{84, 10752};
  std::int32_t fb_id = 0;
};

struct m_team_boss_info_toc {
  static constexpr MessageKey messageKey{84, 10752};
  std::int32_t fb_id = 0, type = 0;
  std::vector<p_team_info> team_info;
  std::vector<p_k_v> fb_times;
};

struct m_team_boss_create_tos {
  static constexpr MessageKey messageKey{84, 10753};
  std::int32_t fb_id = 0, power = 0;
  bool auto_start = false;
  std::string password;
};

struct m_team_boss_create_toc {
  static constexpr MessageKey messageKey{84, 10753};
  std::int32_t id = 0;
};

struct m_team_boss_join_tos {
  static constexpr MessageKey messageKey{84, 10754};
  // Four bytes here, while p_team_info holds team_id as a double of eight.
  std::int32_t team_id = 0;
  std::string password;
};

struct m_team_boss_join_toc {
  static constexpr MessageKey messageKey{84, 10754};
  std::int32_t team_id = 0;
};

struct m_team_boss_kick_tos {
  static constexpr MessageKey messageKey{84, 10755};
  double role_id = 0;
};

struct m_team_boss_kick_toc {
  static constexpr MessageKey messageKey{84, 10755};
  double role_id = 0;
};

// Has the same field types in the same order as m_team_boss_op_toc, so both share one Body.
struct m_team_boss_op_tos {
  static constexpr MessageKey messageKey{84, 10756};
  std::int32_t op_type = 0, fb_id = 0;
  double role_id = 0;
};

struct m_team_boss_op_toc {
  static constexpr MessageKey messageKey{84, 10756};
  std::int32_t op_type = 0, fb_id = 0;
  double role_id = 0;
};

struct m_team_boss_roll_tos {
  static constexpr MessageKey messageKey{84, 10757};
  std::int32_t id = 0, type = 0;
};

struct m_team_boss_roll_toc {
  static constexpr MessageKey messageKey{84, 10757};
  std::int32_t id = 0, type = 0, type_id = 0, point = 0;
};

struct m_team_boss_roll_finish_toc {
  static constexpr MessageKey messageKey{84, 10758};
  std::int32_t id = 0;
};

// Without fields the body is empty: size gives 0 and read returns the pointer it was given.
struct m_team_boss_roll_info_tos {
  static constexpr MessageKey messageKey{84, 10759};
};

struct m_team_boss_roll_info_toc {
  static constexpr MessageKey messageKey{84, 10759};
  std::int32_t end_time = 0;
  std::vector<p_roll_info> roll_info;
};
