// What opening a gift pack yields.
#pragma once
#include "gamecore/config/cells.h"
#include "gamecore/config/table.h"

struct GiftRow {
  int giftId;                                        // the key: the item type of the pack
  gameconfig::Numbered<std::string_view, 12> goods;  // item and count, as "25112003|1"; "0" none
  gameconfig::Numbered<std::string_view, 3>
      categoryReward;  // what a class gets besides, items and counts; "0" none
};

namespace gameconfig {

extern const Table<&GiftRow::giftId> gift;

/// The contents for a character of the class, in the order of the pack; nothing for an unknown pack.
std::vector<Reward> giftItems(int giftId, int category);

}  // namespace gameconfig
