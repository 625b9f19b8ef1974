/*
 * Defines the boss tables and turns a group of field bosses into a list of homes. The tables hold
 * plain rows; lists packed into text stay text until a reader splits them, as homesOf does with
 * numbers. The headers declare the tables extern, which gives these const definitions external
 * linkage.
 */
#include "gamecore/config/cells.h"
#include "gamecore/config/row_type.h"
#include "gamecore/config/tables/ancient_boss.h"
#include "gamecore/config/tables/boss_info.h"
#include "gamecore/config/tables/boss_score.h"
#include "gamecore/config/tables/boss_score_exchange.h"
#include "gamecore/config/tables/csfamilyboss.h"
#include "gamecore/config/tables/jj_boss.h"
#include "gamecore/config/tables/random_boss.h"
#include "gamecore/config/tables/sharefml_boss.h"
#include "gamecore/config/tables/sharesrv_boss.h"
#include "gamecore/config/tables/silver_fb.h"
#include "gamecore/config/tables/team_boss.h"
#include "gamecore/config/tables/vary_boss_vo.h"
#include "gamecore/config/tables/yewai_boss_vo.h"
#include "gamecore/config/tables/yewai_boss_vo2.h"
#include "gamecore/config/tables/yueka_boss.h"
#include "gamecore/config/tables/zhuansheng_boss.h"

namespace gameconfig {

const Table<&BossInfoRow::bossId> bossInfo{"bossInfo", rowType<BossInfoRow>()};
const Table<&BossScoreRow::level> bossScore{"bossScore", rowType<BossScoreRow>()};
// Keyed by the top level of a band: the row of 50 serves levels 41 to 50, so asking for 43 by key
// misses it. Readers that start from a character level need the sorted list bossScoreExchange2.
const Table<&BossScoreExchangeRow::role_level> bossScoreExchange{"bossScoreExchange",
                                                                 rowType<BossScoreExchangeRow>()};
const Table<&VaryBossVoRow::boss_id> varyBossVO{"varyBossVO", rowType<VaryBossVoRow>()};
const Table<&RandomBossRow::id> random_boss{"random_boss", rowType<RandomBossRow>()};
const Table<&TeamBossRow::fbID> teamBoss{"teamBoss", rowType<TeamBossRow>()};
const Table<&YewaiBossVoRow::group_id> yewaiBossVO{"yewaiBossVO", rowType<YewaiBossVoRow>()};
const Table<&YewaiBossVo2Row::id> yewaiBossVO2{"yewaiBossVO2", rowType<YewaiBossVo2Row>()};
// Keyed by monster; ancientBoss2 in the header finds the same rows by id.
const Table<&AncientBossRow::boss_id> ancientBoss{"ancientBoss", rowType<AncientBossRow>()};
const Table<&ZhuanshengBossRow::map> zhuansheng_boss{"zhuansheng_boss", rowType<ZhuanshengBossRow>()};
const Table<&JjBossRow::number> jjBoss{"jjBoss", rowType<JjBossRow>()};
const Table<&SharesrvBossRow::fb_id> sharesrv_boss{"sharesrv_boss", rowType<SharesrvBossRow>()};
const Table<&SharefmlBossRow::fb_id> sharefml_boss{"sharefml_boss", rowType<SharefmlBossRow>()};
const Table<&CsfamilybossRow::monsterid> csfamilyboss{"csfamilyboss", rowType<CsfamilybossRow>()};
const Table<&YuekaBossRow::grade> yueka_boss{"yueka_boss", rowType<YuekaBossRow>()};
const Table<&SilverFbRow::interval_1> silver_fb{"silver_fb", rowType<SilverFbRow>()};

// Pairs the monsters of boss_list with the cells of npc_map by place. With monsters 101 and 102
// and cells 2,5,77 and 1,6 the homes are {101, 5, 77} and {102, 6, 0}.
std::vector<FieldBossHome> homesOf(const YewaiBossVoRow& group) {
  std::vector<FieldBossHome> homes;
  const auto monsters = numbers(group.boss_list);
  // Places count from 1 as in npc_map, hence the minus 1 for monsters; a shorter boss_list ends
  // the loop early.
  for (int place = 1; place <= 3 && place <= std::ssize(monsters); ++place) {
    const auto cell = numbers(group.npc_map[place]);
    // A cell of fewer than two numbers gives no home, so an index in the result need not match the
    // place.
    if (cell.size() < 2) continue;
    // The third number counts only when the first is 2; otherwise the last field is 0.
    homes.push_back({static_cast<int>(monsters[place - 1]), static_cast<int>(cell[1]),
                     cell[0] == 2 && cell.size() > 2 ? static_cast<int>(cell[2]) : 0});
  }
  return homes;
}

}  // namespace gameconfig
