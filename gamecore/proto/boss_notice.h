// Notices of bosses that appear again.
#pragma once
#include "gamecore/proto/codec.h"

struct p_boss_notice {
  std::int32_t id = 0;
  std::uint8_t state = 0;
};

struct m_boss_notice_list_tos {
  static constexpr MessageKey messageKey{196, 25088};
  std::uint8_t type = 0;
};

// Repeats the type of the request, because a p_boss_notice does not say which type it belongs to.
struct m_boss_notice_list_toc {
  static constexpr MessageKey messageKey{196, 25088};
  std::uint8_t type = 0;
  std::vector<p_boss_notice> group_list;
};

// Holds the notice as flat fields, group_id and state, where the reply nests a p_boss_notice with
// id and state.
struct m_boss_notice_update_tos {
  static constexpr MessageKey messageKey{196, 25089};
  std::uint8_t type = 0;
  std::int32_t group_id = 0;
  std::uint8_t state = 0;
};

struct m_boss_notice_update_toc {
  static constexpr MessageKey messageKey{196, 25089};
  std::uint8_t type = 0;
  p_boss_notice boss_notice;
};
