// The gate of a family of equipment that opens at a level and a rebirth grade.
#pragma once
#include "gamecore/config/tables/system_open_level.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/notices.h"

/// `systemId` is a row of systemOpenLevel. Tells the player what is missing.
inline bool checkEquipSystemOpen(int systemId, std::string_view name) {
  const SystemOpenLevelRow* gate = gameconfig::systemOpenLevel[systemId];
  if (gate && myRole.level < gate->openLevel)
    ui::showTip(fmt::format("角色等级未达{}级, {}系统未开启", gate->openLevel, name));
  else if (gate && myRole.grade < gate->openGrade)
    ui::showTip(fmt::format("转生等级未达{}转, {}系统未开启", gate->openGrade, name));
  else
    return true;
  return false;
}
