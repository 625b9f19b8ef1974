// Boxes of which the player takes one of up to ten things.
#pragma once
#include "gamecore/config/table.h"

struct Box2Row {
  int boxId;  // the key: the item type of the box
  std::string_view boxName;
  gameconfig::Numbered<std::string_view, 10> Name;  // label of an entry
  gameconfig::Numbered<int, 10> goods;              // its item
  gameconfig::Numbered<int, 10> num;                // its count, 0 for an unused entry
};

namespace gameconfig {

extern const Table<&Box2Row::boxId> box2;

}  // namespace gameconfig
