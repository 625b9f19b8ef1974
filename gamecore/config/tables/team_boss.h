// Bosses for teams, which are dormant.
#pragma once
#include "gamecore/config/table.h"

struct TeamBossRow {
  int fbID;
  std::string_view fbName;
  int level;
  int grade;                 // above 0 it takes the place of the level
  std::string_view roleNum;  // smallest and largest team joined by |
  std::string_view ticket;   // item id and count joined by |; "0" free
  std::string_view item;     // item ids joined by |, the first the reward of a clear
  int openDay;               // server day
  int dailyTimes;
  int bossid;
};

namespace gameconfig {

extern const Table<&TeamBossRow::fbID> teamBoss;

}  // namespace gameconfig
