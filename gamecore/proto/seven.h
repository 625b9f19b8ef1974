// Rewards of the first seven days.
#pragma once
#include "gamecore/proto/codec.h"

struct m_seven_query_tos {
  static constexpr MessageKey messageKey{158, 20224};
};

struct m_seven_query_toc {
  static constexpr MessageKey messageKey{158, 20224};
  std::int32_t err_code = 0, reserve_field2 = 0;
  std::string reason;
  // reward_status holds bare numbers with no reward_id beside them, so an entry is identified only
  // by its position.
  std::vector<std::int32_t> reward_status, reserve_field;
};

struct m_seven_fetch_tos {
  static constexpr MessageKey messageKey{158, 20225};
  std::int32_t reward_id = 0;
};

// Does not name the reward, so the requester must remember the reward_id it sent.
struct m_seven_fetch_toc {
  static constexpr MessageKey messageKey{158, 20225};
  std::int32_t err_code = 0;
  std::string reason;
};
