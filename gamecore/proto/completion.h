// Points for completing activities.
#pragma once
#include "gamecore/proto/codec.h"

// Takes 8 bytes in a list.
struct p_completion {
  std::int32_t id = 0, progress = 0;
};

struct m_completion_info_tos {
  static constexpr MessageKey messageKey{74, 9472};
};

// The two lists have their own counts and may differ in length; with both empty the body is 8
// bytes.
struct m_completion_info_toc {
  static constexpr MessageKey messageKey{74, 9472};
  std::int32_t cmpl_score = 0;
  std::vector<std::int32_t> fetch_history;
  std::vector<p_completion> completions;
};

struct m_completion_reward_tos {
  static constexpr MessageKey messageKey{74, 9473};
  std::int32_t reward_id = 0;
};

// Repeats the reward_id but has no field for an error.
struct m_completion_reward_toc {
  static constexpr MessageKey messageKey{74, 9473};
  std::int32_t reward_id = 0;
};
