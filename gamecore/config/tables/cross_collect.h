// The chest battle of two camps; one row, of key 1.
#pragma once
#include "gamecore/config/table.h"

struct CrossCollectRow {
  int serialNo;
  std::string_view collect_point1;  // where the camps find iron chests, "x,y" joined by |
  std::string_view collect_point2;
  int box_limit_num;  // iron chests that a player may gather
  int copper_box_limit_num;
  std::string_view copper_collect_point1;  // where the camps find copper chests
  std::string_view copper_collect_point2;
};

namespace gameconfig {

extern const Table<&CrossCollectRow::serialNo> crossCollect;

}  // namespace gameconfig
