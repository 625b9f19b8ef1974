// The places where a player finds the equipment or the levels that a mission asks for.
#pragma once
#include "gamecore/modules/missions/mission/tracker/tracker_menu.h"

namespace EquipmentRoutes {
/// Those of the mission's row in missionGetEquip that are open now.
std::vector<TrackerMenu::Entry> ofMission(int missionId);
std::vector<TrackerMenu::Entry> general();
}  // namespace EquipmentRoutes
