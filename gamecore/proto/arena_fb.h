// The ranked mirror arena.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/map.h"
#include "gamecore/proto/records/role.h"

// One log entry, listed in both m_arena_fb_info_toc and m_arena_fb_logs_toc. It keeps the other
// role's name beside the id, so a line can be shown without a lookup.
struct p_arena_log {
  std::int32_t type = 0;
  double target_role_id = 0;
  std::int32_t win = 0, rank = 0;
  std::string target_role_name;
};

// A row of the challengers lists in the info and refresh replies. Its rank has 16 bits, so at most
// 32767, while the rank in the enter request has 32.
struct p_arena_role {
  double role_id = 0;
  std::int16_t rank = 0;
  std::int32_t power = 0;
  std::int16_t level = 0;
  std::uint8_t sex = 0;
  std::string role_name;
  p_skin skin;
};

struct p_reward_rec {
  std::int32_t bind_silver = 0, unbind_silver = 0, bind_gold = 0, unbind_gold = 0, honour = 0, exp = 0;
  // Plain int32 values, with no amounts beside them.
  std::vector<std::int32_t> items;
};

// Carries a rank and a role_id together, and the reply has the same two fields.
struct m_arena_fb_enter_tos {
  static constexpr MessageKey messageKey{82, 10496};
  std::int32_t rank = 0;
  double role_id = 0;
};

struct m_arena_fb_enter_toc {
  static constexpr MessageKey messageKey{82, 10496};
  std::int32_t rank = 0;
  double role_id = 0;
};

struct m_arena_fb_quit_tos {
  static constexpr MessageKey messageKey{82, 10497};
};

// Answers an empty request with data of its own, a status and a rank.
struct m_arena_fb_quit_toc {
  static constexpr MessageKey messageKey{82, 10497};
  std::int32_t status = 0, rank = 0;
};

struct m_arena_fb_info_tos {
  static constexpr MessageKey messageKey{82, 10498};
};

// Gathers rewards, challengers and logs in one reply. m_arena_fb_refresh_toc and
// m_arena_fb_logs_toc carry challengers and logs separately, but rewards come only here.
struct m_arena_fb_info_toc {
  static constexpr MessageKey messageKey{82, 10498};
  std::int32_t rank = 0, challenge_times = 0, buy_times = 0, challenge_cd = 0, refresh_cd = 0, times = 0;
  p_reward_rec rewards;
  std::vector<p_arena_role> challengers;
  std::vector<p_arena_log> logs;
};

struct m_arena_fb_logs_tos {
  static constexpr MessageKey messageKey{82, 10499};
};

struct m_arena_fb_logs_toc {
  static constexpr MessageKey messageKey{82, 10499};
  std::vector<p_arena_log> logs;
};

struct m_arena_fb_refresh_tos {
  static constexpr MessageKey messageKey{82, 10500};
  std::int32_t op_type = 0;
};

// Repeats op_type, so the receiver can tell which kind of refresh is answered without remembering
// what it sent.
struct m_arena_fb_refresh_toc {
  static constexpr MessageKey messageKey{82, 10500};
  std::int32_t op_type = 0, new_time = 0, times = 0;
  std::vector<p_arena_role> challengers;
};

struct m_arena_fb_award_tos {
  static constexpr MessageKey messageKey{82, 10501};
};

// Carries no fields: what was awarded cannot be read from it.
struct m_arena_fb_award_toc {
  static constexpr MessageKey messageKey{82, 10501};
};

struct m_arena_fb_rank_tos {
  static constexpr MessageKey messageKey{82, 10502};
  std::int32_t start_rank = 0, end_rank = 0;
};

// Repeats both bounds of the request beside the rows, so the reply can be matched to the span of
// ranks that was asked for.
struct m_arena_fb_rank_toc {
  static constexpr MessageKey messageKey{82, 10502};
  std::int32_t start_rank = 0, end_rank = 0;
  std::vector<p_rank_role> ranks;
};
