// Getting back missed rewards.
#pragma once
#include "gamecore/proto/codec.h"

struct p_retrieve_base {
  std::int16_t type = 0;
  std::int32_t id = 0;
  std::uint8_t remain_times = 0;
};

struct p_retrieve {
  std::int16_t week = 0;
  std::vector<p_retrieve_base> list;
};

struct m_retrieve_info_tos {
  static constexpr MessageKey messageKey{48, 6144};
};

struct m_retrieve_info_toc {
  static constexpr MessageKey messageKey{48, 6144};
  std::vector<p_retrieve> list;
};

struct m_retrieve_reward_tos {
  static constexpr MessageKey messageKey{48, 6145};
  std::uint8_t week = 0;
  std::int32_t type = 0, id = 0;
  std::int16_t num = 0;
  std::uint8_t buy_type = 0;
};

struct m_retrieve_reward_toc {
  static constexpr MessageKey messageKey{48, 6145};
  std::uint8_t week = 0;
  std::int32_t type = 0, id = 0;
  std::int16_t num = 0;
};

struct m_retrieve_all_tos {
  static constexpr MessageKey messageKey{48, 6146};
  std::uint8_t week = 0, buy_type = 0;
};

struct m_retrieve_all_toc {
  static constexpr MessageKey messageKey{48, 6146};
  std::int32_t gold = 0, silver = 0;
};
