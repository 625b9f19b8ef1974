// Titles: those owned, wearing and taking off.
#pragma once
#include "gamecore/proto/codec.h"

// Eight bytes on the wire, the factor by which readRecords checks a count of titles.
struct p_title {
  std::int32_t id = 0, end_time = 0;
};

struct m_title_get_titles_tos {
  static constexpr MessageKey messageKey{40, 5120};
};

struct m_title_get_titles_toc {
  static constexpr MessageKey messageKey{40, 5120};
  // Sent as a two-byte count and then the records, so three titles take 2 + 3 * 8 = 26 bytes.
  // Reading keeps their order and does not drop duplicates.
  std::vector<p_title> titles;
};

struct m_title_load_title_tos {
  static constexpr MessageKey messageKey{40, 5121};
  std::int32_t id = 0;
};

struct m_title_load_title_toc {
  static constexpr MessageKey messageKey{40, 5121};
  std::int32_t id = 0;
};

struct m_title_unload_title_tos {
  static constexpr MessageKey messageKey{40, 5122};
  std::int32_t id = 0;
};

struct m_title_unload_title_toc {
  static constexpr MessageKey messageKey{40, 5122};
  std::int32_t id = 0;
};
