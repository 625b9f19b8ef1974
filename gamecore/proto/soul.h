// Refining the soul.
#pragma once
#include "gamecore/proto/codec.h"

// With no fields the body is empty, and the key alone carries the request.
struct m_soul_info_tos {
  static constexpr MessageKey messageKey{165, 21120};
};

struct m_soul_info_toc {
  static constexpr MessageKey messageKey{165, 21120};
  std::int32_t soul_level = 0;
};

struct m_soul_level_up_tos {
  static constexpr MessageKey messageKey{165, 21121};
};

// Has the same shape as m_soul_info_toc; only the key tells a new level from an answer to the info
// request.
struct m_soul_level_up_toc {
  static constexpr MessageKey messageKey{165, 21121};
  std::int32_t soul_level = 0;
};

struct m_soul_exchange_tos {
  static constexpr MessageKey messageKey{165, 21122};
};

struct m_soul_exchange_toc {
  static constexpr MessageKey messageKey{165, 21122};
};
