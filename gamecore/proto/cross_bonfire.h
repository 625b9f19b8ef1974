// The bonfire of the cross-server island.
#pragma once
#include "gamecore/proto/codec.h"

struct m_cross_bonfire_fetch_item_tos {
  static constexpr MessageKey messageKey{170, 21760};
};

// Its body is empty, so it cannot tell which item was fetched or how many times remain.
struct m_cross_bonfire_fetch_item_toc {
  static constexpr MessageKey messageKey{170, 21760};
};

// The remaining times come under this separate key, not in the fetch reply.
struct m_cross_bonfire_fetch_times_toc {
  static constexpr MessageKey messageKey{170, 21761};
  std::int32_t remain_times = 0;
};

// One byte, as wide as the item_type of the use request.
struct m_cross_bonfire_can_fetch_toc {
  static constexpr MessageKey messageKey{170, 21762};
  std::uint8_t item_type = 0;
};

struct m_cross_bonfire_exp_toc {
  static constexpr MessageKey messageKey{170, 21763};
  std::int32_t get_exp = 0;
};

struct m_cross_bonfire_use_item_tos {
  static constexpr MessageKey messageKey{170, 21764};
  std::uint8_t item_type = 0, fetch_type = 0;
};

// Repeats the item_type but leaves out fetch_type.
struct m_cross_bonfire_use_item_toc {
  static constexpr MessageKey messageKey{170, 21764};
  std::uint8_t item_type = 0;
};
