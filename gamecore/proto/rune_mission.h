// Timed rune missions.
#pragma once
#include "gamecore/proto/codec.h"

// Progress is sent as a pair, so a display can show 3 of 10 without a table of goals.
// reward_status is separate, so a full count does not by itself tell whether the reward was taken.
struct p_rune_mission {
  std::int32_t id = 0, activity_id = 0;
  std::uint8_t reward_status = 0;
  std::int32_t cur_progress = 0, max_progress = 0;
};

struct m_rune_mission_icon_tos {
  static constexpr MessageKey messageKey{187, 23936};
};

struct m_rune_mission_icon_toc {
  static constexpr MessageKey messageKey{187, 23936};
  bool is_open = false;
  std::int32_t end_time = 0;
  bool is_show_view = false;
};

struct m_rune_mission_info_tos {
  static constexpr MessageKey messageKey{187, 23937};
};

struct m_rune_mission_info_toc {
  static constexpr MessageKey messageKey{187, 23937};
  std::int32_t end_time = 0;
  std::vector<p_rune_mission> mission_list;
};

struct m_rune_mission_reward_tos {
  static constexpr MessageKey messageKey{187, 23938};
  std::int32_t id = 0;
};

struct m_rune_mission_reward_toc {
  static constexpr MessageKey messageKey{187, 23938};
  p_rune_mission mission;
};

// Same payload as m_rune_mission_reward_toc, but key 23939 marks it as an update and not the
// answer to a reward request.
struct m_rune_mission_update_toc {
  static constexpr MessageKey messageKey{187, 23939};
  p_rune_mission mission;
};
