/*
 * Defines the tables about activities that their headers declare extern, so each header has to be
 * included here: without that declaration a const at namespace scope would be visible in this
 * source alone. Each definition joins a key column, a file name without its .tsv and the
 * description that rowType builds from the struct. Constructing them registers the tables but
 * reads no file; that waits for the first use.
 */
#include "gamecore/config/row_type.h"
#include "gamecore/config/tables/activity.h"
#include "gamecore/config/tables/activity_boss_inspire.h"
#include "gamecore/config/tables/activity_icons2.h"
#include "gamecore/config/tables/activity_jialan.h"
#include "gamecore/config/tables/activity_jialan_reward.h"
#include "gamecore/config/tables/activity_retreat_reward.h"
#include "gamecore/config/tables/activity_shenwei.h"
#include "gamecore/config/tables/activity_show.h"
#include "gamecore/config/tables/activity_stone_maze.h"
#include "gamecore/config/tables/activity_stone_maze_direction.h"
#include "gamecore/config/tables/activity_stone_maze_reward.h"
#include "gamecore/config/tables/boss_come.h"
#include "gamecore/config/tables/caishen.h"
#include "gamecore/config/tables/consume_activity.h"
#include "gamecore/config/tables/desc_config.h"
#include "gamecore/config/tables/yasong.h"
#include "gamecore/config/tables/yasong_misc.h"
#include "gamecore/config/tables/yuanyangfire.h"

namespace gameconfig {

// The grouped and sorted views in activity.h are built over this one table.
const Table<&ActivityRow::id> activity{"activity", rowType<ActivityRow>()};
// Keyed by id because neither type nor times is unique alone: type 1 and type 2 both have a first
// time. Lookups by the pair go through activityBossInspire.
const Table<&ActivityBossInspireRow::id> activityBossInspireRows{"activityBossInspire",
                                                                 rowType<ActivityBossInspireRow>()};
// The id is only the file's key; the header's activityIcons2 finds rows by their text key.
const Table<&ActivityIcons2Row::id> activityIcons2Rows{"activityIcons2", rowType<ActivityIcons2Row>()};
const Table<&ActivityShowRow::uuid> activityShowRows{"activityShow", rowType<ActivityShowRow>()};
// With sort as the key, two lines of equal sort would end as one row holding the later line's
// values.
const Table<&BossComeRow::sort> boss_come{"boss_come", rowType<BossComeRow>()};
const Table<&YasongRow::level> yasong{"yasong", rowType<YasongRow>()};
const Table<&ActivityJialanRow::id> activity_jialan{"activity_jialan", rowType<ActivityJialanRow>()};
const Table<&ActivityJialanRewardRow::token_id> activity_jialan_reward{"activity_jialan_reward",
                                                                       rowType<ActivityJialanRewardRow>()};
const Table<&DescConfigRow::key> desc_config{"desc_config", rowType<DescConfigRow>()};
const Table<&ActivityStoneMazeRow::map_id> activity_stone_maze{"activity_stone_maze",
                                                               rowType<ActivityStoneMazeRow>()};
const Table<&ActivityStoneMazeDirectionRow::id> activity_stone_maze_direction{
    "activity_stone_maze_direction", rowType<ActivityStoneMazeDirectionRow>()};
const Table<&ActivityStoneMazeRewardRow::id> activity_stone_maze_reward{
    "activity_stone_maze_reward", rowType<ActivityStoneMazeRewardRow>()};
const Table<&ActivityShenweiRow::layer> activity_shenwei{"activity_shenwei", rowType<ActivityShenweiRow>()};
const Table<&CaishenRow::times> caishen{"caishen", rowType<CaishenRow>()};
const Table<&ConsumeActivityRow::index> consume_activityRows{"consume_activity",
                                                             rowType<ConsumeActivityRow>()};
const Table<&YuanyangfireRow::index> yuanyangfire{"yuanyangfire", rowType<YuanyangfireRow>()};
const Table<&ActivityRetreatRewardRow::xuhao> activity_retreat_reward{"activity_retreat_reward",
                                                                      rowType<ActivityRetreatRewardRow>()};
// Values stay text here, whatever they mean; settingNumber reads the whole number at the start, so
// "15|20" would give 15 and a missing key 0.
const Settings yasongMisc{"yasongMisc", rowType<SettingRow>()};

}  // namespace gameconfig
