// Which advancement system calls its bosses on which day.
#pragma once
#include "gamecore/config/table.h"

struct JjBossRow {
  int number;
  int id;  // 123 wings, 124 mount, 125 peerage, 140 formation, 169 spirit fire, 170 heart, 171 mood
  std::string_view level;      // orders joined by |
  std::string_view zhhBossId;  // for each order a monster and its tile, "id,x,y" joined by |
};

namespace gameconfig {

extern const Table<&JjBossRow::number> jjBoss;

}  // namespace gameconfig
