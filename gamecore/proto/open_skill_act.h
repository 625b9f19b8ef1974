// The skill event of a new server.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/reward.h"

struct m_open_skill_act_info_tos {
  static constexpr MessageKey messageKey{215, 27520};
};

struct m_open_skill_act_info_toc {
  static constexpr MessageKey messageKey{215, 27520};
  std::uint8_t type = 0;
  std::int32_t end_time = 0;
  std::vector<p_reward> reward_list;
};

// Its key, 215 * 128 + 1 = 27521, is shared with the toc type, which also repeats the id.
struct m_open_skill_act_fetch_tos {
  static constexpr MessageKey messageKey{215, 27521};
  std::int32_t id = 0;
};

struct m_open_skill_act_fetch_toc {
  static constexpr MessageKey messageKey{215, 27521};
  std::int32_t id = 0;
  // A single p_reward held by value, whereas the info message has a list of them.
  p_reward reward;
};
