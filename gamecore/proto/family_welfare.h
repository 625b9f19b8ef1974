// The family's welfare gift and buff.
#pragma once
#include "gamecore/proto/codec.h"

struct m_family_welfare_gift_tos {
  static constexpr MessageKey messageKey{49, 6272};
};

// Empty like its _tos struct and with the same key, so the type is all that tells the two apart;
// 49 * 128 = 6272.
struct m_family_welfare_gift_toc {
  static constexpr MessageKey messageKey{49, 6272};
};

struct m_family_welfare_buff_tos {
  static constexpr MessageKey messageKey{49, 6273};
};

struct m_family_welfare_buff_toc {
  static constexpr MessageKey messageKey{49, 6273};
};
