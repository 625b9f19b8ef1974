// What the exchange windows give for scores, money and items.
#pragma once
#include "gamecore/config/lookup.h"

struct NpcExchangeRow {
  int exchangeId;             // the key, sent in the request; as a rule the item received
  std::string_view moduleId;  // the window and tab: "2_8", "6_1", "24_1" ...
  std::string_view name;
  int num;                   // multiplies the points of deduct1 in the treasure-hunt exchange
  int dailyTimes;            // how often it can be taken a day; 0: without limit
  int jingjie, level;        // rebirth grade and level, 0 none
  std::string_view deduct1;  // kind|amount; runes: kind|score type|amount
  std::string_view deduct2;  // kind|item|count of equipment that is worn and handed in; "0" none
  std::string_view deduct3;  // a further cost: kind|amount, or 23|item|count; "0" none
  std::string_view reward1;  // item|count
  bool bind;                 // what is received is bound
};

namespace gameconfig {

extern const Table<&NpcExchangeRow::exchangeId> npcExchange;

inline const ListBy<&NpcExchangeRow::moduleId> npcExchangeConfig{
    npcExchange, {.order = ascending<&NpcExchangeRow::exchangeId>}};

}  // namespace gameconfig
