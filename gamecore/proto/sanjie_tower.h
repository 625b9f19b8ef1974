// The tower instance.
#pragma once
#include "gamecore/proto/codec.h"

// is_create is a byte and not a bool, so it can hold values other than 0 and 1. The reply returns
// layer, which lets the receiver use the layer it was given instead of the one it asked for.
struct m_sanjie_tower_enter_tos {
  static constexpr MessageKey messageKey{166, 21248};
  std::uint8_t is_create = 0;
  std::int32_t layer = 0;
};

struct m_sanjie_tower_enter_toc {
  static constexpr MessageKey messageKey{166, 21248};
  std::int32_t layer = 0, boss_id = 0, end_time = 0;
};

struct m_sanjie_tower_quit_tos {
  static constexpr MessageKey messageKey{166, 21249};
};

struct m_sanjie_tower_quit_toc {
  static constexpr MessageKey messageKey{166, 21249};
};

struct m_sanjie_tower_finish_tos {
  static constexpr MessageKey messageKey{166, 21250};
};

// countdown is the only result sent; the layer just finished is not named, so it must be known
// from the enter reply or the info reply.
struct m_sanjie_tower_finish_toc {
  static constexpr MessageKey messageKey{166, 21250};
  std::int32_t countdown = 0;
};

struct m_sanjie_tower_info_tos {
  static constexpr MessageKey messageKey{166, 21251};
};

// Gives the old and current layer together, so both can be shown after a single request. is_reward
// is a byte, like is_create.
struct m_sanjie_tower_info_toc {
  static constexpr MessageKey messageKey{166, 21251};
  std::int32_t old_layer = 0, current_layer = 0;
  std::uint8_t is_reward = 0;
  std::int32_t enter_times = 0, reset_times = 0;
};

struct m_sanjie_tower_daily_reward_tos {
  static constexpr MessageKey messageKey{166, 21252};
};

struct m_sanjie_tower_daily_reward_toc {
  static constexpr MessageKey messageKey{166, 21252};
};

struct m_sanjie_tower_sweeping_tos {
  static constexpr MessageKey messageKey{166, 21253};
  std::int32_t layer = 0;
};

// Repeats layer beside is_succ, so a failed sweep can still be tied to the layer it was for.
struct m_sanjie_tower_sweeping_toc {
  static constexpr MessageKey messageKey{166, 21253};
  std::int32_t layer = 0;
  bool is_succ = false;
};

struct m_sanjie_tower_reset_tos {
  static constexpr MessageKey messageKey{166, 21254};
};

struct m_sanjie_tower_reset_toc {
  static constexpr MessageKey messageKey{166, 21254};
};
