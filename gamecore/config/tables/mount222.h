// Levels of the god stones that are upgraded where they are worn.
#pragma once
#include "gamecore/config/lookup.h"

struct GodStoneLevelRow {
  int serial;                   // the key
  int type;                     // the position
  int propLevel;                // 0: no stone is worn
  int id;                       // the item type of the level
  int gold;                     // coins of the next upgrade
  int needExp;                  // essence that fills the level
  int gold_exp;                 // ingots for 100 of missing essence
  std::string_view oneKey_day;  // the server days, joined by |, on which ingots may stand in for essence
};

namespace gameconfig {

extern const Table<&GodStoneLevelRow::serial> mount222;

inline const RowBy<&GodStoneLevelRow::type, &GodStoneLevelRow::propLevel> godStoneLevels{mount222};
inline const RowBy<&GodStoneLevelRow::type, &GodStoneLevelRow::id> godStoneItems{mount222};

}  // namespace gameconfig
