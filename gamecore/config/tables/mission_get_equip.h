// Where to look for the equipment or the levels that a mission asks for.
#pragma once
#include "gamecore/config/table.h"

struct MissionGetEquipRow {
  int missionID;
  gameconfig::Numbered<std::string_view, 4> ButtionName;  // label and way joined by |; "0" none
  int islevel;  // 0 helps while the mission runs, 1 while the level is too low for it
};

namespace gameconfig {

extern const Table<&MissionGetEquipRow::missionID> missionGetEquip;

}  // namespace gameconfig
