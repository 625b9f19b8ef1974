// The guardian gods that a family fights one after another.
#pragma once
#include "gamecore/config/table.h"

struct SharefmlBossRow {
  int fb_id;
  int boss_id;
  std::string_view enter_reward;  // see rewards
  std::string_view pass_reward;
  int pass_reward_level;  // needed to claim it; 0 none
  int pass_reward_grade;
  std::string_view icon_name;  // "#quanMingBoss/<name>.png"
};

namespace gameconfig {

extern const Table<&SharefmlBossRow::fb_id> sharefml_boss;

}  // namespace gameconfig
