// The ranked race against mirrors.
#pragma once
#include "gamecore/proto/codec.h"

// Carries its own rank, so an entry keeps its place even if the list is reordered or filtered.
struct p_mirror_race_rank {
  std::int32_t rank = 0;
  double role_id = 0;
  std::uint8_t level = 0, segment_level = 0, star_level = 0;
  std::int32_t race_level = 0, total_win = 0;
  std::string role_name;
};

struct m_mirror_race_info_tos {
  static constexpr MessageKey messageKey{184, 23552};
};

// 184 * 128 = 23552 is the first key of the group. m_mirror_race_buy_times_toc later refreshes
// just times and buy_times.
struct m_mirror_race_info_toc {
  static constexpr MessageKey messageKey{184, 23552};
  std::uint8_t level = 0, segment_level = 0, star_level = 0;
  std::int32_t total_win = 0, rank = 0;
  bool streaking = false;
  std::uint8_t times = 0, buy_times = 0;
  std::int32_t recover_time = 0;
};

struct m_mirror_race_match_tos {
  static constexpr MessageKey messageKey{184, 23553};
};

// Describes the opponent for display and gives no role id, so it cannot be linked to an entry of
// the rank list except by name.
struct m_mirror_race_match_toc {
  static constexpr MessageKey messageKey{184, 23553};
  std::uint8_t category = 0, sex = 0, level = 0, segment_level = 0, star_level = 0;
  std::string role_name;
};

struct m_mirror_race_buy_times_tos {
  static constexpr MessageKey messageKey{184, 23554};
};

// Both counts are single bytes, as in the info reply, so they can be copied over without
// narrowing.
struct m_mirror_race_buy_times_toc {
  static constexpr MessageKey messageKey{184, 23554};
  std::uint8_t times = 0, buy_times = 0;
};

struct m_mirror_race_rank_info_tos {
  static constexpr MessageKey messageKey{184, 23555};
  std::uint8_t type = 0;
};

// Repeats type from the request, which tells a receiver which ranking the list belongs to when
// several were asked for.
struct m_mirror_race_rank_info_toc {
  static constexpr MessageKey messageKey{184, 23555};
  std::uint8_t type = 0;
  std::vector<p_mirror_race_rank> rank_list;
};

// Gives the standing next to add_star. The byte is unsigned, so a lost star cannot be sent as -1:
// it would arrive as 255.
struct m_mirror_race_result_toc {
  static constexpr MessageKey messageKey{184, 23556};
  std::uint8_t level = 0, segment_level = 0, star_level = 0, add_star = 0;
  bool win_status = false;
};
