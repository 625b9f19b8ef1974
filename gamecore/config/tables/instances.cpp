/*
 * Defines the tables of instances, bosses and mining maps. Each definition joins a key member, a
 * table name and the row type made by rowType. The headers must stay included: their extern
 * declarations give these const objects external linkage, without which other sources could not
 * link to them. The key member is part of the type, so changing it here means changing the header
 * too.
 */
#include "gamecore/config/row_type.h"
#include "gamecore/config/tables/dabao_fb_vo.h"
#include "gamecore/config/tables/every_day_fb_info.h"
#include "gamecore/config/tables/every_day_fb_vo.h"
#include "gamecore/config/tables/fb_sanjie.h"
#include "gamecore/config/tables/fengmoling.h"
#include "gamecore/config/tables/mining_fb.h"
#include "gamecore/config/tables/mirror_mining.h"
#include "gamecore/config/tables/mirror_mining_upgrade.h"
#include "gamecore/config/tables/shendian.h"
#include "gamecore/config/tables/shendian_rank_reward.h"
#include "gamecore/config/tables/star_mission.h"
#include "gamecore/config/tables/td_fb.h"
#include "gamecore/config/tables/world_boss.h"

namespace gameconfig {

const Table<&EveryDayFbVoRow::mapId> everyDayFBVO{"everyDayFBVO", rowType<EveryDayFbVoRow>()};
const Table<&EveryDayFbInfoRow::mapid> everyDayFBInfo{"everyDayFBInfo", rowType<EveryDayFbInfoRow>()};
const Table<&DabaoFbVoRow::mapId> dabaoFbVO{"dabaoFbVO", rowType<DabaoFbVoRow>()};
// The variable name differs from the table name "worldBoss"; renaming one does not require
// renaming the other.
const Table<&WorldBossRow::map_id> worldBossByMapId{"worldBoss", rowType<WorldBossRow>()};
// From here on the keys vary: this one is a layer, the next a type, so a map id is not a valid
// index for either.
const Table<&FbSanjieRow::layer> fb_sanjie{"fb_sanjie", rowType<FbSanjieRow>()};
const Table<&FengmolingRow::type> fengmoling{"fengmoling", rowType<FengmolingRow>()};
const Table<&TdFbRow::map_id> tdFb{"tdFb", rowType<TdFbRow>()};
const Table<&ShendianRow::map> shendian{"shendian", rowType<ShendianRow>()};
const Table<&ShendianRankRewardRow::rank> shendian_rank_reward{"shendian_rank_reward",
                                                               rowType<ShendianRankRewardRow>()};
const Table<&MiningFbRow::tili> miningFb{"miningFb", rowType<MiningFbRow>()};
const Table<&MirrorMiningRow::id> mirror_mining{"mirror_mining", rowType<MirrorMiningRow>()};
const Table<&MirrorMiningUpgradeRow::id> mirror_mining_upgrade{"mirror_mining_upgrade",
                                                               rowType<MirrorMiningUpgradeRow>()};
const Table<&StarMissionRow::ID> starMission{"starMission", rowType<StarMissionRow>()};

}  // namespace gameconfig
