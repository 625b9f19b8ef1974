// Goals of each hero.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/reward.h"

// Describes one activity, which the info toc carries in a vector and the update toc singly, so an
// update can stand for one entry. Neither has a tos. A fetch names its target by type, hero_seq
// and id together, and its toc has all three again.
struct p_hero_upgrade_activity {
  std::int32_t index = 0, type = 0;
  std::uint8_t hero_seq = 0;
  std::int32_t end_time = 0;
  std::vector<p_k_v> fetch_status_list;
};

struct m_hero_upgrade_activity_info_toc {
  static constexpr MessageKey messageKey{213, 27264};
  std::vector<p_hero_upgrade_activity> activity_list;
};

struct m_hero_upgrade_activity_fetch_tos {
  static constexpr MessageKey messageKey{213, 27265};
  std::int32_t type = 0;
  std::uint8_t hero_seq = 0;
  std::int16_t id = 0;
};

struct m_hero_upgrade_activity_fetch_toc {
  static constexpr MessageKey messageKey{213, 27265};
  std::int32_t type = 0;
  std::uint8_t hero_seq = 0;
  std::int16_t id = 0;
};

struct m_hero_upgrade_activity_update_toc {
  static constexpr MessageKey messageKey{213, 27266};
  p_hero_upgrade_activity hero_data;
};
