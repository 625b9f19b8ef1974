// The family's forbidden land.
#pragma once
#include "gamecore/proto/codec.h"

struct p_fml_forbidden {
  // Ties the record to the other messages: the join message names a team_id, and del_list holds
  // numbers of the same 32-bit type.
  std::int32_t team_id = 0;
  double role_id = 0;
  std::int16_t level = 0;
  std::uint8_t sex = 0, category = 0, role_num = 0, max_num = 0, status = 0;
  std::int32_t create_time = 0;
  std::string role_name;
};

struct m_family_forbidden_fb_team_list_tos {
  static constexpr MessageKey messageKey{144, 18432};
};

struct m_family_forbidden_fb_team_list_toc {
  static constexpr MessageKey messageKey{144, 18432};
  std::vector<p_fml_forbidden> team_infos;
};

struct m_family_forbidden_team_update_toc {
  // 144 * 128 = 18432 is the list pair; this is one above it, without a _tos struct.
  static constexpr MessageKey messageKey{144, 18433};
  // A removal needs only a number, while a change brings the whole record. Either list may be
  // empty, and nothing in the type stops a team from being in both, so the order of applying them
  // matters.
  std::vector<std::int32_t> del_list;
  std::vector<p_fml_forbidden> changed_list;
};

struct m_family_forbidden_fb_join_team_tos {
  static constexpr MessageKey messageKey{144, 18434};
  std::int32_t team_id = 0;
};

// The static key is not a field, so fields::count gives 0 here and fields::apply calls its work
// without arguments.
struct m_family_forbidden_fb_add_team_tos {
  static constexpr MessageKey messageKey{144, 18435};
};

struct m_family_forbidden_fb_fast_join_tos {
  static constexpr MessageKey messageKey{144, 18436};
};

struct m_family_forbidden_fb_showoff_tos {
  static constexpr MessageKey messageKey{144, 18437};
};

struct m_family_forbidden_fb_start_tos {
  static constexpr MessageKey messageKey{144, 18438};
};

struct m_family_forbidden_fb_start_toc {
  static constexpr MessageKey messageKey{144, 18438};
  double role_id = 0;
  std::uint8_t countdown = 0;
  std::string role_name;
};

struct m_family_forbidden_fb_stop_tos {
  static constexpr MessageKey messageKey{144, 18439};
};

struct m_family_forbidden_fb_stop_toc {
  static constexpr MessageKey messageKey{144, 18439};
  double role_id = 0;
  std::string role_name;
};

struct m_family_forbidden_fb_quit_tos {
  static constexpr MessageKey messageKey{144, 18440};
};

struct m_family_forbidden_fb_process_toc {
  static constexpr MessageKey messageKey{144, 18441};
  // max_num starts at 0, so dividing current_num by it needs a check for zero first; the struct
  // does not keep the one within the other either.
  std::uint8_t status = 0, current_num = 0, max_num = 0;
  std::int16_t scaling = 0;
  double role_id = 0;
  std::uint8_t guard_status = 0;
};

struct m_family_forbidden_fb_reward_tos {
  static constexpr MessageKey messageKey{144, 18442};
};

struct m_family_forbidden_fb_reward_toc {
  static constexpr MessageKey messageKey{144, 18442};
};
