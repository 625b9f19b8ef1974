// Skills of each hero.
#pragma once
#include "gamecore/proto/codec.h"

// A record goes inside messages and has no key of its own. Its three int32 take 12 bytes of a
// body.
struct p_role_skill {
  std::int32_t skill_id = 0, cur_level = 0, skill_exp = 0;
};

struct p_skill_time {
  std::int32_t skill_id = 0;
  double last_use_time = 0;
};

// Each list in a body is a 16-bit count followed by its elements, so one skill and no times take 1
// + 8 + (2 + 12) + 2 = 25 bytes.
struct p_hero_skill {
  std::uint8_t hero_seq = 0;
  double server_time = 0;
  std::vector<p_role_skill> skills;
  std::vector<p_skill_time> skill_time;
};

struct m_skill_upgrade_tos {
  // The second number is 29 * 128 = 3712, and later messages count up by one.
  static constexpr MessageKey messageKey{29, 3712};
  std::uint8_t hero_seq = 0;
  std::int32_t skill_id = 0;
};

// Shares its key with m_skill_upgrade_tos, so the key alone does not say which struct a body
// holds; the direction must.
struct m_skill_upgrade_toc {
  static constexpr MessageKey messageKey{29, 3712};
  std::uint8_t hero_seq = 0;
  p_role_skill skill;
};

struct m_skill_learn_tos {
  static constexpr MessageKey messageKey{29, 3713};
  std::int32_t skill_id = 0;
  bool is_auto = false;
};

// A record has no mark of absence, so skill takes its 12 bytes even when succ is false.
struct m_skill_learn_toc {
  static constexpr MessageKey messageKey{29, 3713};
  bool succ = false, is_auto = false;
  std::string reason;
  p_role_skill skill;
};

struct m_skill_getskills_tos {
  static constexpr MessageKey messageKey{29, 3714};
  std::uint8_t hero_seq = 0;
};

struct m_skill_getskills_toc {
  static constexpr MessageKey messageKey{29, 3714};
  std::uint8_t hero_seq = 0;
  bool succ = false;
  std::string reason;
  std::vector<p_role_skill> skills;
};

struct m_skill_update_toc {
  static constexpr MessageKey messageKey{29, 3715};
  std::uint8_t hero_seq = 0;
  std::int32_t change_way = 0;
  std::vector<p_role_skill> skills;
};

struct m_skill_use_time_toc {
  static constexpr MessageKey messageKey{29, 3716};
  double server_time = 0;
  std::vector<p_skill_time> skill_time;
};

struct m_skill_all_list_toc {
  static constexpr MessageKey messageKey{29, 3717};
  std::vector<p_hero_skill> all_list;
};
