// Offers for new servers.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/reward.h"

struct p_new_server_boss {
  std::int32_t boss_id = 0, map_id = 0;
  // Stored as a double, which keeps whole numbers exact up to 2^53, beyond the range of the int32
  // ids beside it.
  double role_id = 0;
  std::int32_t kill_time = 0;
  std::string role_name;
};

struct p_new_server_funds {
  std::int32_t fund_num = 0, remain_num = 0, fetch_num = 0;
  std::uint8_t state = 0;
};

struct m_new_server_tehui_list_tos {
  static constexpr MessageKey messageKey{173, 22144};
};

struct m_new_server_tehui_list_toc {
  static constexpr MessageKey messageKey{173, 22144};
  std::vector<p_festival> activity_list;
};

// Its key, 173 * 128 + 1 = 22145, is used by no toc type here; m_new_server_tehui_info_toc has
// 22146.
struct m_new_server_info_tos {
  static constexpr MessageKey messageKey{173, 22145};
  std::uint8_t type = 0;
};

struct m_new_server_tehui_info_toc {
  static constexpr MessageKey messageKey{173, 22146};
  std::uint8_t type = 0;
  std::int32_t recharge_day = 0;
  std::vector<std::int32_t> ids;
  // A separate vector from ids, with one-byte elements; the struct itself does not hold the two to
  // equal length.
  std::vector<std::uint8_t> status;
  p_new_server_funds funds_misc;
  std::vector<p_new_server_boss> boss_list;
};

struct m_new_server_tehui_fetch_tos {
  static constexpr MessageKey messageKey{173, 22147};
  std::uint8_t type = 0;
  std::int32_t id = 0;
};

struct m_new_server_tehui_hints_toc {
  static constexpr MessageKey messageKey{173, 22148};
  std::uint8_t type = 0;
};
