// Talent skills of each hero.
#pragma once
#include "gamecore/proto/codec.h"

// Three int16 take 6 bytes, and current_exp cannot exceed 32767, unlike the int32 skill_exp of
// p_role_skill.
struct p_talent_skill {
  std::int16_t id = 0, level = 0, current_exp = 0;
};

struct p_actor_talent_skills {
  std::uint8_t hero_seq = 0;
  std::vector<p_talent_skill> skill_list;
};

struct m_talent_skill_info_tos {
  static constexpr MessageKey messageKey{214, 27392};
};

// skill_list holds one entry for each hero, and each entry has a skill_list of its own, so
// reaching a skill takes two loops.
struct m_talent_skill_info_toc {
  static constexpr MessageKey messageKey{214, 27392};
  std::vector<p_actor_talent_skills> skill_list;
};

struct m_talent_skill_promote_tos {
  static constexpr MessageKey messageKey{214, 27393};
  std::uint8_t hero_seq = 0;
  std::int16_t skill_id = 0;
};

struct m_talent_skill_promote_toc {
  static constexpr MessageKey messageKey{214, 27393};
  std::uint8_t hero_seq = 0;
  p_talent_skill skill;
};
