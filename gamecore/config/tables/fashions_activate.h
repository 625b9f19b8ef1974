// Looks that can be put on, with what each of their three levels gives.
#pragma once
#include "gamecore/config/lookup.h"

struct FashionsActivateRow {
  int id;  // the key
  std::string_view fashions_name;
  int stone;  // the item that unlocks it
  int exp;
  int fashions;                         // the look
  int type;                             // 501 weapon, 502 clothes, 503 wing, 504 mount
  int activate;                         // the level
  gameconfig::Numbered<int, 3> attack;  // by class
  int defence, magic_defence;
  int isshow;
  int combat_power;
};

namespace gameconfig {

extern const Table<&FashionsActivateRow::id> fashionsActivateRows;

inline const RowBy<&FashionsActivateRow::type, &FashionsActivateRow::fashions, &FashionsActivateRow::activate>
    fashions_activate{fashionsActivateRows};
inline const RowBy<&FashionsActivateRow::fashions, &FashionsActivateRow::activate> fashions_activate2{
    fashionsActivateRows};
/// One of the three rows of the look that a stone unlocks.
inline const RowBy<&FashionsActivateRow::stone> fashions_stone{fashionsActivateRows};

}  // namespace gameconfig
