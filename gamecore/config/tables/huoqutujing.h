// Ways to get an item, each a line with a link.
#pragma once
#include "gamecore/config/lookup.h"

struct HuoqutujingRow {
  int id;                   // the key, and the order of the lines
  int itemId;               // the item that the way gives
  int itemType;             // group of items with one list of ways, 0 for rows of one item
  std::string_view name;    // of the item or the group
  std::string_view output;  // the way in words
  std::string_view title;   // of the link
  std::string_view
      cmd;  // what the link does: link|window|tab, gotoNpc|npc|talk, transfer|map|x|y or fun|window
};

namespace gameconfig {

extern const Table<&HuoqutujingRow::id> huoqutujing;

inline const ListBy<&HuoqutujingRow::itemId> waysToItem{huoqutujing};
inline const ListBy<&HuoqutujingRow::itemType> waysToGroup{huoqutujing};

}  // namespace gameconfig
