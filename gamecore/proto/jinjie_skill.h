// Advancement skills.
#pragma once
#include "gamecore/proto/codec.h"

// Has no messageKey, so it is carried as a member of the replies below instead of being a message
// itself.
struct p_jinjie_skill {
  std::uint8_t type = 0, id = 0, level = 0;
};

struct m_jinjie_skill_info_tos {
  static constexpr MessageKey messageKey{100, 12800};
};

struct m_jinjie_skill_info_toc {
  static constexpr MessageKey messageKey{100, 12800};
  std::vector<p_jinjie_skill> skills;
};

struct m_jinjie_skill_up_tos {
  static constexpr MessageKey messageKey{100, 12801};
  std::uint8_t skill_type = 0, skill_id = 0;
};

// Returns one complete record in the shape used by the info list, so a receiver can replace the
// matching entry.
struct m_jinjie_skill_up_toc {
  static constexpr MessageKey messageKey{100, 12801};
  p_jinjie_skill skill_data;
};
