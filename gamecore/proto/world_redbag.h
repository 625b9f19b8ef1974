// World red packets.
#pragma once
#include "gamecore/proto/codec.h"

// Messages for sending and grabbing red packets, with their log and ranking. The info answer
// brings the state together with the rankings and logs; the log, change and rank change messages
// have no request here and carry smaller parts of it. Keys count up from 156 * 128 = 19968. Role
// ids are doubles, which hold whole numbers exactly up to 2^53.
struct p_world_redbag_log {
  std::int32_t time = 0;
  double role_id = 0;
  std::uint8_t type = 0;
  std::int32_t gold = 0;
  std::string role_name;
};

struct p_world_redbag_rank {
  double role_id = 0;
  std::int32_t rank = 0, gold = 0;
  std::string role_name;
};

struct m_world_redbag_info_tos {
  static constexpr MessageKey messageKey{156, 19968};
};

struct m_world_redbag_info_toc {
  static constexpr MessageKey messageKey{156, 19968};
  std::int32_t has_send = 0, next_time = 0, rank = 0, remain_gold = 0;
  double role_id = 0;
  std::uint8_t sex = 0, category = 0;
  std::int32_t gold = 0;
  std::string role_name;
  std::vector<p_world_redbag_rank> rank_packets;
  std::vector<p_world_redbag_log> logs;
};

struct m_world_redbag_send_tos {
  static constexpr MessageKey messageKey{156, 19969};
  std::int32_t gold = 0;
};

struct m_world_redbag_send_toc {
  static constexpr MessageKey messageKey{156, 19969};
  std::int32_t has_send = 0, rank = 0, gold = 0;
};

// Has no fields, so the request does not say which packet is meant.
struct m_world_redbag_grab_tos {
  static constexpr MessageKey messageKey{156, 19970};
};

struct m_world_redbag_grab_toc {
  static constexpr MessageKey messageKey{156, 19970};
  double role_id = 0;
  std::uint8_t sex = 0, category = 0;
  std::int32_t gold = 0, next_time = 0, err_code = 0;
  std::string role_name;
};

// Carries one log entry where the info answer has a list, but the ranking comes as a list in both.
struct m_world_redbag_log_toc {
  static constexpr MessageKey messageKey{156, 19971};
  std::vector<p_world_redbag_rank> rank_packets;
  p_world_redbag_log log;
};

struct m_world_redbag_change_toc {
  static constexpr MessageKey messageKey{156, 19972};
  std::int32_t gold = 0;
};

struct m_world_redbag_rank_change_toc {
  static constexpr MessageKey messageKey{156, 19973};
  std::int32_t rank = 0;
};
