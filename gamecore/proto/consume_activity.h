// The daily consumption activity.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/reward.h"

// Varies in size because of its inner list: 7 bytes when that is empty, and more with each item.
struct p_consume_rewards {
  std::uint8_t id = 0;
  std::int32_t need_gold = 0;
  std::vector<p_k_v2> items;
};

struct m_consume_activity_info_tos {
  static constexpr MessageKey messageKey{122, 15616};
};

struct m_consume_activity_info_toc {
  static constexpr MessageKey messageKey{122, 15616};
  std::int32_t consume_gold = 0;
  // One byte an entry, the same width as the id of a reward, so five entries take 7 bytes with the
  // count.
  std::vector<std::uint8_t> fetched_list;
  std::vector<p_consume_rewards> rewards_list;
};

struct m_consume_activity_fetch_tos {
  static constexpr MessageKey messageKey{122, 15617};
  std::uint8_t id = 0;
};

// Only the id comes back, with no field for an error.
struct m_consume_activity_fetch_toc {
  static constexpr MessageKey messageKey{122, 15617};
  std::uint8_t id = 0;
};

// A single flag under a key that has no request.
struct m_consume_activity_info2_toc {
  static constexpr MessageKey messageKey{122, 15618};
  bool show_n = false;
};
