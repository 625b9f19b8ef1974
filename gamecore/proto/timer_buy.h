// Timed offers.
#pragma once
#include "gamecore/proto/codec.h"

struct m_timer_buy_info_toc {
  static constexpr MessageKey messageKey{109, 13952};
  // Any nonzero byte is read as true; the whole body takes 9 bytes.
  bool is_direct_show = false;
  std::int32_t show_id = 0, over_time = 0;
};

// Carries no fields, so its key is all it says.
struct m_timer_buy_fetch_tos {
  static constexpr MessageKey messageKey{109, 13953};
};
