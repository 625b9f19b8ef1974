// The levels of boss score. Each adds its attributes to those of the levels below.
#pragma once
#include "gamecore/config/table.h"

struct BossScoreRow {
  int level;
  int needGrade;
  int needScore;
  int cost_silver;
  int attack;
  int defence;
  int mofang;
  int power;
};

namespace gameconfig {

extern const Table<&BossScoreRow::level> bossScore;

}  // namespace gameconfig
