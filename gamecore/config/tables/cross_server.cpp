/*
 * Defines the tables of cross-server play: island missions, the treasure room, camp and family
 * battles, races and their rank rewards. Most are keyed tables with a row struct of their own; the
 * three at the end are Settings, which share SettingRow. Several keys are the start of a range or
 * a fixed 1, so a reader must know the table before asking by key.
 */
#include "gamecore/config/row_type.h"
#include "gamecore/config/tables/cross_box_room.h"
#include "gamecore/config/tables/cross_box_room_pos.h"
#include "gamecore/config/tables/cross_climb_point.h"
#include "gamecore/config/tables/cross_collect.h"
#include "gamecore/config/tables/cross_expmission.h"
#include "gamecore/config/tables/cross_fishing_etc.h"
#include "gamecore/config/tables/cross_gvg_flag.h"
#include "gamecore/config/tables/cross_lingshoushengdian.h"
#include "gamecore/config/tables/cross_lottery.h"
#include "gamecore/config/tables/godswar.h"
#include "gamecore/config/tables/great_war_rewards.h"
#include "gamecore/config/tables/mirror_race_etc.h"
#include "gamecore/config/tables/mirror_race_level.h"
#include "gamecore/config/tables/mirror_race_rank_reward.h"
#include "gamecore/config/tables/mirror_race_rank_reward2.h"
#include "gamecore/config/tables/mobai.h"
#include "gamecore/config/tables/pk_mirror_etc.h"
#include "gamecore/config/tables/pk_mirror_rank_reward.h"
#include "gamecore/config/tables/race.h"
#include "gamecore/config/tables/rank.h"

namespace gameconfig {

const Table<&CrossExpmissionRow::id> cross_expmission{"cross_expmission", rowType<CrossExpmissionRow>()};
// The key is only the start of a range whose end is left out: min_times 5 and max_times 10 serve
// the counts 5 to 9. A count of 7 therefore has to be searched for by range, while equal bounds
// serve that single count.
const Table<&CrossBoxRoomRow::min_times> cross_box_room{"cross_box_room", rowType<CrossBoxRoomRow>()};
// The single row is keyed by an item id, not by 1 as in the other one-row tables here.
const Table<&CrossBoxRoomPosRow::item_id> cross_box_room_pos{"cross_box_room_pos",
                                                             rowType<CrossBoxRoomPosRow>()};
const Table<&CrossLingshoushengdianRow::id> cross_lingshoushengdian{"cross_lingshoushengdian",
                                                                    rowType<CrossLingshoushengdianRow>()};
// Readers ask for key 1; another serialNo would hide the row from them.
const Table<&CrossCollectRow::serialNo> crossCollect{"crossCollect", rowType<CrossCollectRow>()};
const Table<&CrossLotteryRow::No> crossLottery{"crossLottery", rowType<CrossLotteryRow>()};
const Table<&CrossGvgFlagRow::typeId> cross_gvg_flag{"cross_gvg_flag", rowType<CrossGvgFlagRow>()};
// Keyed by id, so finding the point on a given tile means comparing x and y row by row.
const Table<&CrossClimbPointRow::id> crossClimbPoint{"crossClimbPoint", rowType<CrossClimbPointRow>()};
const Table<&MobaiRow::kind> mobai{"mobai", rowType<MobaiRow>()};
const Table<&MirrorRaceLevelRow::level> mirror_race_level{"mirror_race_level", rowType<MirrorRaceLevelRow>()};
// This table and the next are both keyed by rank but have separate row types, so one rank can have
// a row in each.
const Table<&MirrorRaceRankRewardRow::rank> mirror_race_rank_reward{"mirror_race_rank_reward",
                                                                    rowType<MirrorRaceRankRewardRow>()};
const Table<&MirrorRaceRankReward2Row::rank> mirror_race_rank_reward2{"mirror_race_rank_reward2",
                                                                      rowType<MirrorRaceRankReward2Row>()};
const Table<&PkMirrorRankRewardRow::rank> pk_mirror_rank_reward{"pk_mirror_rank_reward",
                                                                rowType<PkMirrorRankRewardRow>()};
const Table<&RaceRow::serialNo> race{"race", rowType<RaceRow>()};
const Table<&GreatWarRewardsRow::achieve_id> great_war_rewards{"great_war_rewards",
                                                               rowType<GreatWarRewardsRow>()};
const Table<&GodswarRow::mapId> godswar{"godswar", rowType<GodswarRow>()};
const Table<&RankRow::id> rank{"rank", rowType<RankRow>()};
// Settings takes no key member here, unlike Table; its row type is the same for all three.
const Settings cross_fishing_etc{"cross_fishing_etc", rowType<SettingRow>()};
const Settings mirror_race_etc{"mirror_race_etc", rowType<SettingRow>()};
const Settings pk_mirror_etc{"pk_mirror_etc", rowType<SettingRow>()};

}  // namespace gameconfig
