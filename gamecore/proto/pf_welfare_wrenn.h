// Gifts of a publisher's platform.
#pragma once
#include "gamecore/proto/codec.h"

struct m_pf_welfare_wrenn_tos {
  static constexpr MessageKey messageKey{88, 11264};
  std::int32_t type = 0;
};

struct m_pf_welfare_wrenn_toc {
  static constexpr MessageKey messageKey{88, 11264};
  // The gift flags are int32 rather than bool, so values other than 0 and 1 can be represented.
  std::int32_t type = 0, has_daily_gift = 0, has_newer_gift = 0;
};
