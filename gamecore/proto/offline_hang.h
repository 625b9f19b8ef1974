// Training while offline.
#pragma once
#include "gamecore/proto/codec.h"

// A plain pair without a messageKey; it is sent inside the item_list of m_offline_hang_info_toc.
struct offline_reward {
  std::int32_t item_id = 0, item_num = 0;
};

struct m_offline_hang_info_tos {
  static constexpr MessageKey messageKey{114, 14592};
};

// The one message here with training state; the start, stop, go-home and use-item toc types hold
// at most a map_id.
struct m_offline_hang_info_toc {
  static constexpr MessageKey messageKey{114, 14592};
  std::uint8_t status = 0;
  std::int32_t buff_item_id = 0, buff_time = 0, exp = 0, neigong = 0, skill_id = 0, skill_exp = 0;
  std::vector<offline_reward> item_list;
};

struct m_offline_hang_start_tos {
  static constexpr MessageKey messageKey{114, 14593};
  std::int32_t map_id = 0;
};

// Repeats map_id, so the map can be read from this message without keeping the tos one.
struct m_offline_hang_start_toc {
  static constexpr MessageKey messageKey{114, 14593};
  std::int32_t map_id = 0;
};

struct m_offline_hang_stop_tos {
  static constexpr MessageKey messageKey{114, 14594};
};

struct m_offline_hang_stop_toc {
  static constexpr MessageKey messageKey{114, 14594};
};

struct m_offline_hang_go_home_tos {
  static constexpr MessageKey messageKey{114, 14595};
};

struct m_offline_hang_go_home_toc {
  static constexpr MessageKey messageKey{114, 14595};
};

// Names no item and no amount; the key, 114 * 128 + 4 = 14596, is all that sets it apart from the
// other empty tos types.
struct m_offline_hang_use_item_tos {
  static constexpr MessageKey messageKey{114, 14596};
};

struct m_offline_hang_use_item_toc {
  static constexpr MessageKey messageKey{114, 14596};
};
