// The summary of a battle.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/reward.h"

// Pairs a text key with a double, so a value may have a fraction or go beyond int32.
struct p_k_v4 {
  double val = 0;
  std::string key;
};

struct m_battle_summary_info_toc {
  static constexpr MessageKey messageKey{209, 26752};
  std::int32_t damage = 0;
  bool is_succ = false;
  // countdown is a byte and cannot go above 255.
  std::uint8_t type = 0, countdown = 0;
  std::vector<p_k_v> reward_list;
  // Entries are told apart by their text keys, so another value can be sent without a new field.
  std::vector<p_k_v4> extra;
};
