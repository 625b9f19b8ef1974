// Families: raising the level on request, join conditions, the supply transport and the demon hunt.
#pragma once
#include "gamecore/proto/provisional/modules.h"

/// Answered by m_family_uplevel_toc.
struct m_family_raise_level_tos {
  // The enumerator counts up from start = 230 and comes out as 239, so this key is {239, 1}.
  // Inserting a module ahead of family would change it.
  static constexpr MessageKey messageKey{provisional::family, 1};
};

// One record both reads and writes: {30, 5000} sets the conditions, while {0, 5000} changes
// nothing, because level 0 turns it into a question. It shares its key with the reply, so the key
// alone does not tell the two apart.
struct m_family_join_setting_tos {
  static constexpr MessageKey messageKey{provisional::family, 2};
  std::int32_t level = 0, power = 0;  // level 0 only asks
};

struct m_family_join_setting_toc {
  static constexpr MessageKey messageKey{provisional::family, 2};
  std::int32_t level = 0, power = 0;
};

// --- The supply transport ---

struct m_family_yabiao_info_tos {
  static constexpr MessageKey messageKey{provisional::family, 10};
};

// The default end_time of 0 means that no task runs; remain_times is a separate count and says
// nothing about a running task.
struct m_family_yabiao_info_toc {
  static constexpr MessageKey messageKey{provisional::family, 10};
  std::int32_t end_time = 0;  // above 0 while a task runs
  std::int32_t remain_times = 0;
};

// The default op_type of 0 is neither action, so a sender has to set it.
struct m_family_yabiao_do_tos {
  static constexpr MessageKey messageKey{provisional::family, 11};
  std::uint8_t op_type = 0;  // 1 takes a task, 2 claims its reward
};

// A map_id of 0 has to be replaced by the player's current map before tx and ty are used. The
// coordinates are single bytes and end at 255.
struct m_family_yabiao_pos_toc {
  static constexpr MessageKey messageKey{provisional::family, 12};
  std::int32_t map_id = 0;  // 0: the player's
  std::uint8_t tx = 0, ty = 0;
};

// --- The demon hunt ---

struct m_family_zhumo_mission_tos {
  static constexpr MessageKey messageKey{provisional::family, 20};
};

// Besides error_code, a reply can carry its explanation as text in reason. succ starts as false,
// so a reply left at its defaults does not read as a success.
struct m_family_zhumo_mission_toc {
  static constexpr MessageKey messageKey{provisional::family, 20};
  bool succ = false, is_leader = false;
  std::int32_t error_code = 0, map_id = 0, monster_id = 0;
  std::uint8_t tx = 0, ty = 0, times = 0, max_times = 0;
  std::string reason;
};

// A true flag means that the condition is met: is_distance = true is a member who passes the
// distance check, not one who is too far away.
struct p_zhumo_member {
  bool is_distance = false, is_grade = false, is_num = false;  // the conditions that the member meets
  std::string name;
};

struct m_family_zhumo_panel_toc {
  static constexpr MessageKey messageKey{provisional::family, 21};
  std::int32_t error_code = 0;
  std::uint8_t grade_min = 0, grade_max = 0;
  std::string reason;
  std::vector<p_zhumo_member> member_info;
};

struct m_family_zhumo_enter_tos {
  static constexpr MessageKey messageKey{provisional::family, 22};
};

struct m_family_zhumo_enter_toc {
  static constexpr MessageKey messageKey{provisional::family, 22};
  std::int32_t monster_type_id = 0, end_time = 0;
};

// No request has key 23, so a handler cannot count on having asked for this result.
struct m_family_zhumo_challenge_result_toc {
  static constexpr MessageKey messageKey{provisional::family, 23};
  bool is_win = false;
  std::int32_t exit_time = 0;
};

struct m_family_zhumo_gather_tos {
  static constexpr MessageKey messageKey{provisional::family, 24};
};

struct m_family_zhumo_gather_toc {
  static constexpr MessageKey messageKey{provisional::family, 24};
  std::int32_t map_id = 0;
  std::uint8_t tx = 0, ty = 0;
};

/// Recruits members.
struct m_family_zhumo_zhaomu_tos {
  static constexpr MessageKey messageKey{provisional::family, 25};
};

// The arrival is the whole message: there are no fields, and no request has key 26.
struct m_family_zhumo_leave_toc {
  static constexpr MessageKey messageKey{provisional::family, 26};
};
