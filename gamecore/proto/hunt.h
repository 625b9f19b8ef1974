// The treasure hunt.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/goods.h"

// Sits as a single member in the info toc, so it is present even when both its fields are 0. The
// info toc has the widest set of fields; the fetch toc shares err_code and lucky with it, and the
// free-times toc only the two counters.
struct p_special_hunt {
  std::int32_t item_id = 0, end_time = 0;
};

struct m_hunt_info_tos {
  static constexpr MessageKey messageKey{61, 7808};
};

struct m_hunt_info_toc {
  static constexpr MessageKey messageKey{61, 7808};
  std::int32_t err_code = 0, lucky = 0;
  std::uint8_t free_times = 0, max_free_times = 0;
  std::vector<std::int32_t> items;
  std::vector<p_hunt_history> self_history, pub_history;
  p_special_hunt special_hunt;
};

struct m_hunt_fetch_tos {
  static constexpr MessageKey messageKey{61, 7809};
  std::int32_t num = 0;
};

struct m_hunt_fetch_toc {
  static constexpr MessageKey messageKey{61, 7809};
  std::int32_t err_code = 0, lucky = 0;
  std::vector<std::int32_t> item, pub_items;
};

struct m_hunt_free_times_toc {
  static constexpr MessageKey messageKey{61, 7810};
  std::uint8_t free_times = 0, max_free_times = 0;
};
