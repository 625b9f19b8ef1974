// The family depot.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/goods.h"

struct p_fmldepot_rec {
  std::int32_t operation = 0, item_typeid = 0, timestamp = 0;
  std::string role_name;
};

struct m_fmldepot_info_tos {
  static constexpr MessageKey messageKey{45, 5760};
};

struct m_fmldepot_info_toc {
  static constexpr MessageKey messageKey{45, 5760};
  std::vector<p_goods> items;
};

struct m_fmldepot_putin_tos {
  static constexpr MessageKey messageKey{45, 5761};
  std::int32_t item_id = 0;
};

// The _tos struct names an item_id, but this one carries the whole p_goods, while takeout and
// destroy give an id: adding to a list needs the item, removing needs just its id.
struct m_fmldepot_putin_toc {
  static constexpr MessageKey messageKey{45, 5761};
  p_goods item;
};

struct m_fmldepot_takeout_tos {
  static constexpr MessageKey messageKey{45, 5762};
  std::int32_t item_id = 0;
};

struct m_fmldepot_takeout_toc {
  static constexpr MessageKey messageKey{45, 5762};
  std::int32_t item_id = 0;
  bool is_suit = false;
};

struct m_fmldepot_destroy_tos {
  static constexpr MessageKey messageKey{45, 5763};
  std::int32_t item_id = 0;
};

struct m_fmldepot_destroy_toc {
  static constexpr MessageKey messageKey{45, 5763};
  std::int32_t item_id = 0;
  bool is_suit = false;
  // A single record held by value in spite of the name, so one destroy message has exactly one
  // entry, with zeros and an empty role_name when unset.
  p_fmldepot_rec list;
};

struct m_fmldepot_compose_tos {
  static constexpr MessageKey messageKey{45, 5764};
  std::uint8_t type = 0;
};

struct m_fmldepot_compose_toc {
  static constexpr MessageKey messageKey{45, 5764};
  std::uint8_t type = 0;
  // Plain numbers for what goes and whole items for what comes, so one message can both shrink and
  // grow a list. Either vector may be empty.
  std::vector<std::int32_t> del_list;
  std::vector<p_goods> add_list;
};

struct m_fmldepot_setting_tos {
  static constexpr MessageKey messageKey{45, 5765};
  std::uint8_t grade = 0;
};

struct m_fmldepot_setting_toc {
  // 45 * 128 + 5 = 5765, the last pair of the group.
  static constexpr MessageKey messageKey{45, 5765};
  std::uint8_t grade = 0;
};
