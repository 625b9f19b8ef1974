// Worship of the castellan.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/map.h"

// Nested by value in m_activity_worship_get_toc, so a default reply holds one with zero ids and
// empty names.
struct p_siege_info {
  // A double holds whole numbers exactly up to 2^53, well beyond the range of the int32 title_id.
  double king_id = 0;
  std::int32_t title_id = 0;
  double king_family_id = 0;
  std::uint8_t king_category = 0, king_sex = 0;
  std::string king_name, king_family_name;
  p_skin king_skin;
};

struct m_activity_worship_get_tos {
  static constexpr MessageKey messageKey{143, 18304};
};

// The fullest of the worship replies: the star and vote replies repeat parts of it, such as star
// and exp.
struct m_activity_worship_get_toc {
  static constexpr MessageKey messageKey{143, 18304};
  double siege_id = 0;
  std::int32_t siege_money = 0, siege_support = 0, siege_oppose = 0, role_support = 0, role_oppose = 0,
               star = 0, exp = 0;
  p_siege_info siege_info;
};

struct m_activity_worship_star_tos {
  static constexpr MessageKey messageKey{143, 18305};
};

struct m_activity_worship_star_toc {
  static constexpr MessageKey messageKey{143, 18305};
  std::int32_t star = 0, exp = 0;
};

struct m_activity_worship_vote_tos {
  static constexpr MessageKey messageKey{143, 18306};
  std::uint8_t vote_type = 0;
};

// Repeats star, exp and the siege totals of m_activity_worship_get_toc, but not role_support or
// role_oppose; remain_vote is found only here.
struct m_activity_worship_vote_toc {
  static constexpr MessageKey messageKey{143, 18306};
  std::int32_t remain_vote = 0, star = 0, exp = 0, siege_money = 0, siege_support = 0, siege_oppose = 0;
};

// Key index 3 (143 * 128 + 3 = 18307) belongs to a reply alone; no request pairs with it.
struct m_activity_worship_paodian_start_toc {
  static constexpr MessageKey messageKey{143, 18307};
  std::int32_t total_exp = 0;
};

struct m_activity_worship_paodian_cancle_toc {
  static constexpr MessageKey messageKey{143, 18308};
};

struct m_activity_worship_paodian_tos {
  static constexpr MessageKey messageKey{143, 18309};
};

// Gives get_exp beside the total, where m_activity_worship_paodian_start_toc has the total alone.
struct m_activity_worship_paodian_toc {
  static constexpr MessageKey messageKey{143, 18309};
  std::int32_t get_exp = 0, total_exp = 0;
};

struct m_activity_worship_siege_fetch_tos {
  static constexpr MessageKey messageKey{143, 18310};
};

// Has no fields, so its arrival is the whole answer; neither an error code nor an amount comes
// with it.
struct m_activity_worship_siege_fetch_toc {
  static constexpr MessageKey messageKey{143, 18310};
};
