// Shops: offers, buying, selling and buying back.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/goods.h"

struct m_shop_items_tos {
  static constexpr MessageKey messageKey{18, 2304};
  std::int32_t shop_id = 0;
};

struct m_shop_items_toc {
  static constexpr MessageKey messageKey{18, 2304};
  std::int32_t err_code = 0, shop_id = 0;
  std::string reason;
  // The lists that follow describe the offers column by column, and nothing but the index links
  // them: entry 2 of amount_list belongs to entry 2 of sale_list. The type does not enforce equal
  // lengths, so check them before indexing.
  std::vector<std::int32_t> sale_list;
  std::vector<std::int16_t> amount_list;
  std::vector<std::int32_t> time_list;
  std::vector<std::int16_t> today_bought_list, total_bought_list;
};

struct m_shop_buy_tos {
  static constexpr MessageKey messageKey{18, 2305};
  std::int32_t shop_id = 0, buy_itemid = 0;
  std::int16_t buy_num = 0;
  bool is_auto_use = false;
};

struct m_shop_buy_toc {
  static constexpr MessageKey messageKey{18, 2305};
  // The trailing underscore in typeid_ is needed because typeid is a C++ keyword and cannot name a
  // field.
  std::int32_t err_code = 0, buy_itemid = 0, typeid_ = 0;
  std::int16_t buy_num = 0;
  std::int32_t shop_id = 0;
  std::string reason;
};

// Takes a list, so several goods can be sold with one message; the reply gives a single silver
// amount for all of them.
struct m_shop_sale_tos {
  static constexpr MessageKey messageKey{18, 2306};
  std::vector<std::int32_t> goods_ids;
};

struct m_shop_sale_toc {
  static constexpr MessageKey messageKey{18, 2306};
  std::int32_t err_code = 0, get_silver = 0;
  std::string reason;
  // Full p_goods records and not just ids, so the sold goods can still be shown once they have
  // left the bag.
  std::vector<p_goods> sale_goods;
};

// Buys back one item at a time, unlike the sale request, which takes a list.
struct m_shop_repo_tos {
  static constexpr MessageKey messageKey{18, 2307};
  std::int32_t goods_id = 0;
};

struct m_shop_repo_toc {
  static constexpr MessageKey messageKey{18, 2307};
  std::int32_t err_code = 0;
  std::string reason;
};

struct m_shop_list_tos {
  static constexpr MessageKey messageKey{18, 2308};
};

struct m_shop_list_toc {
  static constexpr MessageKey messageKey{18, 2308};
  std::int32_t err_code = 0;
  std::string reason;
  std::vector<std::int32_t> shop_list;
};

struct m_shop_hook_shop_tos {
  static constexpr MessageKey messageKey{18, 2309};
  std::uint8_t op_type = 0;
  std::int32_t shop_id = 0, id = 0;
  std::int16_t num = 0, level = 0;
};

// buy_id_array and buy_num_array belong together by index. The amounts here are bytes while num in
// the request has 16 bits, so one entry can show at most 255.
struct m_shop_hook_shop_toc {
  static constexpr MessageKey messageKey{18, 2309};
  std::uint8_t op_type = 0;
  std::int32_t err_code = 0, shop_id = 0, group = 0;
  std::string reason;
  std::vector<std::int32_t> buy_id_array;
  std::vector<std::uint8_t> buy_num_array;
};

struct m_shop_hook_shop_info_tos {
  static constexpr MessageKey messageKey{18, 2310};
  std::int32_t level = 0, shop_id = 0;
};

struct m_shop_enter_tos {
  static constexpr MessageKey messageKey{18, 2311};
  // Only 16 bits wide, while shop_id elsewhere in this header has 32: an id above 32767 fits there
  // but not here.
  std::int16_t shopid = 0;
};

struct m_shop_quit_tos {
  static constexpr MessageKey messageKey{18, 2312};
  std::int16_t shopid = 0;
};

struct m_shop_auto_buy_tos {
  static constexpr MessageKey messageKey{18, 2313};
  std::int32_t shop_id = 0;
};

struct m_shop_auto_buy_toc {
  static constexpr MessageKey messageKey{18, 2313};
  std::int32_t err_code = 0, shop_id = 0;
  std::string reason;
};

struct m_shop_temp_tos {
  static constexpr MessageKey messageKey{18, 2314};
};

// shops and times are two lists joined only by position, so a shop added to or removed from one
// must be matched in the other.
struct m_shop_temp_toc {
  static constexpr MessageKey messageKey{18, 2314};
  std::vector<std::int32_t> shops, times;
};

struct m_shop_temp_shenmi_tos {
  static constexpr MessageKey messageKey{18, 2315};
  std::int32_t type = 0;
};

struct m_shop_temp_shenmi_toc {
  static constexpr MessageKey messageKey{18, 2315};
  std::int32_t countdown = 0;
};

// Shaped like m_shop_temp_shenmi_tos but sent under key 2316 and not 2315, so the two countdowns
// have to be requested and stored separately.
struct m_shop_jieri_shenmi_tos {
  static constexpr MessageKey messageKey{18, 2316};
  std::int32_t type = 0;
};

struct m_shop_jieri_shenmi_toc {
  static constexpr MessageKey messageKey{18, 2316};
  std::int32_t countdown = 0;
};
