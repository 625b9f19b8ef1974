// Events of the first minutes of play.
#pragma once
#include "gamecore/proto/codec.h"

// Empty apart from the key, so its arrival is the whole message. The toc type has the same key,
// 106 * 128 = 13568.
struct m_newbie_pick_all_tos {
  static constexpr MessageKey messageKey{106, 13568};
};

struct m_newbie_pick_all_toc {
  static constexpr MessageKey messageKey{106, 13568};
};

struct m_newbie_king_appear_tos {
  static constexpr MessageKey messageKey{106, 13569};
};

struct m_newbie_king_appear_toc {
  static constexpr MessageKey messageKey{106, 13569};
};
