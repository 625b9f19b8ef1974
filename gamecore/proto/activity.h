// Timed activities, the festival with its lottery and red packets, and the daily recharge.
#pragma once
#include "gamecore/proto/codec.h"

// Describes the messages about activities, the festival and the daily recharge, with the `p_`
// records that their lists are made of. A `_tos` and a `_toc` of the same name share a key;
// several messages exist in one direction alone. The keys run without a gap from 41 × 128 = 5248
// to 5271, so a new message must not reuse a number in between.
struct p_activity_info {
  std::int32_t id = 0, last_time = 0;
  std::uint8_t status = 0;
};

struct p_bf_time {
  std::int32_t id = 0, start_time = 0, end_time = 0;
  bool is_open = false;
};

struct p_festival_log {
  std::int32_t time = 0, rewards = 0, type = 0;
  std::string rolename;
};

struct p_hongbao_rank1 {
  std::int16_t rank = 0;
  // A double holds whole numbers exactly up to 2 to the power of 53, far beyond the int32 that the
  // other ids here use.
  double role_id = 0;
  std::uint8_t category = 0;
  std::int32_t gold = 0;
  std::int16_t level = 0;
  std::string role_name;
};

struct m_activity_list_tos {
  static constexpr MessageKey messageKey{41, 5248};
};

struct m_activity_list_toc {
  static constexpr MessageKey messageKey{41, 5248};
  std::int32_t back_exp = 0;
  std::vector<p_activity_info> actlist;
};

// The id is an int16 here but an int32 in `p_activity_info`. An id above 32767 would fit the list
// and not this message, which holds for the other int16 ids below too.
struct m_activity_start_toc {
  static constexpr MessageKey messageKey{41, 5249};
  std::int16_t id = 0;
};

struct m_activity_stop_toc {
  static constexpr MessageKey messageKey{41, 5250};
  std::int16_t id = 0;
};

struct m_activity_deliver_tos {
  static constexpr MessageKey messageKey{41, 5251};
  std::int16_t id = 0;
};

// Repeats the id of the `_tos`, so that an answer can be matched to its activity, and adds an
// error code and a text.
struct m_activity_deliver_toc {
  static constexpr MessageKey messageKey{41, 5251};
  std::int32_t err_code = 0;
  std::int16_t id = 0;
  std::string reason;
};

// Neither joining nor quitting has a `_toc` type under its key in this header.
struct m_activity_join_tos {
  static constexpr MessageKey messageKey{41, 5252};
  std::int16_t activity_id = 0;
};

struct m_activity_quit_tos {
  static constexpr MessageKey messageKey{41, 5253};
};

struct m_activity_expback_tos {
  static constexpr MessageKey messageKey{41, 5254};
  std::uint8_t op_type = 0;
};

// Gives back `op_type`, the one field of the `_tos`, beside the error code and text.
struct m_activity_expback_toc {
  static constexpr MessageKey messageKey{41, 5254};
  std::int32_t err_code = 0;
  std::uint8_t op_type = 0;
  std::string reason;
};

struct m_activity_addtimes_toc {
  static constexpr MessageKey messageKey{41, 5255};
  std::int16_t id = 0;
  // Both counts are uint8 and end at 255.
  std::uint8_t join_times = 0, buy_times = 0;
};

struct m_activity_check_tos {
  static constexpr MessageKey messageKey{41, 5256};
  std::int16_t id = 0;
};

// Unlike the answer to a delivery it has no `reason`, so a failure comes as a code alone.
struct m_activity_check_toc {
  static constexpr MessageKey messageKey{41, 5256};
  std::int32_t err_code = 0;
  std::int16_t id = 0;
};

struct m_bf_activity_info_tos {
  static constexpr MessageKey messageKey{41, 5257};
  std::uint8_t type = 0;
};

struct m_bf_activity_info_toc {
  static constexpr MessageKey messageKey{41, 5257};
  std::uint8_t type = 0;
  std::int32_t time = 0, pay_total = 0;
  // `ids` and `status` are separate vectors, and the type doesn't tie their lengths together.
  // Compare both sizes before reading them by one index.
  std::vector<std::int32_t> ids;
  std::vector<std::uint8_t> status;
};

