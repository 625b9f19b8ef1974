// The stages of automatic battle, their bosses and rewards.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/reward.h"

struct m_auto_hang_fb_enter_tos {
  static constexpr MessageKey messageKey{182, 23296};
  std::uint8_t enter_type = 0;
};

// Gives a result and a round but does not repeat the enter_type of the request.
struct m_auto_hang_fb_enter_toc {
  static constexpr MessageKey messageKey{182, 23296};
  std::uint8_t enter_result = 0;
  std::int32_t round = 0;
};

// No request shares this key. tx and ty are bytes, so neither goes beyond 255.
struct m_auto_hang_fb_guide_toc {
  static constexpr MessageKey messageKey{182, 23297};
  std::uint8_t tx = 0, ty = 0;
};

// Count and target come together, so progress such as 3 of 10 can be shown from this message
// alone.
struct m_auto_hang_fb_process_toc {
  static constexpr MessageKey messageKey{182, 23298};
  std::int32_t round = 0, kill_num = 0, need_num = 0;
};

// Carries fb_type beside the round; the enter reply has the round but not the type.
struct m_auto_hang_fb_info_toc {
  static constexpr MessageKey messageKey{182, 23299};
  std::int32_t round = 0;
  std::uint8_t fb_type = 0;
};

struct m_auto_hang_fb_quit_tos {
  static constexpr MessageKey messageKey{182, 23300};
};

struct m_auto_hang_fb_quit_toc {
  static constexpr MessageKey messageKey{182, 23300};
};

struct m_auto_hang_checkpoint_start_tos {
  static constexpr MessageKey messageKey{182, 23301};
  std::uint8_t tx = 0, ty = 0, dir = 0;
};

// Answers on the key of the start request with other coordinates: boss_tx and boss_ty instead of
// the tx and ty that were sent.
struct m_auto_hang_checkpoint_start_toc {
  static constexpr MessageKey messageKey{182, 23301};
  std::int32_t round = 0;
  std::uint8_t boss_tx = 0, boss_ty = 0;
};

// The outcome has a key of its own, index 6 (182 * 128 + 6 = 23302), because the reply to start
// holds no result.
struct m_auto_hang_checkpoint_result_toc {
  static constexpr MessageKey messageKey{182, 23302};
  std::uint8_t result = 0;
};

// Sends tx, ty and dir just as the start request does, whereas m_auto_hang_fb_quit_tos sends
// nothing.
struct m_auto_hang_checkpoint_quit_tos {
  static constexpr MessageKey messageKey{182, 23303};
  std::uint8_t tx = 0, ty = 0, dir = 0;
};

struct m_auto_hang_checkpoint_quit_toc {
  static constexpr MessageKey messageKey{182, 23303};
};

// Holds plain counts, not p_reward entries as the checkpoint replies do. The two yueka amounts
// have their own fields beside money and exp.
struct m_auto_hang_reward_info_toc {
  static constexpr MessageKey messageKey{182, 23304};
  std::int32_t money = 0, exp = 0, item1_num = 0, item2_num = 0, equips_num = 0, offline_times = 0,
               yueka_money = 0, yueka_exp = 0;
};

struct m_auto_hang_checkpoint_info_tos {
  static constexpr MessageKey messageKey{182, 23305};
};

// Ties the rewards to a round; the fetch reply sends a list of the same type without the round.
struct m_auto_hang_checkpoint_info_toc {
  static constexpr MessageKey messageKey{182, 23305};
  std::int32_t round = 0;
  std::vector<p_reward> reward_list;
};

// Asks with one reward_id, while the reply returns a whole reward_list.
struct m_auto_hang_checkpoint_fetch_tos {
  static constexpr MessageKey messageKey{182, 23306};
  std::int32_t reward_id = 0;
};

struct m_auto_hang_checkpoint_fetch_toc {
  static constexpr MessageKey messageKey{182, 23306};
  std::vector<p_reward> reward_list;
};

// Chooses by a type byte instead of a reward id, and its reply has no fields.
struct m_auto_hang_reward_fetch_tos {
  static constexpr MessageKey messageKey{182, 23307};
  std::uint8_t type = 0;
};

struct m_auto_hang_reward_fetch_toc {
  static constexpr MessageKey messageKey{182, 23307};
};
