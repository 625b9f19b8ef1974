// Fights against mirrors of players nearby.
#pragma once
#include "gamecore/proto/codec.h"

struct p_mirror_summary {
  // A double, exact for whole ids up to 2^53; the challenge messages use the same type, so an id
  // passes between them unchanged.
  double mirror_id = 0;
  std::int32_t level = 0, grade = 0, power = 0;
  std::uint8_t category = 0, sex = 0;
  std::string mirror_name;
};

struct p_pk_mirror_rank {
  std::int32_t rank = 0, score = 0;
  double role_id = 0;
  std::int32_t level = 0;
  // An int16 here but an int32 in p_mirror_summary, so copying a grade from there can narrow it.
  std::int16_t grade = 0;
  std::uint8_t category = 0;
  std::string role_name;
};

struct m_pk_mirror_info_tos {
  static constexpr MessageKey messageKey{181, 23168};
};

struct m_pk_mirror_info_toc {
  static constexpr MessageKey messageKey{181, 23168};
  std::int32_t score = 0, rank = 0;
  std::int16_t pk_value = 0;
  std::int32_t next_mirror_sec = 0;
  std::vector<p_mirror_summary> pk_mirrors;
};

struct m_pk_mirror_challenge_tos {
  static constexpr MessageKey messageKey{181, 23169};
  double mirror_id = 0;
};

// Repeats the mirror_id alone; the outcome of a fight has its own message, m_pk_mirror_result_toc.
struct m_pk_mirror_challenge_toc {
  static constexpr MessageKey messageKey{181, 23169};
  double mirror_id = 0;
};

struct m_pk_mirror_buy_pk_tos {
  static constexpr MessageKey messageKey{181, 23170};
};

struct m_pk_mirror_buy_pk_toc {
  static constexpr MessageKey messageKey{181, 23170};
  // The same int16 field as in m_pk_mirror_info_toc.
  std::int16_t pk_value = 0;
};

// Has no mirror_id, so the receiver must know from elsewhere which fight it concerns.
struct m_pk_mirror_result_toc {
  static constexpr MessageKey messageKey{181, 23171};
  bool is_succ = false;
};

struct m_pk_mirror_rank_tos {
  static constexpr MessageKey messageKey{181, 23172};
};

struct m_pk_mirror_rank_toc {
  // Last key of the group: 181 * 128 + 4 = 23172.
  static constexpr MessageKey messageKey{181, 23172};
  std::vector<p_pk_mirror_rank> rank_list;
};
