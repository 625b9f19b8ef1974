// The monthly sign-in.
#pragma once
#include "gamecore/proto/codec.h"

// Without fields it encodes to an empty string, and the key says it all.
struct m_checkin_query_tos {
  static constexpr MessageKey messageKey{78, 9984};
};

struct m_checkin_query_toc {
  static constexpr MessageKey messageKey{78, 9984};
  std::int32_t check_count = 0, today_status = 0;
};

struct m_checkin_reward_tos {
  static constexpr MessageKey messageKey{78, 9985};
};

// Brings the same two fields as the query's reply, 8 bytes in all.
struct m_checkin_reward_toc {
  static constexpr MessageKey messageKey{78, 9985};
  std::int32_t check_count = 0, today_status = 0;
};
