// The temple of bosses and tokens.
#pragma once
#include "gamecore/proto/codec.h"

// Defines a transfer without fields, three `_toc` messages about times and bosses, and one
// exchange of tokens. That exchange alone has both directions, under key 19460; the others have
// one type for each key.
struct m_activity_jialan_transfer_tos {
  static constexpr MessageKey messageKey{152, 19456};
};

struct m_activity_jialan_end_time_toc {
  static constexpr MessageKey messageKey{152, 19457};
  std::int32_t end_time = 0;
};

struct m_activity_jialan_refresh_boss_time_toc {
  static constexpr MessageKey messageKey{152, 19458};
  std::int32_t refresh_boss_time = 0;
};

struct m_activity_jialan_boss_info_toc {
  static constexpr MessageKey messageKey{152, 19459};
  std::vector<std::int32_t> boss_list;
};

struct m_activity_jialan_rewark_tos {
  static constexpr MessageKey messageKey{152, 19460};
  std::int32_t token_num = 0;
  // A uint8, so a multiple above 255 can't be expressed.
  std::uint8_t multiple = 0;
};

struct m_activity_jialan_rewark_toc {
  static constexpr MessageKey messageKey{152, 19460};
  std::int32_t lingli = 0;
};
