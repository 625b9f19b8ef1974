// Gifts that the server offers for a while, one at a time.
#pragma once
#include "gamecore/config/table.h"

struct TimerBuyRow {
  int buy_id;                                          // the key
  int item;                                            // the gift pack
  int cost_gold;                                       // ingots to open it
  gameconfig::Numbered<std::string_view, 5> describe;  // captions under the items
};

namespace gameconfig {

extern const Table<&TimerBuyRow::buy_id> timer_buy;

}  // namespace gameconfig
