// What ten character levels pay for boss score. A row serves its level and the nine below.
#pragma once
#include "gamecore/config/lookup.h"

struct BossScoreExchangeRow {
  int role_level;
  int daily_num;
  int cost_exp;
  int gain_score;
};

namespace gameconfig {

extern const Table<&BossScoreExchangeRow::role_level> bossScoreExchange;

inline const List<BossScoreExchangeRow> bossScoreExchange2{
    bossScoreExchange, {.order = ascending<&BossScoreExchangeRow::role_level>}};

}  // namespace gameconfig
