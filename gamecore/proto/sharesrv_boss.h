// Bosses that servers share.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/boss.h"

// Key numbers start at 205 * 128 = 26240 and reach 26245, so they do not run into the range of
// sharefml_boss.h, which starts at 26368.
struct m_sharesrv_boss_list_tos {
  static constexpr MessageKey messageKey{205, 26240};
};

// remain_times and total_times are sent together, so used attempts follow by subtraction: 3 left
// of 5 means 2 used.
struct m_sharesrv_boss_list_toc {
  static constexpr MessageKey messageKey{205, 26240};
  std::int16_t remain_times = 0, total_times = 0;
  std::int32_t recover_time = 0;
  std::vector<p_share_boss_info> info_list;
};

struct m_sharesrv_boss_reward_tos {
  static constexpr MessageKey messageKey{205, 26241};
  std::int32_t fb_id = 0;
};

struct m_sharesrv_boss_reward_toc {
  static constexpr MessageKey messageKey{205, 26241};
  std::int32_t fb_id = 0;
  std::uint8_t reward_status = 0;
};

struct m_sharesrv_boss_enter_tos {
  static constexpr MessageKey messageKey{205, 26242};
  std::int32_t fb_id = 0;
};

// Returns fb_id with end_time, so the time can be tied to the right instance even if several
// requests were sent.
struct m_sharesrv_boss_enter_toc {
  static constexpr MessageKey messageKey{205, 26242};
  std::int32_t fb_id = 0, end_time = 0;
};

struct m_sharesrv_boss_sweep_tos {
  static constexpr MessageKey messageKey{205, 26243};
  std::int32_t fb_id = 0;
};

struct m_sharesrv_boss_sweep_toc {
  static constexpr MessageKey messageKey{205, 26243};
};

// The counters are repeated in full, so they can overwrite the held values, while update_list
// carries boss entries to merge.
struct m_sharesrv_boss_update_toc {
  static constexpr MessageKey messageKey{205, 26244};
  std::int16_t remain_times = 0, total_times = 0;
  std::int32_t recover_time = 0;
  std::vector<p_share_boss_info> update_list;
};

struct m_sharesrv_boss_report_toc {
  static constexpr MessageKey messageKey{205, 26245};
  std::int32_t fb_id = 0;
};
