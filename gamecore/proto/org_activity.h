// Gifts of activities.
#pragma once
#include "gamecore/proto/codec.h"

struct p_org_actiity {
  // An int16, while m_org_activity_fetch_tos holds its activity_id as an int32; values above 32767
  // fit there but not here.
  std::int16_t activity_id = 0;
  bool is_opened = false, is_fetched = false;
  std::int16_t fetched_amount = 0;
};

struct m_org_activity_info_tos {
  static constexpr MessageKey messageKey{93, 11904};
};

struct m_org_activity_info_toc {
  static constexpr MessageKey messageKey{93, 11904};
  std::int32_t max_vip_lv = 0;
  std::vector<p_org_actiity> datas;
};

struct m_org_activity_fetch_tos {
  static constexpr MessageKey messageKey{93, 11905};
  std::int32_t activity_id = 0;
};

// Empty, so it does not say which activity was fetched; that id is in the tos message alone.
struct m_org_activity_fetch_toc {
  static constexpr MessageKey messageKey{93, 11905};
};
