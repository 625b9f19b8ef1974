// The depot: its content, extension, swapping and tidying.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/goods.h"

struct m_depot_info_tos {
  static constexpr MessageKey messageKey{30, 3840};
  std::int32_t npc_id = 0;
  std::uint8_t depot_id = 0;
};

struct m_depot_info_toc {
  static constexpr MessageKey messageKey{30, 3840};
  std::uint8_t depot_id = 0;
  std::int32_t err_code = 0, depot_num = 0;
  std::string reason;
  std::vector<p_goods> goods_lst;
};

struct m_depot_extend_tos {
  static constexpr MessageKey messageKey{30, 3841};
  std::int32_t new_row = 0;
};

struct m_depot_extend_toc {
  static constexpr MessageKey messageKey{30, 3841};
  std::int32_t err_code = 0, depot_num = 0;
  std::string reason;
};

struct m_depot_swap_tos {
  static constexpr MessageKey messageKey{30, 3842};
  std::int32_t goodsid = 0, fbagid = 0, tbagid = 0, position = 0;
};

struct m_depot_swap_toc {
  static constexpr MessageKey messageKey{30, 3842};
  std::int32_t err_code = 0;
  std::string reason;
  p_goods goods1, goods2;
};

struct m_depot_tidy_tos {
  static constexpr MessageKey messageKey{30, 3843};
};

struct m_depot_tidy_toc {
  static constexpr MessageKey messageKey{30, 3843};
  std::int32_t err_code = 0;
  std::vector<p_goods> goods_list;
};

struct m_depot_goods_update_toc {
  static constexpr MessageKey messageKey{30, 3844};
  std::uint8_t depot_id = 0;
  std::vector<std::int32_t> del_goods_list;
  std::vector<p_goods> add_goods_list;
};
