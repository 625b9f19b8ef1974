// Races: start and end, scores, awards and kill notices.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/goods.h"

// Holds no rank, unlike p_race_score2, so a place has to come from elsewhere.
struct p_race_score {
  double role_id = 0;
  std::int32_t score = 0;
  std::string role_name;
};

// The richer line, used by m_race_rank2_toc. Its rank has 32 bits, while the ranks in the race
// messages have 16: a rank of 40000 fits here but not there, where 32767 is the limit.
struct p_race_score2 {
  double role_id = 0;
  std::int32_t lv = 0, fight_power = 0;
  std::uint8_t category = 0;
  std::int32_t score = 0, rank = 0;
  std::uint8_t is_reward = 0;
  std::string role_name;
};

struct m_race_join_tos {
  // The numbers begin at 36 * 128 = 4608 and run on to 4619, which is 11 above that.
  static constexpr MessageKey messageKey{36, 4608};
  std::int32_t activity_id = 0;
};

// Names no activity, although joining does.
struct m_race_quit_tos {
  static constexpr MessageKey messageKey{36, 4609};
};

struct m_race_start_toc {
  static constexpr MessageKey messageKey{36, 4610};
  std::int32_t activity_id = 0, countdown = 0;
};

// Has the same fields as m_race_start_toc, so the key is what separates an end from a start.
struct m_race_end_toc {
  static constexpr MessageKey messageKey{36, 4611};
  std::int32_t activity_id = 0, countdown = 0;
};

struct m_race_commit_tos {
  static constexpr MessageKey messageKey{36, 4612};
};

// The activity is named in this reply but not in its request.
struct m_race_commit_toc {
  static constexpr MessageKey messageKey{36, 4612};
  std::int32_t activity_id = 0;
};

struct m_race_rank_tos {
  static constexpr MessageKey messageKey{36, 4613};
  std::int32_t activity_id = 0;
};

struct m_race_rank_toc {
  static constexpr MessageKey messageKey{36, 4613};
  std::int32_t activity_id = 0;
  std::vector<p_race_score> list;
};

struct m_race_award_tos {
  static constexpr MessageKey messageKey{36, 4614};
  std::int32_t activity_id = 0;
};

// Leaves out the activity_id of its request; a client that asks for several awards must keep track
// of which it asked for.
struct m_race_award_toc {
  static constexpr MessageKey messageKey{36, 4614};
  std::int16_t rank = 0;
  std::int32_t title = 0;
  double exp = 0;
  std::vector<p_goods> goods_list;
};

struct m_race_ready_tos {
  static constexpr MessageKey messageKey{36, 4615};
};

struct m_race_ready_toc {
  static constexpr MessageKey messageKey{36, 4615};
  p_goods goods;
};

// Reports a score and rank on their own, without the ranking list, and no request has key 4616.
struct m_race_score_toc {
  static constexpr MessageKey messageKey{36, 4616};
  std::int32_t activity_id = 0, score = 0;
  std::int16_t rank = 0;
};

struct m_race_rank2_tos {
  static constexpr MessageKey messageKey{36, 4617};
  std::int32_t activity_id = 0;
};

// Differs from m_race_rank_toc in its line type, so the two lists cannot be exchanged.
struct m_race_rank2_toc {
  static constexpr MessageKey messageKey{36, 4617};
  std::int32_t activity_id = 0;
  std::vector<p_race_score2> list;
};

struct m_race_notify_toc {
  static constexpr MessageKey messageKey{36, 4618};
  std::uint8_t type = 0;
  std::int32_t score = 0;
  std::int16_t rank = 0;
  std::int32_t title = 0;
};

// Both sides are described by side, category and sex, but the killer alone has a name.
struct m_race_kill_notify_toc {
  static constexpr MessageKey messageKey{36, 4619};
  double killer_side = 0;
  std::uint8_t killer_category = 0, killer_sex = 0;
  double killed_side = 0;
  std::uint8_t killed_category = 0, killed_sex = 0, type = 0;
  std::string killer_name;
};
