// The challenge ladder: bosses to be beaten one after the other. Only its results are live; the ways into it
// are dormant.
#pragma once
#include "gamecore/config/tables/hall_of_fame_vo.h"
#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/stores/role_model.h"

struct HallOfFameModel : BaseModel<HallOfFameModel> {
  int isNotice() const { return myRole.level < 80 ? 0 : remain_times; }

  /// For the player's class; empty for a mission that the tables lack.
  static std::string_view bossName(int missionId) {
    const HallOfFameVoRow* mission = gameconfig::hallOfFameVO[missionId];
    const MonsterVoRow* boss = mission ? gameconfig::monsterVO[mission->mid[myRole.category]] : nullptr;
    return boss ? boss->displayName : "";
  }

  int remain_times = 0;
};
