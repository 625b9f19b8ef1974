// The boss at the end of each idle stage and what it takes to challenge it.
#pragma once
#include "gamecore/config/table.h"

struct HangCheckpointRow {
  int round;
  int map_id;
  int boss_id;
  int level;
  int grade;                         // rebirth grade
  int shenqi_id;                     // the artifact that must be active; 0 none
  int is_shade;                      // 1 the screen darkens under the title
  std::string_view progress_reward;  // see rewards
  std::string_view reward_type;      // look of the reward box, "1" to "5"; "0" no box
  int maxAttack;                     // recommended
  std::string_view show_item;        // item ids joined by |
  int minMoneyDrop;                  // 0 it drops no money, and the client leaves once all is picked up
};

namespace gameconfig {

extern const Table<&HangCheckpointRow::round> hang_checkpoint;

}  // namespace gameconfig
