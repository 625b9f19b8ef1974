// Open-server activities: their state, rewards and ranks.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/reward.h"

struct p_act_open_boss {
  std::int32_t boss_id = 0;
  std::uint8_t status = 0;
};

struct p_act_rank {
  double role_id = 0;
  std::string name;
  // A vector, so a rank entry can have several figures or none; check its size before reading an
  // element.
  std::vector<std::int32_t> value;
};

// Shared by m_open_server_act_info_toc and m_open_server_act2_info_toc, so a change to its fields
// alters both messages.
struct p_fetch {
  std::int32_t id = 0;
  std::uint8_t status = 0;
  // With the defaults, max_progress is 0; guard against that before computing a ratio.
  std::int32_t remain_num = 0, progress = 0, max_progress = 0;
  std::string name;
  std::vector<p_act_open_boss> boss_list;
};

struct m_open_server_act_info_tos {
  // Keys of this group run from 72 * 128 = 9216 up to 9224, and a new message must not reuse a
  // number that has another meaning.
  static constexpr MessageKey messageKey{72, 9216};
  std::int32_t type = 0;
};

struct m_open_server_act_info_toc {
  static constexpr MessageKey messageKey{72, 9216};
  std::int32_t type = 0, start_time = 0, end_time = 0, hunt_times = 0, total_gold = 0;
  std::vector<p_fetch> list;
};

struct m_open_server_act_reward_tos {
  static constexpr MessageKey messageKey{72, 9217};
  std::int32_t id = 0;
};

struct m_open_server_act_reward_toc {
  static constexpr MessageKey messageKey{72, 9217};
  // Here status is an int32, while the status in p_fetch is a single byte; copying it there
  // narrows the value.
  std::int32_t id = 0, status = 0, remain_num = 0;
};

struct m_open_server_act_fetch_tos {
  static constexpr MessageKey messageKey{72, 9218};
};

struct m_open_server_act_fetch_toc {
  static constexpr MessageKey messageKey{72, 9218};
  // Plain int32 values, not p_fetch records, despite the name list that both kinds share.
  std::vector<std::int32_t> list;
};

struct m_open_server_act_rank_info_tos {
  static constexpr MessageKey messageKey{72, 9219};
  std::int32_t type = 0;
};

// Repeats the type from the tos message, which lets the ranks be matched to the type asked for.
struct m_open_server_act_rank_info_toc {
  static constexpr MessageKey messageKey{72, 9219};
  std::int32_t type = 0;
  std::vector<p_act_rank> list;
};

struct m_open_server_act_version_toc {
  static constexpr MessageKey messageKey{72, 9220};
  std::int32_t version = 0;
};

// Unlike m_open_server_act_info_tos it has no type field.
struct m_open_server_act2_info_tos {
  static constexpr MessageKey messageKey{72, 9221};
};

struct m_open_server_act2_info_toc {
  static constexpr MessageKey messageKey{72, 9221};
  std::vector<p_fetch> list;
};

struct m_open_server_act2_reward_tos {
  static constexpr MessageKey messageKey{72, 9222};
  std::int32_t id = 0;
};

// Has just the id, without the status and remain_num that m_open_server_act_reward_toc adds.
struct m_open_server_act2_reward_toc {
  static constexpr MessageKey messageKey{72, 9222};
  std::int32_t id = 0;
};

struct m_open_server_act_progress_tos {
  static constexpr MessageKey messageKey{72, 9223};
  std::int32_t type = 0;
};

struct m_open_server_act_progress_toc {
  static constexpr MessageKey messageKey{72, 9223};
  std::int32_t type = 0;
  std::vector<p_progress> list;
};

// Stands alone, with no tos type under key 9224.
struct m_open_server_act_notify_toc {
  static constexpr MessageKey messageKey{72, 9224};
  std::int32_t next_fetch_id = 0, next_need_gold = 0, total_gold = 0;
};
