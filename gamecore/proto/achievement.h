// Achievements and the medal.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/reward.h"

// Carries the whole list of achievements, changes to a single one, and the medal. The keys run
// from 63 × 128 = 8064 to 8066, and a `_tos` shares its key with the `_toc` of the same name.
struct m_achievement_info_tos {
  static constexpr MessageKey messageKey{63, 8064};
};

struct m_achievement_info_toc {
  static constexpr MessageKey messageKey{63, 8064};
  std::int16_t medal_level = 0, medal_star = 0;
  std::vector<p_achievement> achievements;
};

// Names one achievement by two ids and has no `_tos` partner. It lacks the medal fields, which
// come with the list and the medal upgrade.
struct m_achievement_update_toc {
  static constexpr MessageKey messageKey{63, 8065};
  std::int32_t classify_id = 0, achieve_id = 0;
  std::uint8_t reward_status = 0;
  std::int32_t cur_progress = 0;
};

struct m_achievement_medal_upgrade_tos {
  static constexpr MessageKey messageKey{63, 8066};
};

struct m_achievement_medal_upgrade_toc {
  static constexpr MessageKey messageKey{63, 8066};
  std::int16_t medal_level = 0, medal_star = 0;
};
