// Open-server achievements.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/reward.h"

struct m_open_achievement_info_tos {
  static constexpr MessageKey messageKey{197, 25216};
};

struct m_open_achievement_info_toc {
  static constexpr MessageKey messageKey{197, 25216};
  std::int32_t end_time = 0;
  // Rewards and progress are separate lists of different record types, and either can be empty.
  std::vector<p_reward> reward_list;
  std::vector<p_progress> progress_list;
};

struct m_open_achievement_fetch_tos {
  static constexpr MessageKey messageKey{197, 25217};
  std::int32_t reward_id = 0;
};

struct m_open_achievement_fetch_toc {
  static constexpr MessageKey messageKey{197, 25217};
  // A full p_reward rather than the bare reward_id that m_open_achievement_fetch_tos holds.
  p_reward new_reward;
};

// Holds one progress and one reward by value, so both are present in each update, even if left at
// their defaults.
struct m_open_achievement_update_toc {
  static constexpr MessageKey messageKey{197, 25218};
  p_progress new_progress;
  p_reward new_reward;
};
