/*
 * Defines the family tables, one object for each row struct, which ties a table name to the
 * struct's row type and to the member that serves as key. The headers declare these objects
 * extern, and including them here gives the definitions external linkage; a const at namespace
 * scope would otherwise stay local to this file and its users would not link.
 */
#include "gamecore/config/row_type.h"
#include "gamecore/config/tables/family.h"
#include "gamecore/config/tables/family_activity.h"
#include "gamecore/config/tables/family_boss_fb.h"
#include "gamecore/config/tables/family_depot_clean.h"
#include "gamecore/config/tables/family_jindi.h"
#include "gamecore/config/tables/family_killevil.h"
#include "gamecore/config/tables/family_mission.h"
#include "gamecore/config/tables/family_mission_job.h"
#include "gamecore/config/tables/family_pay.h"
#include "gamecore/config/tables/family_point.h"
#include "gamecore/config/tables/family_skill2.h"
#include "gamecore/config/tables/family_yabiao.h"
#include "gamecore/config/tables/family_yunsong.h"

namespace gameconfig {

const Table<&FamilyRow::level> family{"family", rowType<FamilyRow>()};
const Table<&FamilySkill2Row::id> familySkill2{"familySkill2", rowType<FamilySkill2Row>()};
// Keyed by number, because id names the money and not the way to sacrifice.
const Table<&FamilyPayRow::number> family_pay{"family_pay", rowType<FamilyPayRow>()};
const Table<&FamilyPointRow::id> family_point{"family_point", rowType<FamilyPointRow>()};
const Table<&FamilyDepotCleanRow::grade> family_depot_clean{"family_depot_clean",
                                                            rowType<FamilyDepotCleanRow>()};
const Table<&FamilyActivityRow::id> family_activity{"family_activity", rowType<FamilyActivityRow>()};
const Table<&FamilyJindiRow::state> family_jindi{"family_jindi", rowType<FamilyJindiRow>()};
const Table<&FamilyBossFbRow::map_id> family_boss_fb{"family_boss_fb", rowType<FamilyBossFbRow>()};
// The key is the lower end alone. With a row for grades 3 to 5, grade 4 is no key, so finding its
// row takes a comparison with both ends.
const Table<&FamilyKillevilRow::grade_min> family_killevil{"family_killevil", rowType<FamilyKillevilRow>()};
const Table<&FamilyMissionRow::id> family_mission{"family_mission", rowType<FamilyMissionRow>()};
const Table<&FamilyMissionJobRow::index> family_mission_job{"family_mission_job",
                                                            rowType<FamilyMissionJobRow>()};
const Table<&FamilyYabiaoRow::id> family_yabiao{"family_yabiao", rowType<FamilyYabiaoRow>()};
const Table<&FamilyYunsongRow::id> family_yunsong{"family_yunsong", rowType<FamilyYunsongRow>()};

}  // namespace gameconfig
