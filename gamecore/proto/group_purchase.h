// Group purchases.
#pragma once
#include "gamecore/proto/codec.h"

// Builds its messages from three records that have no key of their own. p_group_purchase appears
// singly in the buy and sale-changed toc types and in two vectors in the info toc; the log records
// fill the log lists. The keys run from 12416 = 97 * 128 to 12423, and some have only a tos or
// only a toc.
struct p_group_purchase {
  std::int16_t sub_id = 0, saled_weight = 0;
};

struct p_group_purchase_buy_log {
  std::int32_t item = 0;
  std::int16_t num = 0, weight = 0;
  std::string role_name;
};

struct p_group_purchase_reward_log {
  std::int32_t item = 0;
  std::int16_t num = 0;
  std::string role_name;
};

struct m_group_purchase_buy_tos {
  static constexpr MessageKey messageKey{97, 12416};
  // This is 32 bits wide but 16 in p_group_purchase, so an id meant to match a record has to stay
  // within 32767.
  std::int32_t sub_id = 0;
  // A uint8_t caps one purchase at 255; a larger count would wrap on assignment, 256 becoming 0.
  std::uint8_t amount = 0;
};

struct m_group_purchase_buy_toc {
  static constexpr MessageKey messageKey{97, 12416};
  std::int32_t sub_id = 0;
  p_group_purchase data;
};

struct m_group_purchase_info_tos {
  static constexpr MessageKey messageKey{97, 12417};
};

struct m_group_purchase_info_toc {
  static constexpr MessageKey messageKey{97, 12417};
  std::int32_t id = 0;
  std::uint8_t status = 0;
  std::int32_t left_time = 0;
  std::vector<p_group_purchase> show_list, buy_list;
};

struct m_group_purchase_sale_changed_toc {
  static constexpr MessageKey messageKey{97, 12418};
  p_group_purchase data;
};

struct m_group_purchase_register_watch_tos {
  static constexpr MessageKey messageKey{97, 12419};
};

struct m_group_purchase_delete_watch_tos {
  static constexpr MessageKey messageKey{97, 12420};
};

struct m_group_purchase_buy_log_tos {
  static constexpr MessageKey messageKey{97, 12421};
  std::int32_t sub_id = 0;
};

struct m_group_purchase_buy_log_toc {
  static constexpr MessageKey messageKey{97, 12421};
  std::int32_t sub_id = 0;
  std::vector<p_group_purchase_buy_log> list;
};

struct m_group_purchase_add_buy_log_toc {
  static constexpr MessageKey messageKey{97, 12422};
  std::int32_t sub_id = 0;
  // The same record type as in the vector of m_group_purchase_buy_log_toc, so it can be added to a
  // list already received.
  p_group_purchase_buy_log data;
};

struct m_group_purchase_reward_log_tos {
  static constexpr MessageKey messageKey{97, 12423};
};

struct m_group_purchase_reward_log_toc {
  static constexpr MessageKey messageKey{97, 12423};
  std::vector<p_group_purchase_reward_log> list;
};
