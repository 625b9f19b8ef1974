// Gathering at a point of the map.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/reward.h"

struct m_collect_start_tos {
  static constexpr MessageKey messageKey{163, 20864};
  std::int32_t monster_id = 0;
};

// Does not repeat the monster_id of the request, so the asker must keep it.
struct m_collect_start_toc {
  static constexpr MessageKey messageKey{163, 20864};
  std::int32_t countdown = 0, type = 0;
};

struct m_collect_stop_tos {
  static constexpr MessageKey messageKey{163, 20865};
  std::int32_t monster_id = 0;
  std::uint8_t status = 0;
};

// Answers with monster_type_id where the request sent monster_id; the two fields should not be
// compared as one number without a lookup.
struct m_collect_stop_toc {
  static constexpr MessageKey messageKey{163, 20865};
  std::int32_t monster_type_id = 0;
  std::uint8_t status = 0;
};

// Has a key without a request; an empty list leaves a body of 6 bytes.
struct m_collect_reward_toc {
  static constexpr MessageKey messageKey{163, 20866};
  std::int32_t monster_type_id = 0;
  std::vector<p_k_v> items;
};
