// Instances: entering and leaving, progress, bought entries, sweeps and waves.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/reward.h"

// Takes 14 bytes: 4 for the map, three times 2 for the counts and 4 for the time.
struct p_copy_progress {
  std::int32_t map_id = 0;
  std::int16_t enter_times = 0, remain_times = 0, buy_times = 0;
  std::int32_t recover_time = 0;
};

struct m_copy_enter_tos {
  static constexpr MessageKey messageKey{22, 2816};
  std::int32_t map_id = 0;
};

// With no monsters the body is 15 bytes: 4 + 1 + 4 + 2 + 2 and the count of the list.
struct m_copy_enter_toc {
  static constexpr MessageKey messageKey{22, 2816};
  std::int32_t map_id = 0;
  bool is_rewarded = false;
  // Begins at byte 5 of the body, right after the flag, so the bytes cannot simply be laid over
  // the struct.
  std::int32_t remain_time = 0;
  std::int16_t cur_wave_num = 0, total_wave_num = 0;
  std::vector<std::int32_t> monster_list;
};

// The request names no map, but the reply does.
struct m_copy_quit_tos {
  static constexpr MessageKey messageKey{22, 2817};
};

struct m_copy_quit_toc {
  static constexpr MessageKey messageKey{22, 2817};
  std::int32_t map_id = 0;
};

struct m_copy_progress_tos {
  static constexpr MessageKey messageKey{22, 2818};
};

struct m_copy_progress_toc {
  static constexpr MessageKey messageKey{22, 2818};
  std::vector<p_copy_progress> enter_list;
};

// Holds one record without a count in front, so the body is 14 bytes, where a list of one in the
// progress reply takes 16.
struct m_copy_update_toc {
  static constexpr MessageKey messageKey{22, 2819};
  p_copy_progress progress;
};

struct m_copy_reward_tos {
  static constexpr MessageKey messageKey{22, 2820};
  std::uint8_t copy_type = 0, reward_type = 0;
};

// The reward_type of the request is not repeated; a caller that needs it must remember it.
struct m_copy_reward_toc {
  static constexpr MessageKey messageKey{22, 2820};
  std::int32_t error_code = 0;
  std::uint8_t copy_type = 0;
};

struct m_copy_buy_tos {
  static constexpr MessageKey messageKey{22, 2821};
  std::int32_t map_id = 0;
};

// Has no error field, so only the map ties it to the request.
struct m_copy_buy_toc {
  static constexpr MessageKey messageKey{22, 2821};
  std::int32_t map_id = 0;
};

struct m_copy_sweep_tos {
  static constexpr MessageKey messageKey{22, 2822};
  std::uint8_t action_type = 0;
  // Stands between the byte fields, and moving it to join them would change the layout: the body
  // is 1 + 4 + 1 + 1 bytes.
  std::int32_t map_id = 0;
  std::uint8_t reward_type = 0, sweep_type = 0;
};

struct m_copy_sweep_toc {
  static constexpr MessageKey messageKey{22, 2822};
  std::uint8_t action_type = 0, muti_times = 0;
  std::int32_t map_id = 0, exp = 0, money = 0;
  // Each list has its own count, so an index in one need not have a partner in the other.
  std::vector<std::int32_t> monsters, items;
};

struct m_copy_finish_tos {
  static constexpr MessageKey messageKey{22, 2823};
};

// The body is 5 bytes, one for the flag and 4 for the seconds.
struct m_copy_finish_toc {
  static constexpr MessageKey messageKey{22, 2823};
  bool client_self_exit = false;
  std::int32_t secs = 0;
};

struct m_copy_next_wave_toc {
  static constexpr MessageKey messageKey{22, 2824};
  std::int32_t map_id = 0;
  // The seconds have only 16 bits here, at most 32767, while the finish message gives them 32.
  std::int16_t secs = 0, cur_wave_num = 0, total_wave_num = 0;
  // Holds pairs, where the list of the same name in the enter reply holds plain numbers; the two
  // cannot be swapped.
  std::vector<p_k_v> monster_list;
};

struct m_copy_monster_toc {
  static constexpr MessageKey messageKey{22, 2825};
  // The underscore is needed because typeid is a keyword of C++.
  std::int32_t typeid_ = 0;
};

struct m_copy_cdfb_tos {
  static constexpr MessageKey messageKey{22, 2826};
};

struct m_copy_cdfb_toc {
  static constexpr MessageKey messageKey{22, 2826};
  std::vector<std::int32_t> cd_list;
};

// Has the same single field as the ordinary enter request; only the method number keeps them
// apart.
struct m_copy_open_activity_enter_tos {
  static constexpr MessageKey messageKey{22, 2827};
  std::int32_t map_id = 0;
};
