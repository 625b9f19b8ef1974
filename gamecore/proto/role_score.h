// Scores of the player by type.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/reward.h"

struct m_role_score_query_tos {
  static constexpr MessageKey messageKey{65, 8320};
  std::uint8_t type = 0;
};

// Repeats type, so replies to several queries can be told apart.
struct m_role_score_query_toc {
  static constexpr MessageKey messageKey{65, 8320};
  std::uint8_t type = 0;
  std::int32_t score = 0;
};

// Adds change_way to the fields of the query reply and has its own key, 8321, so it can arrive
// without a query.
struct m_role_score_change_toc {
  static constexpr MessageKey messageKey{65, 8321};
  std::uint8_t type = 0;
  std::int32_t score = 0, change_way = 0;
};

struct m_role_score_list_toc {
  static constexpr MessageKey messageKey{65, 8322};
  std::vector<p_k_v> score_list;
};
