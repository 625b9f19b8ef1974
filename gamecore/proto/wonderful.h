// The carnival window: recharge, consumption and limited sales.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/reward.h"

// Requests (_tos) go to the server and answers (_toc) come back, and a request shares its
// messageKey with its answer, so the key alone does not tell the direction. The second number of a
// key is the first times 128 plus a running index: 126 * 128 = 16128 for the activity list, and
// 16135 is index 7. The info answers carry the p_ records in their list. The fetch and buy
// requests then name one entry by id or type_id, and their answers repeat that number beside an
// error code.
struct p_wonderful_activity_info {
  std::int32_t type = 0;
  bool is_open = false;
  std::int16_t open_day = 0;
  std::int32_t start_time = 0, end_time = 0;
  std::string desc;
};

struct p_wonderful_consume {
  std::int32_t id = 0, consume = 0;
  std::uint8_t state = 0;
  std::vector<p_k_v2> items;
};

struct p_wonderful_double_info {
  std::int32_t pay = 0;
  std::int16_t num = 0, use_num = 0;
};

// The same shape as p_wonderful_consume, with need_gold in the place of consume. The two stay
// separate types because their lists travel under different keys.
struct p_wonderful_recharge {
  std::int32_t id = 0, need_gold = 0;
  std::uint8_t state = 0;
  std::vector<p_k_v2> items;
};

struct p_wonderful_sell {
  std::int32_t type_id = 0, total_num = 0, buy_num = 0, price = 0;
  bool is_bind = false;
};

struct m_wonderful_activity_info_tos {
  static constexpr MessageKey messageKey{126, 16128};
};

struct m_wonderful_activity_info_toc {
  static constexpr MessageKey messageKey{126, 16128};
  std::vector<p_wonderful_activity_info> list;
};

struct m_wonderful_double_info_tos {
  static constexpr MessageKey messageKey{126, 16129};
};

struct m_wonderful_double_info_toc {
  static constexpr MessageKey messageKey{126, 16129};
  std::vector<p_wonderful_double_info> list;
};

struct m_wonderful_recharge_info_tos {
  static constexpr MessageKey messageKey{126, 16130};
};

struct m_wonderful_recharge_info_toc {
  static constexpr MessageKey messageKey{126, 16130};
  std::int32_t recharge_gold = 0;
  std::vector<p_wonderful_recharge> list;
};

// The id travels alone: neither the state nor the items of the entry are sent along.
struct m_wonderful_recharge_fetch_tos {
  static constexpr MessageKey messageKey{126, 16131};
  std::int32_t id = 0;
};

struct m_wonderful_recharge_fetch_toc {
  static constexpr MessageKey messageKey{126, 16131};
  std::int32_t error_code = 0, id = 0;
};

struct m_wonderful_consume_info_tos {
  static constexpr MessageKey messageKey{126, 16132};
};

struct m_wonderful_consume_info_toc {
  static constexpr MessageKey messageKey{126, 16132};
  std::int32_t consume_gold = 0;
  std::vector<p_wonderful_consume> list;
};

struct m_wonderful_consume_fetch_tos {
  static constexpr MessageKey messageKey{126, 16133};
  std::int32_t id = 0;
};

struct m_wonderful_consume_fetch_toc {
  static constexpr MessageKey messageKey{126, 16133};
  std::int32_t error_code = 0, id = 0;
};

struct m_wonderful_sell_info_tos {
  static constexpr MessageKey messageKey{126, 16134};
};

struct m_wonderful_sell_info_toc {
  static constexpr MessageKey messageKey{126, 16134};
  std::vector<p_wonderful_sell> list;
};

// num has 16 bits, so one request can ask for 32767 at most, although the counts in
// p_wonderful_sell have 32.
struct m_wonderful_sell_buy_tos {
  static constexpr MessageKey messageKey{126, 16135};
  std::int32_t type_id = 0;
  std::int16_t num = 0;
};

// The code is called err_code here but error_code in the two fetch answers, so shared handling
// cannot rely on one field name.
struct m_wonderful_sell_buy_toc {
  static constexpr MessageKey messageKey{126, 16135};
  std::int32_t err_code = 0, type_id = 0;
  std::int16_t num = 0;
};

// An answer without a request in this header. Its list holds bare numbers, not records.
struct m_wonderful_show_n_toc {
  static constexpr MessageKey messageKey{126, 16136};
  std::vector<std::int32_t> list;
};
