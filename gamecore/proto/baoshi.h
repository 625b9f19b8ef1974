// Gems in equipment.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/goods.h"

// Names both the place and the gem: equip_id with pos, and baoshi_id.
struct m_baoshi_up_tos {
  static constexpr MessageKey messageKey{113, 14464};
  std::int32_t equip_id = 0;
  bool loaded = false;
  std::int32_t baoshi_id = 0, pos = 0;
};

// Returns the whole p_goods, so the receiver can replace its copy instead of working out the
// change.
struct m_baoshi_up_toc {
  static constexpr MessageKey messageKey{113, 14464};
  std::int32_t err_code = 0;
  p_goods equip;
};

// Needs no baoshi_id, since the piece of equipment and pos already point at the gem.
struct m_baoshi_down_tos {
  static constexpr MessageKey messageKey{113, 14465};
  std::int32_t equip_id = 0;
  bool loaded = false;
  std::int32_t pos = 0;
};

struct m_baoshi_down_toc {
  static constexpr MessageKey messageKey{113, 14465};
  std::int32_t err_code = 0;
  p_goods equip;
};

struct m_baoshi_recycle_tos {
  static constexpr MessageKey messageKey{113, 14466};
  std::vector<std::int32_t> id_list;
};

// A single err_code covers all the ids of the request; it does not say which id failed.
struct m_baoshi_recycle_toc {
  static constexpr MessageKey messageKey{113, 14466};
  std::int32_t err_code = 0;
};
