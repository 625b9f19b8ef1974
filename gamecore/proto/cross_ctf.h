// The cross-server flag battle.
#pragma once
#include "gamecore/proto/codec.h"

// Takes 22 bytes and its two names: 8 + 2 + 8 and two lengths of 2.
struct p_ctf {
  double id = 0;
  std::int16_t rank = 0;
  double value = 0;
  std::string name, server_name;
};

struct m_cross_ctf_info_tos {
  static constexpr MessageKey messageKey{89, 11392};
};

struct m_cross_ctf_info_toc {
  static constexpr MessageKey messageKey{89, 11392};
  // All four travel as doubles, even the ranks, while a rank in the record has 16 bits.
  double role_rank = 0, role_score = 0, family_rank = 0, ctf_times = 0;
  std::int32_t start_time = 0, curr_turn = 0, max_turn = 0;
  std::string last_turn;
  // Each list has a count of its own; with both empty and no last_turn the body is 50 bytes.
  std::vector<p_ctf> role_rank_list, family_rank_list;
};

struct m_cross_ctf_reward_tos {
  static constexpr MessageKey messageKey{89, 11393};
};

struct m_cross_ctf_reward_toc {
  static constexpr MessageKey messageKey{89, 11393};
};

// Has no request of its key; the body is 12 bytes.
struct m_cross_ctf_turn_toc {
  static constexpr MessageKey messageKey{89, 11394};
  std::int32_t turn = 0, type = 0, time = 0;
};

struct m_cross_ctf_rank_tos {
  static constexpr MessageKey messageKey{89, 11395};
};

struct m_cross_ctf_rank_toc {
  static constexpr MessageKey messageKey{89, 11395};
  std::int32_t rank = 0, state = 0;
};

struct m_cross_ctf_rank_add_toc {
  static constexpr MessageKey messageKey{89, 11396};
  std::int32_t type = 0;
  // A single record without a count, so at least 22 bytes follow the type.
  p_ctf value;
};
