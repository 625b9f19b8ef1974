// The server-merge event.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/reward.h"
#include "gamecore/proto/records/role.h"

// Selects a part of the event by type, which the info toc has as well, together with progress and
// rewards. Each toc has an error_code, 0 by default. The fetch toc has nothing else, so it does
// not say which type and id it answers.
struct m_hefu_info_tos {
  static constexpr MessageKey messageKey{119, 15232};
  std::int16_t type = 0;
};

struct m_hefu_info_toc {
  static constexpr MessageKey messageKey{119, 15232};
  std::int32_t error_code = 0;
  std::int16_t type = 0;
  std::int32_t progress = 0, end_time = 0;
  std::vector<p_k_v> reward_list;
};

struct m_hefu_fetch_tos {
  static constexpr MessageKey messageKey{119, 15233};
  std::int16_t type = 0;
  std::int32_t id = 0;
};

struct m_hefu_fetch_toc {
  static constexpr MessageKey messageKey{119, 15233};
  std::int32_t error_code = 0;
};

struct m_hefu_consume_rank_tos {
  static constexpr MessageKey messageKey{119, 15234};
};

struct m_hefu_consume_rank_toc {
  static constexpr MessageKey messageKey{119, 15234};
  std::int32_t error_code = 0;
  std::vector<p_rank_role> rank_list;
};
