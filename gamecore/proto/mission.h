// Missions: the list and its changes, doing, cancelling, automatic missions and delegation.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/goods.h"

// Keeps id and mission_id apart; m_mission_do_auto_tos and m_mission_cancel_auto_tos have one
// field, id, so check which of the two a caller passes.
struct p_mission_auto {
  std::int32_t id = 0, mission_id = 0;
  std::uint8_t loop_times = 0;
  std::int32_t total_time = 0;
  std::uint8_t status = 0;
  std::int32_t start_time = 0, need_gold = 0;
  std::string name;
};

// Pairs the current count with the needed one, so progress can be shown without consulting other
// data.
struct p_mission_listener {
  std::int32_t type = 0, value = 0, need_num = 0, current_num = 0;
  std::vector<std::int32_t> int_list;
};

struct p_mission_info {
  // The statuses are 32 bits wide here but single bytes in m_mission_do_toc; a status above 255
  // would not survive that reply.
  std::int32_t id = 0, model = 0, type = 0, current_status = 0, pre_status = 0, max_times = 0, succ_times = 0,
               buy_times = 0, accept_level = 0;
  std::vector<std::int32_t> daily_mission_args, int_list_1, int_list_2;
  std::vector<p_mission_listener> listener_list;
};

// 25 * 128 = 3200, index 0 of the group, which ends with 3213 at index 13. mission_id selects the
// mission and listener replaces one of its entries, leaving the rest of the record alone.
struct m_mission_listener_toc {
  static constexpr MessageKey messageKey{25, 3200};
  std::int32_t code = 0, mission_id = 0;
  std::vector<std::int32_t> code_data;
  p_mission_listener listener;
};

struct m_mission_list_tos {
  static constexpr MessageKey messageKey{25, 3201};
};

// The complete list, unlike m_mission_update_toc, so a receiver replaces what it holds.
struct m_mission_list_toc {
  static constexpr MessageKey messageKey{25, 3201};
  std::int32_t code = 0;
  // Extra numbers that go with code; an empty vector is the default, so check the size before
  // reading an element.
  std::vector<std::int32_t> code_data;
  std::vector<p_mission_info> list;
};

struct m_mission_vs_tos {
  static constexpr MessageKey messageKey{25, 3202};
};

struct m_mission_vs_toc {
  static constexpr MessageKey messageKey{25, 3202};
  std::int32_t version = 0;
};

struct m_mission_do_tos {
  static constexpr MessageKey messageKey{25, 3203};
  std::int32_t id = 0;
  std::uint8_t option = 0;
};

// Repeats id and option from the request, so the answer can be matched to the step taken.
struct m_mission_do_toc {
  static constexpr MessageKey messageKey{25, 3203};
  std::int32_t id = 0;
  // Both the new and the previous status are sent, so a receiver can see the transition without
  // having kept the old value.
  std::uint8_t current_status = 0, pre_status = 0;
  std::int32_t code = 0, star_num = 0;
  std::uint8_t option = 0;
  // Defaults to 0, so a receiver cannot tell an unset next_id from an explicit 0.
  std::int32_t next_id = 0;
  std::vector<std::int32_t> code_data;
};

struct m_mission_cancel_tos {
  static constexpr MessageKey messageKey{25, 3204};
  std::int32_t id = 0;
};

struct m_mission_cancel_toc {
  static constexpr MessageKey messageKey{25, 3204};
  std::int32_t id = 0;
  // Besides the mission's status this gives the model status before and after, which
  // m_mission_do_toc does not carry under these names.
  std::uint8_t current_status = 0, current_model_status = 0, pre_model_status = 0;
  std::int32_t code = 0;
  std::vector<std::int32_t> code_data;
};

// A change to a list already held: ids to drop and whole records to insert or replace. Missions in
// neither list stay as they are.
struct m_mission_update_toc {
  static constexpr MessageKey messageKey{25, 3205};
  std::vector<std::int32_t> del_mission_list;
  std::vector<p_mission_info> update_mission_list;
};

struct m_mission_list_auto_tos {
  static constexpr MessageKey messageKey{25, 3206};
};

// Uses p_mission_auto, not p_mission_info, so automatic missions need a list of their own.
struct m_mission_list_auto_toc {
  static constexpr MessageKey messageKey{25, 3206};
  std::vector<p_mission_auto> list;
};

struct m_mission_do_auto_tos {
  static constexpr MessageKey messageKey{25, 3207};
  std::int32_t id = 0;
};

struct m_mission_do_auto_toc {
  static constexpr MessageKey messageKey{25, 3207};
  std::int32_t id = 0, code = 0;
  std::vector<std::int32_t> code_data;
  // Held by value and therefore present on failure too; read code before storing it.
  p_mission_auto auto_info;
};

struct m_mission_cancel_auto_tos {
  static constexpr MessageKey messageKey{25, 3208};
  std::int32_t id = 0;
};

// Returns no p_mission_auto, unlike the do reply, so a receiver has to update its stored entry
// from id itself.
struct m_mission_cancel_auto_toc {
  static constexpr MessageKey messageKey{25, 3208};
  std::int32_t id = 0, code = 0;
  std::vector<std::int32_t> code_data;
};

struct m_mission_touch_set_tos {
  static constexpr MessageKey messageKey{25, 3209};
  std::int32_t set_id = 0;
};

// Keyed by set_id, not by a mission id, so it must not be used to look up an entry of the mission
// list.
struct m_mission_touch_set_toc {
  static constexpr MessageKey messageKey{25, 3209};
  std::int32_t set_id = 0, code = 0;
  std::vector<std::int32_t> code_data;
};

struct m_mission_show_prop_tos {
  static constexpr MessageKey messageKey{25, 3210};
  std::int32_t id = 0, prop_id = 0;
};

// Repeats the mission id but not prop_id; the item itself comes in goods, which is a default
// record if none was set.
struct m_mission_show_prop_toc {
  static constexpr MessageKey messageKey{25, 3210};
  std::int32_t id = 0, code = 0;
  std::vector<std::int32_t> code_data;
  p_goods goods;
};

struct m_mission_star_tos {
  static constexpr MessageKey messageKey{25, 3211};
  std::int32_t id = 0;
};

// Has no code member, so a refusal cannot be reported by this reply; star gives the resulting
// number.
struct m_mission_star_toc {
  static constexpr MessageKey messageKey{25, 3211};
  std::int32_t id = 0, star = 0;
};

struct m_mission_buy_tos {
  static constexpr MessageKey messageKey{25, 3212};
  std::int32_t id = 0, cnt = 0;
};

// Returns neither cnt nor a code, so the new buy_times has to be learned from a mission record.
struct m_mission_buy_toc {
  static constexpr MessageKey messageKey{25, 3212};
  std::int32_t id = 0;
};

// The last key of the group, 3213, used by this type alone. type is one byte, whereas type in
// p_mission_info has 32 bits.
struct m_mission_delegate_toc {
  static constexpr MessageKey messageKey{25, 3213};
  std::uint8_t type = 0;
  std::int32_t id = 0;
};
