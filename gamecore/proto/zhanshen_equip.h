// Equipment of the war-god companion.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/goods.h"

// The update has no request here and brings a list of goods, while loading and unloading are
// pairs. Keys count up from 176 * 128 = 22528.
struct m_zhanshen_equip_update_toc {
  static constexpr MessageKey messageKey{176, 22528};
  std::vector<p_goods> equips;
};

struct m_zhanshen_equip_load_tos {
  static constexpr MessageKey messageKey{176, 22529};
  std::int32_t equip_slot_num = 0, equipid = 0;
};

// Both goods are held by value, so the struct has two records even when one was left at its
// defaults.
struct m_zhanshen_equip_load_toc {
  static constexpr MessageKey messageKey{176, 22529};
  p_goods equip1, equip2;
};

struct m_zhanshen_equip_unload_tos {
  static constexpr MessageKey messageKey{176, 22530};
  std::int32_t equipid = 0;
  std::int16_t position = 0;
};

struct m_zhanshen_equip_unload_toc {
  static constexpr MessageKey messageKey{176, 22530};
  std::int16_t unload_position = 0;
  p_goods equip;
};
