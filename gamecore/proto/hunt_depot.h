// The depot of the treasure hunt.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/goods.h"

// Works through seven pairs, from 7680 = 60 * 128 to 7686. The info and tidy toc types bring a
// p_goods vector, swap brings two single records, and update brings a vector of numbers beside one
// of goods. Fetch and fetchall have bare toc types, so a change in the contents cannot be read
// from them.
struct m_hunt_depot_info_tos {
  static constexpr MessageKey messageKey{60, 7680};
  std::int32_t npc_id = 0;
};

struct m_hunt_depot_info_toc {
  static constexpr MessageKey messageKey{60, 7680};
  std::int32_t err_code = 0, depot_num = 0;
  std::string reason;
  std::vector<p_goods> goods_lst;
};

struct m_hunt_depot_swap_tos {
  static constexpr MessageKey messageKey{60, 7681};
  // All four are int32, wider than the uint8_t bag and int16_t position fields of
  // m_goods_swap_tos.
  std::int32_t goodsid = 0, fbagid = 0, tbagid = 0, position = 0;
};

struct m_hunt_depot_swap_toc {
  static constexpr MessageKey messageKey{60, 7681};
  std::int32_t err_code = 0;
  std::string reason;
  p_goods goods1, goods2;
};

struct m_hunt_depot_tidy_tos {
  static constexpr MessageKey messageKey{60, 7682};
};

struct m_hunt_depot_tidy_toc {
  static constexpr MessageKey messageKey{60, 7682};
  std::int32_t err_code = 0;
  std::vector<p_goods> goods_list;
};

struct m_hunt_depot_update_tos {
  static constexpr MessageKey messageKey{60, 7683};
};

struct m_hunt_depot_update_toc {
  static constexpr MessageKey messageKey{60, 7683};
  // Holds plain numbers, while goods carries whole records; either vector may be empty on its own.
  std::vector<std::int32_t> del_list;
  std::vector<p_goods> goods;
};

struct m_hunt_depot_fetch_tos {
  static constexpr MessageKey messageKey{60, 7684};
  // Singular in name but a vector, so one message can name several goods, or none.
  std::vector<std::int32_t> goodsid;
};

struct m_hunt_depot_fetch_toc {
  static constexpr MessageKey messageKey{60, 7684};
};

struct m_hunt_depot_use_tos {
  static constexpr MessageKey messageKey{60, 7685};
  std::int32_t use_type = 0;
};

struct m_hunt_depot_use_toc {
  static constexpr MessageKey messageKey{60, 7685};
  std::int32_t err_code = 0, add_exp = 0;
};

struct m_hunt_depot_fetchall_tos {
  static constexpr MessageKey messageKey{60, 7686};
};

struct m_hunt_depot_fetchall_toc {
  static constexpr MessageKey messageKey{60, 7686};
};
