/*
 * Defines the tables for a new server's events, together with those for merged-server gifts and
 * offline earnings. Each definition joins a table name, given as a string, to the row type
 * obtained from rowType, and the member pointer in its type picks the key column. A const object
 * at namespace scope is local to its file unless declared extern before, so the header of each
 * table has to stay included here for other files to link to it.
 */
#include "gamecore/config/row_type.h"
#include "gamecore/config/tables/acc_recharge.h"
#include "gamecore/config/tables/competition.h"
#include "gamecore/config/tables/merge_server_gift_vo.h"
#include "gamecore/config/tables/new_server_first_kill_boss.h"
#include "gamecore/config/tables/new_server_funds.h"
#include "gamecore/config/tables/new_server_tehui.h"
#include "gamecore/config/tables/offline.h"
#include "gamecore/config/tables/open_achievement.h"
#include "gamecore/config/tables/open_achievement_reward.h"
#include "gamecore/config/tables/open_ceremony.h"
#include "gamecore/config/tables/open_competition.h"
#include "gamecore/config/tables/open_server_activity.h"
#include "gamecore/config/tables/open_server_activity_type.h"
#include "gamecore/config/tables/open_server_gift_vo.h"
#include "gamecore/config/tables/open_skill_act.h"
#include "gamecore/config/tables/passion_service.h"
#include "gamecore/config/tables/recharge_carnival.h"

namespace gameconfig {

// Keyed by serial because id starts again from 1 within each type and version. Claims use yet
// another number: type 3 with id 2 gives 3 * 10000 + 2 = 30002.
const Table<&OpenServerActivityRow::serial> openServerActivity{"openServerActivity",
                                                               rowType<OpenServerActivityRow>()};
const Table<&OpenServerActivityTypeRow::id> openServerActivityType{"openServerActivityType",
                                                                   rowType<OpenServerActivityTypeRow>()};
// The lookup ceremonies reads this table by agent, type and startDay, so those three together
// should name one row.
const Table<&OpenCeremonyRow::id> open_ceremony{"open_ceremony", rowType<OpenCeremonyRow>()};
const Table<&OpenSkillActRow::id> open_skill_act{"open_skill_act", rowType<OpenSkillActRow>()};
// A condition packs two values: grade 4 with star 3 is 4 * 10 + 3 = 43.
const Table<&OpenCompetitionRow::id> openCompetition{"openCompetition", rowType<OpenCompetitionRow>()};
const Table<&AccRechargeRow::id> acc_recharge{"acc_recharge", rowType<AccRechargeRow>()};
const Table<&OpenAchievementRow::id> open_achievement{"open_achievement", rowType<OpenAchievementRow>()};
const Table<&OpenAchievementRewardRow::id> open_achievement_reward{"open_achievement_reward",
                                                                   rowType<OpenAchievementRewardRow>()};
const Table<&CompetitionRow::serialno> competition{"competition", rowType<CompetitionRow>()};
const Table<&NewServerTehuiRow::serial> new_server_tehui{"new_server_tehui", rowType<NewServerTehuiRow>()};
const Table<&RechargeCarnivalRow::serial> recharge_carnival{"recharge_carnival",
                                                            rowType<RechargeCarnivalRow>()};
// The object's name differs from the table name in the string, so renaming one must not carry over
// to the other.
const Table<&NewServerFundsRow::id> new_server_fundsRows{"new_server_funds", rowType<NewServerFundsRow>()};
const Table<&NewServerFirstKillBossRow::serial> new_server_first_kill_boss{
    "new_server_first_kill_boss", rowType<NewServerFirstKillBossRow>()};
const Table<&OpenServerGiftVORow::id> openServerGiftVO{"openServerGiftVO", rowType<OpenServerGiftVORow>()};
const Table<&MergeServerGiftVORow::id> mergeServerGiftVO{"mergeServerGiftVO",
                                                         rowType<MergeServerGiftVORow>()};
// Keyed by id, since a row covers the grades from grade_min to grade_max and no single grade names
// it.
const Table<&OfflineRow::id> offline{"offline", rowType<OfflineRow>()};
const Table<&PassionServiceRow::id> passion_service{"passion_service", rowType<PassionServiceRow>()};

}  // namespace gameconfig
