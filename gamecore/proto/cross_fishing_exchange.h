// Exchange of the fish caught on the cross-server island.
#pragma once
#include "gamecore/proto/codec.h"

struct m_cross_fishing_exchange_tos {
  static constexpr MessageKey messageKey{171, 21888};
};

struct m_cross_fishing_exchange_toc {
  static constexpr MessageKey messageKey{171, 21888};
};
