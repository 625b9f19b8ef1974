// The player market: putting up, taking down, buying and searching.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/goods.h"

// num, price and owner_id are doubles, which hold whole numbers exactly up to 2^53, far beyond
// int32.
struct p_stall_goods {
  std::int32_t id = 0, type = 0;
  double num = 0;
  std::int32_t currency = 0;
  double price = 0;
  std::int32_t expiration = 0;
  double owner_id = 0;
  std::string owner_name;
  p_goods detail;
};

// price is an int32 here but a double in p_stall_goods, so a value moved from there must fit
// 2,147,483,647 and loses any fraction.
struct p_stall_log {
  std::int32_t currency = 0, price = 0, buy_time = 0, buy_num = 0, goods_color = 0;
  std::int16_t ronglian = 0;
  bool is_suit = false;
  std::string buyer_name, buy_what;
};

struct m_stall_add_goods_tos {
  static constexpr MessageKey messageKey{28, 3584};
  double num = 0, price = 0;
  std::int32_t goods_id = 0;
};

// An empty answer names no goods, so whoever needs to know which request it belongs to must
// remember that itself.
struct m_stall_add_goods_toc {
  static constexpr MessageKey messageKey{28, 3584};
};

struct m_stall_del_goods_tos {
  static constexpr MessageKey messageKey{28, 3585};
  std::int32_t id = 0;
};

struct m_stall_del_goods_toc {
  static constexpr MessageKey messageKey{28, 3585};
};

// Names the goods by role_id and id together, while m_stall_del_goods_tos gives an id alone.
struct m_stall_buy_goods_tos {
  static constexpr MessageKey messageKey{28, 3586};
  double role_id = 0;
  std::int32_t id = 0;
};

struct m_stall_buy_goods_toc {
  static constexpr MessageKey messageKey{28, 3586};
};

struct m_stall_sale_info_tos {
  static constexpr MessageKey messageKey{28, 3587};
};

struct m_stall_sale_info_toc {
  static constexpr MessageKey messageKey{28, 3587};
  std::int32_t gold_income = 0, silver_income = 0;
  std::vector<p_stall_log> log_list;
};

struct m_stall_broadcast_tos {
  static constexpr MessageKey messageKey{28, 3588};
  std::int32_t id = 0;
};

struct m_stall_broadcast_toc {
  static constexpr MessageKey messageKey{28, 3588};
};

// The fields take 1 + 4 + 2 + 2 + 1 + 1 + 1 = 12 bytes. page is a byte and so ranges from 0 to
// 255.
struct m_stall_search_tos {
  static constexpr MessageKey messageKey{28, 3589};
  std::uint8_t search_type = 0;
  std::int32_t item_type = 0;
  std::int16_t category_filter = 0, grade_filter = 0;
  std::uint8_t page = 0, sort_type = 0;
  bool is_reverse = false;
};

// Carries cur_page with the goods, so a page can be placed without recalling the request.
struct m_stall_search_toc {
  static constexpr MessageKey messageKey{28, 3589};
  std::int16_t total_page = 0, cur_page = 0;
  std::vector<p_stall_goods> goods_list;
};

// Sends only id and price, without a num, and its price is an int32 where m_stall_add_goods_tos
// has a double.
struct m_stall_add_again_tos {
  static constexpr MessageKey messageKey{28, 3590};
  std::int32_t id = 0, price = 0;
};

struct m_stall_add_again_toc {
  static constexpr MessageKey messageKey{28, 3590};
};

struct m_stall_mystall_tos {
  static constexpr MessageKey messageKey{28, 3591};
};

// Lists the same record as m_stall_search_toc but without page numbers, so the list is not split
// by this message.
struct m_stall_mystall_toc {
  static constexpr MessageKey messageKey{28, 3591};
  std::vector<p_stall_goods> goods_list;
};
