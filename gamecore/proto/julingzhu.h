// The spirit-gathering bead.
#pragma once
#include "gamecore/proto/codec.h"

// The sole type here with key 17536 (137 * 128); the fetch types share 17537.
struct m_julingzhu_notice_toc {
  static constexpr MessageKey messageKey{137, 17536};
  std::int32_t item_type_id = 0, item_num = 0;
  std::int16_t remain_vip_fetch_num = 0;
};

struct m_julingzhu_fetch_tos {
  static constexpr MessageKey messageKey{137, 17537};
  std::int32_t item_type_id = 0, fetch_type = 0;
};

// Repeats remain_vip_fetch_num from the notice at the same width, so either message can refresh a
// stored count.
struct m_julingzhu_fetch_toc {
  static constexpr MessageKey messageKey{137, 17537};
  std::int16_t remain_vip_fetch_num = 0;
};
