// The family gathering.
#pragma once
#include "gamecore/proto/codec.h"

struct p_fml_collect {
  double role_id = 0;
  std::int16_t rank = 0;
  std::int32_t score = 0;
  std::int16_t total_kill_times = 0;
  std::uint8_t kill_times = 0;
  std::string role_name;
};

// Not interchangeable with p_fml_collect, as the widths differ: rank is 8 bits here and ends at
// 255, against 32767 there, and role_score has 16 bits beside a 32-bit score.
struct p_fml_collect2 {
  double family_id = 0;
  std::uint8_t rank = 0;
  std::int32_t score = 0;
  double role_id = 0;
  std::int16_t role_score = 0;
  std::string family_name, role_name;
};

struct m_family_collect_score_toc {
  static constexpr MessageKey messageKey{154, 19712};
  // One record held by value, so it is there even when unset, with zeros and an empty role_name.
  p_fml_collect score_info;
};

struct m_family_collect_rank_toc {
  static constexpr MessageKey messageKey{154, 19713};
  std::vector<p_fml_collect> top_ranks;
};

struct m_family_collect_end_toc {
  static constexpr MessageKey messageKey{154, 19714};
  std::vector<p_fml_collect2> family_ranks;
};
