// The festival window: activities, ranks, hints and the silver lottery.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/reward.h"

struct p_festival_consume_rank {
  double role_id = 0;
  // rank is stored, not implied by the place in the list, so sorting or filtering the records does
  // not lose it.
  std::int32_t rank = 0, gold = 0, consume_time = 0;
  std::string role_name;
};

struct p_festival_kingcity {
  std::uint8_t sort = 0, btn_status = 0;
  // fields::names returns this spelling as it stands, so a rename here changes that string too.
  std::string famliy_name;
};

struct m_festival_activity_list_tos {
  static constexpr MessageKey messageKey{155, 19840};
  std::uint8_t big_type = 0;
};

struct m_festival_activity_list_toc {
  static constexpr MessageKey messageKey{155, 19840};
  std::uint8_t big_type = 0;
  std::string festival_name, festival_icon;
  std::vector<p_festival> festival_list;
};

struct m_festival_activity_info_tos {
  static constexpr MessageKey messageKey{155, 19841};
  std::uint8_t big_type = 0;
  // 16 bits, as in the sub_type_list of the hints, so a hinted value fits here without narrowing.
  // It goes together with the big_type of that same message.
  std::int16_t sub_type = 0;
};

struct m_festival_activity_info_toc {
  static constexpr MessageKey messageKey{155, 19841};
  std::uint8_t big_type = 0;
  std::int16_t sub_type = 0;
  // ids and status are two vectors of their own: nothing in the type keeps their lengths equal, so
  // reading them by a shared index needs a check of both sizes.
  std::vector<std::int32_t> ids;
  std::vector<std::uint8_t> status;
  std::vector<p_festival_consume_rank> list;
};

struct m_festival_activity_fetch_tos {
  static constexpr MessageKey messageKey{155, 19842};
  std::uint8_t big_type = 0;
  std::int16_t sub_type = 0;
  std::int32_t id = 0;
};

struct m_festival_activity_hints_tos {
  static constexpr MessageKey messageKey{155, 19843};
};

struct m_festival_activity_hints_toc {
  static constexpr MessageKey messageKey{155, 19843};
  // One big_type covers the whole sub_type_list, so hints for two big types take two messages.
  std::uint8_t big_type = 0;
  std::vector<std::int16_t> sub_type_list;
};

struct m_festival_activity_kingcity_tos {
  static constexpr MessageKey messageKey{155, 19844};
};

struct m_festival_activity_kingcity_toc {
  static constexpr MessageKey messageKey{155, 19844};
  std::vector<p_festival_kingcity> kingcity_info;
};

struct m_festival_activity_kingcity_fetch_tos {
  static constexpr MessageKey messageKey{155, 19845};
  std::uint8_t sort = 0;
};

struct m_festival_activity_kingcity_fetch_toc {
  static constexpr MessageKey messageKey{155, 19845};
};

struct m_festival_activity_silver_lottery_info_tos {
  static constexpr MessageKey messageKey{155, 19846};
};

struct m_festival_activity_silver_lottery_info_toc {
  // 155 * 128 + 6 = 19846; the lotto pair ends the group one above it.
  static constexpr MessageKey messageKey{155, 19846};
  std::int32_t total_silver = 0;
  std::int16_t remain_times = 0, drawed_times = 0;
};

struct m_festival_activity_silver_lottery_lotto_tos {
  static constexpr MessageKey messageKey{155, 19847};
};

struct m_festival_activity_silver_lottery_lotto_toc {
  static constexpr MessageKey messageKey{155, 19847};
};