// No `_toc` type has key 5258; the lottery message that follows has a key of its own, 5259.
struct m_bf_activity_fetch_tos {
  static constexpr MessageKey messageKey{41, 5258};
  std::uint8_t type = 0;
  std::int32_t id = 0;
};

struct m_bf_activity_lottery_toc {
  static constexpr MessageKey messageKey{41, 5259};
  std::int32_t times = 0, reward_id = 0;
  bool is_reward = false;
};

struct m_bf_activity_log_tos {
  static constexpr MessageKey messageKey{41, 5260};
};

// Shares the record `p_festival_log` with `m_bf_log_toc`, so a change to that record alters both
// messages.
struct m_bf_activity_log_toc {
  static constexpr MessageKey messageKey{41, 5260};
  std::vector<p_festival_log> baifu_log;
};

struct m_bf_hongbao_toc {
  static constexpr MessageKey messageKey{41, 5261};
  bool status = false;
  std::int32_t gold = 0, total_gold = 0, id = 0;
};

struct m_activity_notify_toc {
  static constexpr MessageKey messageKey{41, 5262};
  std::int16_t id = 0;
};

// From here on info, fetch, lottery and log repeat the fields of their `m_bf_activity_`
// counterparts under keys that are 6 higher: 5257 becomes 5263 and 5260 becomes 5266. A field
// added to one set doesn't reach the other.
struct m_bf_info_tos {
  static constexpr MessageKey messageKey{41, 5263};
  std::uint8_t type = 0;
};

struct m_bf_info_toc {
  static constexpr MessageKey messageKey{41, 5263};
  std::uint8_t type = 0;
  std::int32_t time = 0, pay_total = 0;
  std::vector<std::int32_t> ids;
  std::vector<std::uint8_t> status;
};

struct m_bf_fetch_tos {
  static constexpr MessageKey messageKey{41, 5264};
  std::uint8_t type = 0;
  std::int32_t id = 0;
};

struct m_bf_lottery_toc {
  static constexpr MessageKey messageKey{41, 5265};
  std::int32_t times = 0, reward_id = 0;
  bool is_reward = false;
};

struct m_bf_log_tos {
  static constexpr MessageKey messageKey{41, 5266};
};

struct m_bf_log_toc {
  static constexpr MessageKey messageKey{41, 5266};
  std::vector<p_festival_log> baifu_log;
};

struct m_bf_hongbao_rank_tos {
  static constexpr MessageKey messageKey{41, 5267};
  // Both are int32, so swapping them in a braced initialiser compiles without complaint.
  std::int32_t index = 0, account = 0;
};

struct m_bf_hongbao_rank_toc {
  static constexpr MessageKey messageKey{41, 5267};
  // `num` travels beside `list` and isn't derived from it; the number of entries received is
  // `list.size()`.
  std::int32_t index = 0, num = 0;
  std::vector<p_hongbao_rank1> list;
};

struct m_bf_time_toc {
  static constexpr MessageKey messageKey{41, 5268};
  std::vector<p_bf_time> bf_info;
};

struct m_activity_recharge_info_tos {
  static constexpr MessageKey messageKey{41, 5269};
};

struct m_activity_recharge_info_toc {
  static constexpr MessageKey messageKey{41, 5269};
  std::int32_t daily_pay = 0;
  // Here `status` holds int32 values, not the uint8 of the festival messages. It too is a vector
  // apart from `ids`.
  std::vector<std::int32_t> ids, status;
};

struct m_activity_recharge_fetch_tos {
  static constexpr MessageKey messageKey{41, 5270};
  std::int32_t id = 0;
};

struct m_activity_recharge_fetch_toc {
  static constexpr MessageKey messageKey{41, 5270};
  // The result is called `reason_code` here, where other answers in this header have `err_code`.
  std::int32_t id = 0, reason_code = 0;
};

// Pairs an int16 id with a start time; unlike `m_activity_start_toc`, which has the id alone.
struct m_activity_prenotice_toc {
  static constexpr MessageKey messageKey{41, 5271};
  std::int16_t id = 0;
  std::int32_t start_time = 0;
};
