// Recharge and level competitions.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/reward.h"

// An entry takes 20 bytes and its name: 8 + 2 + 4 + 4 and a two-byte length.
struct p_competition_rank_item {
  double role_id = 0;
  std::int16_t rank = 0;
  std::int32_t time = 0, value = 0;
  std::string role_name;
};

struct m_competition_pay_info_tos {
  static constexpr MessageKey messageKey{118, 15104};
  std::int32_t type = 0;
};

// The type comes back from the request, so answers for different types can be told apart.
struct m_competition_pay_info_toc {
  static constexpr MessageKey messageKey{118, 15104};
  std::int32_t type = 0, end_time = 0, gold = 0;
  std::vector<p_k_v> list;
};

struct m_competition_pay_get_reward_tos {
  static constexpr MessageKey messageKey{118, 15105};
  std::int32_t type = 0, id = 0;
};

// Both type and id come back beside the error code, which ties the result to one reward without a
// stored request.
struct m_competition_pay_get_reward_toc {
  static constexpr MessageKey messageKey{118, 15105};
  std::int32_t err_code = 0, type = 0, id = 0;
};

struct m_competition_rank_info_tos {
  static constexpr MessageKey messageKey{118, 15106};
  std::int32_t type = 0;
};

// Two entries with names of 5 bytes make a body of 60: 8 for the numbers, 2 for the count and 25
// for each entry.
struct m_competition_rank_info_toc {
  static constexpr MessageKey messageKey{118, 15106};
  std::int32_t type = 0, end_time = 0;
  std::vector<p_competition_rank_item> list;
};

// Unlike the other information requests here it has no type, so its body is empty.
struct m_competition_suit_info_tos {
  static constexpr MessageKey messageKey{118, 15107};
};

struct m_competition_suit_info_toc {
  static constexpr MessageKey messageKey{118, 15107};
  std::int32_t status = 0;
};

struct m_competition_level_info_tos {
  static constexpr MessageKey messageKey{118, 15108};
  std::int32_t type = 0;
};

// Differs from the pay reply in its third number, level in place of gold; both are 14 bytes with
// an empty list.
struct m_competition_level_info_toc {
  static constexpr MessageKey messageKey{118, 15108};
  std::int32_t type = 0, end_time = 0, level = 0;
  std::vector<p_k_v> list;
};

struct m_competition_level_get_reward_tos {
  static constexpr MessageKey messageKey{118, 15109};
  std::int32_t type = 0, id = 0;
};

// Has the layout of the pay reward's answer, so only the key tells the two bodies apart.
struct m_competition_level_get_reward_toc {
  static constexpr MessageKey messageKey{118, 15109};
  std::int32_t err_code = 0, type = 0, id = 0;
};
