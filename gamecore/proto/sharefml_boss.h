// The guardian boss of a family.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/boss.h"

// Key numbers here start at 206 * 128 = 26368. The messages mirror those of sharesrv_boss.h field
// for field, but are distinct types with distinct keys.
struct m_sharefml_boss_list_tos {
  static constexpr MessageKey messageKey{206, 26368};
};

struct m_sharefml_boss_list_toc {
  static constexpr MessageKey messageKey{206, 26368};
  std::int16_t remain_times = 0, total_times = 0;
  std::int32_t recover_time = 0;
  std::vector<p_share_boss_info> info_list;
};

// fb_id selects the boss entry here as in the enter and sweep requests, and the reply returns it
// with the new reward_status.
struct m_sharefml_boss_reward_tos {
  static constexpr MessageKey messageKey{206, 26369};
  std::int32_t fb_id = 0;
};

struct m_sharefml_boss_reward_toc {
  static constexpr MessageKey messageKey{206, 26369};
  std::int32_t fb_id = 0;
  std::uint8_t reward_status = 0;
};

struct m_sharefml_boss_enter_tos {
  static constexpr MessageKey messageKey{206, 26370};
  std::int32_t fb_id = 0;
};

struct m_sharefml_boss_enter_toc {
  static constexpr MessageKey messageKey{206, 26370};
  std::int32_t fb_id = 0, end_time = 0;
};

struct m_sharefml_boss_sweep_tos {
  static constexpr MessageKey messageKey{206, 26371};
  std::int32_t fb_id = 0;
};

// Empty, so neither the fb_id nor a result comes back with it.
struct m_sharefml_boss_sweep_toc {
  static constexpr MessageKey messageKey{206, 26371};
};

// Same counters as the list message, but the vector is called update_list: its entries are to be
// merged into the list already held, not to replace it.
struct m_sharefml_boss_update_toc {
  static constexpr MessageKey messageKey{206, 26372};
  std::int16_t remain_times = 0, total_times = 0;
  std::int32_t recover_time = 0;
  std::vector<p_share_boss_info> update_list;
};

struct m_sharefml_boss_report_toc {
  static constexpr MessageKey messageKey{206, 26373};
  std::int32_t fb_id = 0;
};
