// Equipment worn by each hero, its exchange and recycling.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/goods.h"
#include "gamecore/proto/records/map.h"

struct m_equip_load_tos {
  static constexpr MessageKey messageKey{20, 2560};
  std::uint8_t hero_seq = 0;
  std::int32_t equip_slot_num = 0, equipid = 0;
};

struct m_equip_load_toc {
  static constexpr MessageKey messageKey{20, 2560};
  std::uint8_t hero_seq = 0;
  bool succ = false;
  std::string reason;
  p_goods equip1, equip2;
};

struct m_equip_unload_tos {
  static constexpr MessageKey messageKey{20, 2561};
  std::uint8_t hero_seq = 0;
  std::int32_t equipid = 0;
  std::uint8_t bagid = 0;
  std::int16_t position = 0;
};

struct m_equip_unload_toc {
  static constexpr MessageKey messageKey{20, 2561};
  std::uint8_t hero_seq = 0;
  bool succ = false;
  std::string reason;
  p_goods equip;
};

struct m_equip_swap_tos {
  static constexpr MessageKey messageKey{20, 2562};
  std::uint8_t hero_seq = 0;
  std::int16_t equipid1 = 0, position2 = 0;
};

struct m_equip_swap_toc {
  static constexpr MessageKey messageKey{20, 2562};
  std::uint8_t hero_seq = 0;
  bool succ = false;
  std::string reason;
  p_goods equip1, equip2;
};

struct m_equip_update_toc {
  static constexpr MessageKey messageKey{20, 2563};
  std::uint8_t hero_seq = 0;
  std::vector<p_goods> equips;
};

struct m_equip_recycle_do_tos {
  static constexpr MessageKey messageKey{20, 2564};
  bool is_force = false, is_auto = false;
  std::vector<std::int32_t> equipids;
};

struct m_equip_recycle_do_toc {
  static constexpr MessageKey messageKey{20, 2564};
  bool is_full = false;
  std::int32_t vip_rate = 0;
  bool is_auto = false;
  std::vector<std::int32_t> equip_list;
  std::vector<std::int16_t> pos_list;
};

struct m_equip_exchange_tos {
  static constexpr MessageKey messageKey{20, 2565};
  std::int32_t item_id = 0;
};

struct m_equip_exchange_toc {
  static constexpr MessageKey messageKey{20, 2565};
};

struct m_equip_del_toc {
  static constexpr MessageKey messageKey{20, 2566};
  std::uint8_t hero_seq = 0;
  std::vector<std::int32_t> slot_nums;
  p_goods new_equip;
  p_skin new_skin;
};
