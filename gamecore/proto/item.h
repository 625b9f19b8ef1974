// Using, composing and tracing items, and extending the bag.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/goods.h"

// Shares its key with m_item_use_toc although the members differ, so the key alone does not tell
// which of the two layouts a payload has.
struct m_item_use_tos {
  // The second number is the first times 128 plus a running index: 21 * 128 = 2688 is index 0, and
  // this group runs up to 2695 at index 7. Keep that relation when adding a message.
  static constexpr MessageKey messageKey{21, 2688};
  std::int32_t itemid = 0, usenum = 0;
  std::vector<std::int32_t> effect_ids;
};

// Reads as a failure until filled in, because succ defaults to false; an empty reason is also just
// the default.
struct m_item_use_toc {
  static constexpr MessageKey messageKey{21, 2688};
  bool succ = false;
  std::int32_t itemid = 0, type_id = 0, used_num = 0, rest = 0, reason_code = 0;
  std::string reason;
};

struct m_item_trace_tos {
  static constexpr MessageKey messageKey{21, 2689};
  std::int32_t goods_id = 0;
  std::string target_name;
};

struct m_item_trace_toc {
  static constexpr MessageKey messageKey{21, 2689};
  bool succ = false;
  std::int32_t goods_id = 0, goods_num = 0, target_mapid = 0;
  // One byte each, so 0 to 255 fit. A larger value assigned here wraps modulo 256: 300 becomes 44.
  std::uint8_t target_tx = 0, target_ty = 0;
  std::string reason, target_name;
};

struct m_item_extend_bag_tos {
  static constexpr MessageKey messageKey{21, 2690};
  std::int16_t extend_num = 0;
};

// Has no succ flag, and a default object already holds err_code 0, so an unset reply cannot be
// told from one where 0 was set on purpose.
struct m_item_extend_bag_toc {
  static constexpr MessageKey messageKey{21, 2690};
  std::int32_t err_code = 0;
  std::uint8_t bagid = 0, rows = 0, columns = 0;
  std::int16_t grid_number = 0;
  std::string reason;
};

struct m_item_compose_tos {
  static constexpr MessageKey messageKey{21, 2691};
  std::int32_t compose_id = 0;
  std::int16_t number = 0;
  std::vector<std::int32_t> goods_id_list;
};

// err_code and succ are independent members with defaults 0 and false; setting one leaves the
// other as it was.
struct m_item_compose_toc {
  static constexpr MessageKey messageKey{21, 2691};
  std::int32_t err_code = 0;
  bool succ = false;
  std::string reason;
  // Held by value, so a p_goods exists even when nothing was composed; its presence says nothing
  // about the outcome.
  p_goods compos_item;
};

struct m_item_use_box_tos {
  static constexpr MessageKey messageKey{21, 2692};
  std::int32_t goods_id = 0;
  std::uint8_t index = 0;
};

// Carries nothing but its key, so its arrival is all it reports.
struct m_item_use_box_toc {
  static constexpr MessageKey messageKey{21, 2692};
};

struct m_item_use_box_pos_tos {
  static constexpr MessageKey messageKey{21, 2693};
  std::int32_t type_id = 0;
};

struct m_item_use_box_pos_toc {
  static constexpr MessageKey messageKey{21, 2693};
  std::uint8_t pos = 0;
};

struct m_item_use_limit_info_tos {
  static constexpr MessageKey messageKey{21, 2694};
  std::int32_t type_id = 0;
};

struct m_item_use_limit_info_toc {
  static constexpr MessageKey messageKey{21, 2694};
  std::int32_t cur_use_count = 0, max_use_count = 0;
};

struct m_item_effect_toc {
  static constexpr MessageKey messageKey{21, 2695};
  // The trailing underscore is needed because typeid is a C++ keyword.
  std::int32_t type = 0, sub_type = 0, typeid_ = 0, change_way = 0;
  std::vector<std::int32_t> effects;
};
