// Bosses that the whole server fights one after another.
#pragma once
#include "gamecore/config/lookup.h"

struct SharesrvBossRow {
  int fb_id;
  int map_id;
  int boss_id;
  std::string_view born_pos;      // see tiles
  std::string_view enter_reward;  // see rewards
  std::string_view pass_reward;
  int pass_reward_level;  // needed to claim it; 0 none
  int pass_reward_grade;
  std::string_view icon_name;  // "#quanMingBoss/<name>.png"
};

namespace gameconfig {

extern const Table<&SharesrvBossRow::fb_id> sharesrv_boss;

inline const ListBy<&SharesrvBossRow::map_id> sharedBossesOfMap{sharesrv_boss};

}  // namespace gameconfig
