// The spots of the retreat map, where experience grows faster.
#pragma once
#include "gamecore/config/table.h"

struct ActivityRetreatRewardRow {
  int xuhao;
  int multiple;
  std::string_view pos;  // "x,y"; "0" the rest of the map
  int exp;               // gained a tick
  int prestige;          // gained a tick
};

namespace gameconfig {

extern const Table<&ActivityRetreatRewardRow::xuhao> activity_retreat_reward;

}  // namespace gameconfig
