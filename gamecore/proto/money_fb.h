// The silver instance.
#pragma once
#include "gamecore/proto/codec.h"

// Carries no data beyond its type. The key is shared with m_money_fb_start_toc, so the key alone
// cannot tell the two apart.
struct m_money_fb_start_tos {
  static constexpr MessageKey messageKey{38, 4864};
};

struct m_money_fb_start_toc {
  static constexpr MessageKey messageKey{38, 4864};
};

struct m_money_fb_end_toc {
  // The second key number is 128 times the first plus an index: 38 * 128 + 1 = 4865.
  static constexpr MessageKey messageKey{38, 4865};
  std::int32_t got_bind = 0, got_unbind = 0;
};

struct m_money_fb_info_toc {
  static constexpr MessageKey messageKey{38, 4866};
  std::int32_t got_bind = 0, got_unbind = 0, lost_bind = 0, lost_unbind = 0, lost_num = 0, wave_num = 0;
};

struct m_money_fb_get_tos {
  static constexpr MessageKey messageKey{38, 4867};
  std::int32_t type = 0;
};

struct m_money_fb_get_toc {
  static constexpr MessageKey messageKey{38, 4867};
  std::int32_t bind_silver = 0, unbind_silver = 0;
};
