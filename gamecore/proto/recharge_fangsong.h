// The recharge reward list.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/reward.h"

struct p_recharge_fangsong {
  std::int32_t id = 0, need_gold = 0;
  std::uint8_t state = 0;
  std::string libao, depict;
  std::vector<p_k_v2> items;
};

struct m_recharge_fangsong_info_tos {
  static constexpr MessageKey messageKey{124, 15872};
};

struct m_recharge_fangsong_info_toc {
  static constexpr MessageKey messageKey{124, 15872};
  std::int32_t recharge_gold = 0;
  std::vector<p_recharge_fangsong> list;
};

struct m_recharge_fangsong_fetch_tos {
  static constexpr MessageKey messageKey{124, 15873};
  std::int32_t id = 0;
};

struct m_recharge_fangsong_fetch_toc {
  static constexpr MessageKey messageKey{124, 15873};
  std::int32_t error_code = 0, id = 0;
};
