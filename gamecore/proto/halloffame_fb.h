// The hall-of-fame challenge.
#pragma once
#include "gamecore/proto/codec.h"

// Every message but the quit pair carries a mission_id, which ties it to one challenge. The keys
// run from 9728 = 76 * 128 to 9734. The check toc returns p_halloffame_check records, each a type
// with a flag, so one message can report several conditions separately.
struct p_halloffame_check {
  std::int32_t type = 0;
  bool status = false;
};

struct m_halloffame_fb_enter_tos {
  static constexpr MessageKey messageKey{76, 9728};
  std::int32_t mission_id = 0;
};

struct m_halloffame_fb_enter_toc {
  static constexpr MessageKey messageKey{76, 9728};
  std::int32_t mission_id = 0;
};

struct m_halloffame_fb_quit_tos {
  static constexpr MessageKey messageKey{76, 9729};
};

struct m_halloffame_fb_quit_toc {
  static constexpr MessageKey messageKey{76, 9729};
};

struct m_halloffame_fb_info_tos {
  static constexpr MessageKey messageKey{76, 9730};
  std::int32_t mission_id = 0;
};

struct m_halloffame_fb_info_toc {
  static constexpr MessageKey messageKey{76, 9730};
  std::int32_t mission_id = 0, min_use_time = 0;
  // A role id kept as a double stays exact up to 2^53, which an int32 could not reach.
  double fame_role_id = 0;
  std::int32_t fame_use_time = 0;
  std::uint8_t status = 0, remain_times = 0;
  bool has_challenge = false;
  std::string fame_role_name;
};

// With no tos under 9731, a receiver cannot tie this to a request of the same key.
struct m_halloffame_fb_status_toc {
  static constexpr MessageKey messageKey{76, 9731};
  std::uint8_t status = 0;
  std::int32_t time = 0, mission_id = 0;
};

struct m_halloffame_fb_reward_tos {
  static constexpr MessageKey messageKey{76, 9732};
  std::int32_t mission_id = 0;
  // False by default, so a sender has to ask for the automatic quit explicitly.
  bool is_auto_quit = false;
};

struct m_halloffame_fb_reward_toc {
  static constexpr MessageKey messageKey{76, 9732};
  std::int32_t mission_id = 0;
};

struct m_halloffame_fb_trust_tos {
  static constexpr MessageKey messageKey{76, 9733};
  std::int32_t mission_id = 0;
};

struct m_halloffame_fb_trust_toc {
  static constexpr MessageKey messageKey{76, 9733};
  std::int32_t mission_id = 0, exp = 0, money = 0, monster = 0;
  // May be empty while exp, money and monster are set; nothing links its size to those numbers.
  std::vector<std::int32_t> items;
};

struct m_halloffame_fb_check_tos {
  static constexpr MessageKey messageKey{76, 9734};
  std::int32_t mission_id = 0;
};

struct m_halloffame_fb_check_toc {
  static constexpr MessageKey messageKey{76, 9734};
  std::int32_t mission_id = 0;
  std::vector<p_halloffame_check> condition;
};
