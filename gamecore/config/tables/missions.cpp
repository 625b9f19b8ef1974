/*
 * Defines the mission and active task tables, one object each for the whole program. The key
 * member is part of a table's type, so changing a key here means changing the extern declaration
 * in its header too.
 */
#include "gamecore/config/row_type.h"
#include "gamecore/config/tables/active_task_info.h"
#include "gamecore/config/tables/active_task_rewards.h"
#include "gamecore/config/tables/birth.h"
#include "gamecore/config/tables/daily_mission.h"
#include "gamecore/config/tables/hero_mission.h"
#include "gamecore/config/tables/mission.h"
#include "gamecore/config/tables/mission_get_equip.h"
#include "gamecore/config/tables/rune_mission.h"

namespace gameconfig {

// missionAfter in mission.h is built over this table: a row whose currenttaskid is 7 is filed
// under 7, one with 0 is left out.
const Table<&MissionRow::id> mission{"mission", rowType<MissionRow>()};
const Table<&MissionGetEquipRow::missionID> missionGetEquip{"missionGetEquip", rowType<MissionGetEquipRow>()};
const Table<&DailyMissionRow::id> daily_mission{"daily_mission", rowType<DailyMissionRow>()};
const Table<&HeroMissionRow::id> hero_mission{"hero_mission", rowType<HeroMissionRow>()};
const Table<&RuneMissionRow::id> rune_mission{"rune_mission", rowType<RuneMissionRow>()};
const Table<&ActiveTaskInfoRow::id> activeTaskInfo{"activeTaskInfo", rowType<ActiveTaskInfoRow>()};
const Table<&ActiveTaskRewardsRow::id> activeTaskRewards{"activeTaskRewards",
                                                         rowType<ActiveTaskRewardsRow>()};
const Table<&BirthRow::id> birth{"birth", rowType<BirthRow>()};

}  // namespace gameconfig
