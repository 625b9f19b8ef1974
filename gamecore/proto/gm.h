// Complaints to the game masters and their rating.
#pragma once
#include "gamecore/proto/codec.h"

// Two pairs share group number 39: the complaint takes 4992 = 39 * 128 and the score the next
// number. Both toc types report succ with a reason, false and empty by default.
struct m_gm_complaint_tos {
  static constexpr MessageKey messageKey{39, 4992};
  std::int32_t type = 0;
  std::string title, content;
};

struct m_gm_complaint_toc {
  static constexpr MessageKey messageKey{39, 4992};
  bool succ = false;
  std::string reason;
};

struct m_gm_score_tos {
  static constexpr MessageKey messageKey{39, 4993};
  std::int32_t id = 0, fraction = 0;
};

struct m_gm_score_toc {
  static constexpr MessageKey messageKey{39, 4993};
  bool succ = false;
  std::string reason;
};
