// The mining map.
#pragma once
#include "gamecore/proto/codec.h"

struct m_mining_fb_info_tos {
  static constexpr MessageKey messageKey{140, 17920};
};

struct m_mining_fb_info_toc {
  static constexpr MessageKey messageKey{140, 17920};
  std::int32_t working_time = 0;
};

// Neither sale type carries data: the request names no goods and the reply gives no result code.
struct m_mining_fb_sale_tos {
  static constexpr MessageKey messageKey{140, 17921};
};

struct m_mining_fb_sale_toc {
  static constexpr MessageKey messageKey{140, 17921};
};
