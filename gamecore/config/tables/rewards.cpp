/*
 * Defines the tables for gifts that are earned by playing, such as login days, minutes online and
 * levels, each bound to its table name, row type and key column.
 */
#include "gamecore/config/row_type.h"
#include "gamecore/config/tables/checkin_vo.h"
#include "gamecore/config/tables/level_gift.h"
#include "gamecore/config/tables/online_reward.h"
#include "gamecore/config/tables/quanminfuli.h"
#include "gamecore/config/tables/seven_login.h"
#include "gamecore/config/tables/update_reward.h"

namespace gameconfig {

// The key is the day itself, while onlineReward is keyed by rewardID and not by its minutes.
const Table<&SevenLoginRow::rewardID> seven_login{"seven_login", rowType<SevenLoginRow>()};
const Table<&CheckinVORow::id> checkinVO{"checkinVO", rowType<CheckinVORow>()};
const Table<&OnlineRewardRow::rewardID> onlineReward{"onlineReward", rowType<OnlineRewardRow>()};
const Table<&QuanminfuliRow::activity_id> quanminfuli{"quanminfuli", rowType<QuanminfuliRow>()};
const Table<&UpdateRewardRow::id> update_reward{"update_reward", rowType<UpdateRewardRow>()};
const Table<&LevelGiftRow::id> level_gift{"level_gift", rowType<LevelGiftRow>()};

}  // namespace gameconfig
