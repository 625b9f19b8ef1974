// The channel's recharge and service settings.
#pragma once
#include "gamecore/proto/codec.h"

// Pairs an empty tos with a toc full of settings under the same key, so the key alone does not
// tell them apart.
struct m_get_frechangeinfo_tos {
  static constexpr MessageKey messageKey{103, 13184};
};

struct m_get_frechangeinfo_toc {
  static constexpr MessageKey messageKey{103, 13184};
  std::int16_t issupport = 0;
  std::int32_t showcondition = 0;
  std::int16_t web_recharge_action = 0;
  std::string platform, qq, group_qq, vip_qq, url;
};
