// Gifts for reaching a level.
#pragma once
#include "gamecore/proto/codec.h"

struct m_level_gift_info_tos {
  static constexpr MessageKey messageKey{139, 17792};
};

struct m_level_gift_info_toc {
  static constexpr MessageKey messageKey{139, 17792};
  // gift_id has 16 bits while reward_id in the fetch messages has 32, so a reward_id above 32767
  // does not fit here.
  std::int16_t gift_id = 0, status = 0;
};

struct m_level_gift_fetch_tos {
  static constexpr MessageKey messageKey{139, 17793};
  std::int32_t reward_id = 0;
};

// Returns the id the request carried, with no result code beside it.
struct m_level_gift_fetch_toc {
  static constexpr MessageKey messageKey{139, 17793};
  std::int32_t reward_id = 0;
};
