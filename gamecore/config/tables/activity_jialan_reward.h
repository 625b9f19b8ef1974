// What temple tokens are exchanged for; one row.
#pragma once
#include "gamecore/config/table.h"

struct ActivityJialanRewardRow {
  int token_id;            // item id
  std::string_view items;  // the item bought and its count for one token, joined by |
  int consume_gold2;       // ingots of the double exchange
  int consume_gold4;       // ingots of the fourfold exchange
};

namespace gameconfig {

extern const Table<&ActivityJialanRewardRow::token_id> activity_jialan_reward;

}  // namespace gameconfig
