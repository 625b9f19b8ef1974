// What a player pays for each inspiration while the timed world boss is fought.
#pragma once
#include "gamecore/config/lookup.h"

struct ActivityBossInspireRow {
  int id;         // the key
  int type;       // 1 paid in bound ingots, 2 in ingots
  int times;      // counted from 1 within the type
  int money_num;  // the price
};

namespace gameconfig {

extern const Table<&ActivityBossInspireRow::id> activityBossInspireRows;

inline const RowBy<&ActivityBossInspireRow::type, &ActivityBossInspireRow::times> activityBossInspire{
    activityBossInspireRows};

}  // namespace gameconfig
