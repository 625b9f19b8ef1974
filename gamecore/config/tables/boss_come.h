// When the festival boss comes and what it gives.
#pragma once
#include "gamecore/config/table.h"

struct BossComeRow {
  int sort;  // the server names the boss by it
  int bossId;
  int mapID;
  std::string_view zhanShi;  // rewards that the page shows
  std::string_view picture;  // of the hour: "#jieRiAll/<picture>.png"
};

namespace gameconfig {

extern const Table<&BossComeRow::sort> boss_come;

}  // namespace gameconfig
