// Teams: invitations and applications, members, leaving, kicking and disbanding, teams nearby.
#pragma once
#include "gamecore/proto/codec.h"

// The ids of roles and families are doubles, exact for whole numbers up to 2^53, while team_id is
// an int32. Keep role ids out of int32 variables.
struct p_role_summary {
  double role_id = 0;
  std::uint8_t category = 0;
  std::int16_t level = 0;
  std::int32_t team_id = 0;
  double family_id = 0;
  std::string role_name, family_name;
};

// level is an int32 here but an int16 in the other three records, so moving it to one of them
// narrows it.
struct p_team_nearby {
  std::int32_t team_id = 0, cur_team_number = 0, sum_team_number = 0;
  double role_id = 0;
  std::uint8_t sex = 0;
  std::int32_t level = 0;
  std::uint8_t category = 0;
  std::int32_t skinid = 0;
  bool auto_accept_team = false;
  std::int32_t combat_power = 0;
  std::string role_name;
};

// With an empty role_name the record takes 8 + 2 + 1 + 1 + 4 + 2 = 18 bytes.
struct p_team_request {
  double role_id = 0;
  std::int16_t level = 0;
  std::uint8_t category = 0, type = 0;
  std::int32_t team_id = 0;
  std::string role_name;
};

// Has no team_id, so the message that carries it does not name the team either.
struct p_team_role {
  double role_id = 0, family_id = 0;
  std::uint8_t sex = 0;
  std::int32_t map_id = 0;
  std::int16_t level = 0;
  bool is_leader = false;
  std::uint8_t category = 0;
  std::int32_t combat_power = 0;
  std::string role_name;
};

struct m_team_invite_tos {
  static constexpr MessageKey messageKey{16, 2048};
  double role_id = 0;
};

// team_req is in the body whatever return_self says, so both cases have the same layout.
struct m_team_invite_toc {
  static constexpr MessageKey messageKey{16, 2048};
  bool return_self = false;
  p_team_request team_req;
};

// Names a role rather than a team; the team_id comes only with m_team_accept_toc.
struct m_team_accept_tos {
  static constexpr MessageKey messageKey{16, 2049};
  double role_id = 0;
};

struct m_team_accept_toc {
  static constexpr MessageKey messageKey{16, 2049};
  bool return_self = false;
  double role_id = 0;
  std::int32_t team_id = 0;
  std::string role_name;
};

struct m_team_refuse_tos {
  static constexpr MessageKey messageKey{16, 2050};
  double role_id = 0;
};

// Unlike the answers for accepting, leaving and kicking, this has no return_self, so it cannot
// make that distinction.
struct m_team_refuse_toc {
  static constexpr MessageKey messageKey{16, 2050};
  double role_id = 0;
  std::string role_name;
};

// Empty, as the message leaves it to the receiver to know the sender and its team.
struct m_team_leave_tos {
  static constexpr MessageKey messageKey{16, 2051};
};

struct m_team_leave_toc {
  static constexpr MessageKey messageKey{16, 2051};
  bool return_self = false;
  double role_id = 0;
  std::string role_name;
};

struct m_team_kick_tos {
  static constexpr MessageKey messageKey{16, 2052};
  double role_id = 0;
};

// Has the same fields as m_team_leave_toc, so only the key, 2052 against 2051, tells a kick from a
// departure.
struct m_team_kick_toc {
  static constexpr MessageKey messageKey{16, 2052};
  bool return_self = false;
  double role_id = 0;
  std::string role_name;
};

// No answer shares key 2053, so code that waits for a reply on this key would have none to match.
struct m_team_change_leader_tos {
  static constexpr MessageKey messageKey{16, 2053};
  double role_id = 0;
};

// The only request here that names a team by team_id; the others give a role, a type or nothing.
struct m_team_disband_tos {
  static constexpr MessageKey messageKey{16, 2054};
  std::int32_t team_id = 0;
};

struct m_team_disband_toc {
  static constexpr MessageKey messageKey{16, 2054};
  bool return_self = false;
};

struct m_team_auto_list_tos {
  static constexpr MessageKey messageKey{16, 2055};
};

struct m_team_auto_list_toc {
  static constexpr MessageKey messageKey{16, 2055};
  std::vector<p_team_role> role_list;
};

// op_type travels in the request and again in m_team_apply_toc, so one pair serves several
// operations, told apart by that byte.
struct m_team_apply_tos {
  static constexpr MessageKey messageKey{16, 2056};
  double role_id = 0;
  std::uint8_t op_type = 0;
};

// Holds a role_id of its own besides the one inside team_req; they are separate fields, so choose
// deliberately.
struct m_team_apply_toc {
  static constexpr MessageKey messageKey{16, 2056};
  bool return_self = false;
  double role_id = 0;
  std::uint8_t op_type = 0;
  p_team_request team_req;
};

struct m_team_query_tos {
  static constexpr MessageKey messageKey{16, 2057};
};

struct m_team_query_toc {
  static constexpr MessageKey messageKey{16, 2057};
  std::vector<p_team_nearby> nearby_list;
};

struct m_team_create_tos {
  static constexpr MessageKey messageKey{16, 2058};
};

// Gives the members as a list with the same shape as m_team_auto_list_toc; an empty list is just a
// count of 0.
struct m_team_create_toc {
  static constexpr MessageKey messageKey{16, 2058};
  std::vector<p_team_role> role_list;
};

struct m_team_request_list_tos {
  static constexpr MessageKey messageKey{16, 2059};
};

struct m_team_request_list_toc {
  static constexpr MessageKey messageKey{16, 2059};
  std::vector<p_team_request> list;
};

// Request and answer have identical fields, 8 + 1 = 9 bytes each, so the length of a body cannot
// tell which it is.
struct m_team_shield_request_tos {
  static constexpr MessageKey messageKey{16, 2060};
  double target_role_id = 0;
  std::uint8_t type = 0;
};

struct m_team_shield_request_toc {
  static constexpr MessageKey messageKey{16, 2060};
  double target_role_id = 0;
  std::uint8_t type = 0;
};

// Carries one member and a type, where m_team_create_toc carries a whole list, so it must be
// merged into a list already held.
struct m_team_member_update_toc {
  static constexpr MessageKey messageKey{16, 2061};
  std::uint8_t type = 0;
  p_team_role team_role;
};

struct m_team_can_invite_list_tos {
  static constexpr MessageKey messageKey{16, 2062};
  std::uint8_t type = 0;
};

// Repeats the type of the request, so answers to requests of different types can be told apart.
struct m_team_can_invite_list_toc {
  static constexpr MessageKey messageKey{16, 2062};
  std::uint8_t type = 0;
  std::vector<p_role_summary> on_list;
};
