// The quiz.
#pragma once
#include "gamecore/proto/codec.h"

// One row of ranks in m_answer_info_toc. Its rank has 8 bits and its score 16, narrower than the
// 32 bits of my_rank and my_score.
struct p_answer_rank {
  std::uint8_t rank = 0;
  std::int16_t score = 0;
  std::string role_name;
};

struct m_answer_info_toc {
  static constexpr MessageKey messageKey{91, 11648};
  std::int32_t my_score = 0, my_rank = 0, left_time = 0;
  std::vector<p_answer_rank> ranks;
};

// Names its question by npc_id and question_id, the same two fields that m_answer_question_toc
// carries.
struct m_answer_submit_tos {
  static constexpr MessageKey messageKey{91, 11649};
  std::int32_t npc_id = 0, question_id = 0, answer = 0;
};

// Brings back the result without the ids of the question it belongs to.
struct m_answer_submit_toc {
  static constexpr MessageKey messageKey{91, 11649};
  std::int32_t result = 0;
};

struct m_answer_ready_notify_toc {
  static constexpr MessageKey messageKey{91, 11650};
  std::int32_t left_seconds = 0;
};

struct m_answer_question_toc {
  static constexpr MessageKey messageKey{91, 11651};
  std::int32_t npc_id = 0, question_id = 0;
};
