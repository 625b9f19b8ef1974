// Tracker entries for the daily missions, built from their own stores whenever they are asked for. Each is
// null while there is nothing to follow.
#pragma once
#include "gamecore/modules/missions/mission/mission_vo.h"

namespace DailyMissionEntries {
MissionPtr getZhanYaoFuMoMission();      // demon slaying
MissionPtr getXuanShangBianYiMission();  // the bounty
MissionPtr getWaKuangMission();          // mining

// The tracker does not list these two.
MissionPtr getFengMoGuoMission();  // the guard dungeon
MissionPtr getCaiLiaoMission();    // the material instances
}  // namespace DailyMissionEntries
