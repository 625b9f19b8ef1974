// The treasure room of the cross-server island.
#pragma once
#include "gamecore/proto/codec.h"

// Both this and its reply have empty bodies, so neither names a box.
struct m_cross_box_room_start_dig_tos {
  static constexpr MessageKey messageKey{169, 21632};
};

struct m_cross_box_room_start_dig_toc {
  static constexpr MessageKey messageKey{169, 21632};
};

struct m_cross_box_room_box_info_tos {
  static constexpr MessageKey messageKey{169, 21633};
  std::int32_t box_id = 0;
};

// The body is 17 bytes, one for the status and four numbers of 4; box_id tells which box is meant.
struct m_cross_box_room_box_info_toc {
  static constexpr MessageKey messageKey{169, 21633};
  std::uint8_t box_status = 0;
  std::int32_t box_id = 0, open_times = 0, item_id = 0, item_num = 0;
};

// No struct here answers under this key.
struct m_cross_box_room_open_tos {
  static constexpr MessageKey messageKey{169, 21634};
  std::int32_t box_id = 0;
};

struct m_cross_box_room_fetch_tos {
  static constexpr MessageKey messageKey{169, 21635};
  std::int32_t box_id = 0, multiple = 0;
};

// Neither the box nor the multiple comes back, so a caller must keep them from the request.
struct m_cross_box_room_fetch_toc {
  static constexpr MessageKey messageKey{169, 21635};
};
