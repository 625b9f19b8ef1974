/*
 * Checks that the tables of maps, monsters, npcs and missions agree with each other. The first
 * tests run whole columns through strangers, which gathers ids without a row in another table;
 * cells with a richer form are taken apart by hand. Later tests compare places and gates, then
 * follow the missions of a newcomer from the first to the last. The tests at the end try the
 * functions that read such cells, partly on made-up text.
 */
#include <gmock/gmock.h>

#include <map>
#include <set>

#include "gamecore/config/cells.h"
#include "gamecore/config/row_readers.h"
#include "gamecore/config/tables/ancient_boss.h"
#include "gamecore/config/tables/birth.h"
#include "gamecore/config/tables/boss_info.h"
#include "gamecore/config/tables/csfamilyboss.h"
#include "gamecore/config/tables/daily_mission.h"
#include "gamecore/config/tables/elementpos.h"
#include "gamecore/config/tables/every_day_fb_vo.h"
#include "gamecore/config/tables/family_boss_fb.h"
#include "gamecore/config/tables/fb_sanjie.h"
#include "gamecore/config/tables/hang_checkpoint.h"
#include "gamecore/config/tables/jj_boss.h"
#include "gamecore/config/tables/map_client_vo.h"
#include "gamecore/config/tables/map_server_vo.h"
#include "gamecore/config/tables/map_transfer.h"
#include "gamecore/config/tables/map_transfer_vo.h"
#include "gamecore/config/tables/mirror_mining.h"
#include "gamecore/config/tables/mission.h"
#include "gamecore/config/tables/mission_get_equip.h"
#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/config/tables/newcomer_roll.h"
#include "gamecore/config/tables/npc_base_vo.h"
#include "gamecore/config/tables/npc_enter_map.h"
#include "gamecore/config/tables/sharefml_boss.h"
#include "gamecore/config/tables/sharesrv_boss.h"
#include "gamecore/config/tables/shendian.h"
#include "gamecore/config/tables/star_mission.h"
#include "gamecore/config/tables/td_fb.h"
#include "gamecore/config/tables/vary_boss_vo.h"
#include "gamecore/config/tables/yewai_boss_vo.h"
#include "gamecore/config/tables/yewai_boss_vo2.h"
#include "gamecore/config/tables/zhuansheng_boss.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

using Ids = std::vector<std::int64_t>;

// The two overloads let strangers treat a number and a text with several numbers alike; the type
// of the column chooses between them.
Ids idsOf(std::int64_t cell) { return {cell}; }
Ids idsOf(std::string_view cell) { return gameconfig::numbers(cell); }

/// The ids in a column that no row of the other table has; 0 names nothing.
template <auto column>
Ids strangers(const auto& table, const auto& named) {
  Ids found;
  for (const auto& row : table) {
    for (const std::int64_t id : idsOf(row.*column)) {
      // An id that is missing in several rows is listed once for each, which hints at how many
      // cells need care.
      if (id != 0 && !named[static_cast<int>(id)]) found.push_back(id);
    }
  }
  return found;
}

/// The first id of each entry of cells such as "200001001,26,24|...".
Ids monstersIn(std::string_view cell) {
  Ids found;
  // at(0) throws for an entry without a number, so a malformed cell fails the test and doesn't
  // pass as empty.
  for (const auto entry : gameconfig::pieces(cell)) found.push_back(gameconfig::numbers(entry).at(0));
  return found;
}

TEST(WorldTables, NameOnlyMapsThatExist) {
  using namespace gameconfig;
  // This line and the next compare the two map tables in both directions, so neither may hold a
  // map that the other lacks. The checks below can therefore use either one.
  EXPECT_THAT(strangers<&MapClientVoRow::mapId>(mapClientVO, mapServerVO), IsEmpty());
  EXPECT_THAT(strangers<&MapServerVoRow::map_id>(mapServerVO, mapClientVO), IsEmpty());
  // The column holds map ids, whatever its name says.
  EXPECT_THAT(strangers<&MonsterVoRow::findMapName>(monsterVO, mapClientVO), IsEmpty());
  EXPECT_THAT(strangers<&NpcBaseVoRow::mapid>(npcBaseVo, mapClientVO), IsEmpty());
  EXPECT_THAT(strangers<&ElementposRow::mapid>(elementpos, mapClientVO), IsEmpty());
  EXPECT_THAT(strangers<&MapTransferVoRow::mapId>(mapTransferVO, mapClientVO), IsEmpty());
  EXPECT_THAT(strangers<&MapTransferVoRow::parChildMapId>(mapTransferVO, mapClientVO), IsEmpty());
  EXPECT_THAT(strangers<&MapTransferRow::mapid>(mapTransfer, mapClientVO), IsEmpty());
  EXPECT_THAT(strangers<&NewcomerRollRow::mapID>(newcomerRoll, mapClientVO), IsEmpty());
  EXPECT_THAT(strangers<&EveryDayFbVoRow::mapId>(everyDayFBVO, mapServerVO), IsEmpty());
  EXPECT_THAT(strangers<&ShendianRow::map>(shendian, mapServerVO), IsEmpty());
  EXPECT_THAT(strangers<&YewaiBossVo2Row::mapId>(yewaiBossVO2, mapServerVO), IsEmpty());
  EXPECT_THAT(strangers<&VaryBossVoRow::map_id>(varyBossVO, mapServerVO), IsEmpty());
  EXPECT_THAT(strangers<&ZhuanshengBossRow::map>(zhuansheng_boss, mapServerVO), IsEmpty());
  EXPECT_THAT(strangers<&FamilyBossFbRow::map_id>(family_boss_fb, mapServerVO), IsEmpty());
  EXPECT_THAT(strangers<&DailyMissionRow::task_target>(daily_mission, mapServerVO), IsEmpty());
  EXPECT_THAT(strangers<&BirthRow::home_map_id>(birth, mapClientVO), IsEmpty());
  for (const NpcEnterMapRow& row : npcEnterMap) {
    // Floors have to name a real map, while the row's own map_id may be 0 for none.
    for (const auto& floor : npcFloors(row)) EXPECT_TRUE(mapServerVO[floor.map]) << row.npc_id;
    EXPECT_TRUE(row.map_id == 0 || mapServerVO[row.map_id]) << row.npc_id;
  }
}

TEST(WorldTables, NameOnlyMonstersThatExist) {
  using namespace gameconfig;
  EXPECT_THAT(strangers<&BossInfoRow::bossId>(bossInfo, monsterVO), IsEmpty());
  EXPECT_THAT(strangers<&YewaiBossVoRow::boss_list>(yewaiBossVO, monsterVO), IsEmpty());
  EXPECT_THAT(strangers<&YewaiBossVo2Row::boss_id>(yewaiBossVO2, monsterVO), IsEmpty());
  EXPECT_THAT(strangers<&VaryBossVoRow::boss_id>(varyBossVO, monsterVO), IsEmpty());
  EXPECT_THAT(strangers<&AncientBossRow::boss_id>(ancientBoss, monsterVO), IsEmpty());
  EXPECT_THAT(strangers<&ZhuanshengBossRow::boss_id>(zhuansheng_boss, monsterVO), IsEmpty());
  EXPECT_THAT(strangers<&SharesrvBossRow::boss_id>(sharesrv_boss, monsterVO), IsEmpty());
  EXPECT_THAT(strangers<&SharefmlBossRow::boss_id>(sharefml_boss, monsterVO), IsEmpty());
  EXPECT_THAT(strangers<&CsfamilybossRow::monsterid>(csfamilyboss, monsterVO), IsEmpty());
  EXPECT_THAT(strangers<&HangCheckpointRow::boss_id>(hang_checkpoint, monsterVO), IsEmpty());
  EXPECT_THAT(strangers<&EveryDayFbVoRow::monster1>(everyDayFBVO, monsterVO), IsEmpty());
  EXPECT_THAT(strangers<&MirrorMiningRow::monster_type_id>(mirror_mining, monsterVO), IsEmpty());
  EXPECT_THAT(strangers<&TdFbRow::help_npc1>(tdFb, monsterVO), IsEmpty());
  EXPECT_THAT(strangers<&TdFbRow::help_npc2>(tdFb, monsterVO), IsEmpty());

  // In these cells the id is followed by other numbers, which strangers would take for ids as
  // well. So only the first number of each entry is gathered.
  Ids bosses;
  const auto add = [&](const Ids& more) { bosses.insert(bosses.end(), more.begin(), more.end()); };
  for (const FbSanjieRow& row : fb_sanjie) add({numbers(row.boss_bron).at(0)});
  for (const JjBossRow& row : jjBoss) add(monstersIn(row.zhhBossId));
  for (const ShendianRow& row : shendian) {
    for (const auto monster : row.monster) add({numbers(monster).at(0)});
  }
  // Unlike strangers, this check makes no exception for 0.
  for (const auto id : bosses) EXPECT_TRUE(monsterVO[static_cast<int>(id)]) << id;
}

TEST(WorldTables, PlaceEveryNpcWhereItsRowSays) {
  for (const NpcBaseVoRow& npc : gameconfig::npcBaseVo) {
    // The keys are the type, the map and the id, and type 4 marks npcs. The loop below goes the
    // other way, from each place to its npc or, for other types, to its monster.
    const ElementposRow* place = gameconfig::elementpos3[4][npc.mapid][npc.id];
    // Stops the test at the first npc without a place, because the next line reads from it.
    ASSERT_TRUE(place) << npc.id;
    EXPECT_EQ(std::pair(place->tx, place->ty), std::pair(npc.xpos, npc.ypos)) << npc.id;
  }
  for (const ElementposRow& place : gameconfig::elementpos) {
    EXPECT_TRUE(place.type == 4 ? gameconfig::npcBaseVo[place.id] != nullptr
                                : gameconfig::monsterVO[place.id] != nullptr)
        << place.id;
  }
}

TEST(WorldTables, TellAnNpcFromAMonsterWithItsId) {
  using namespace gameconfig;
  // Npc and monster share the id 901001001 on the same map. Only the type, 4 or 5, keeps them
  // apart, and the tiles checked below show that each lookup found its own.
  const auto* npc = elementpos3[4][901001][901001001];
  const auto* monster = elementpos3[5][901001][901001001];
  ASSERT_TRUE(npc && monster);
  EXPECT_EQ(std::pair(npc->tx, npc->ty), std::pair(24, 80));
  EXPECT_EQ(std::pair(monster->tx, monster->ty), std::pair(31, 64));
  EXPECT_EQ(elementpos3[5][901001][1], nullptr);
  // A map with nothing to list gives an empty range, so callers can loop over it without a check.
  EXPECT_TRUE(elementmapnpc[52102].empty());
}

TEST(WorldTables, GiveAMapsFirstGateOfEachSort) {
  using namespace gameconfig;
  // The two lookups are separate: map 51001 has a gate in the first and none in the second.
  EXPECT_EQ(transferChildMap[51001]->id, 1);
  EXPECT_EQ(transferParMap[51001], nullptr);
  EXPECT_EQ(transferParMap[900001]->parChildMapId, 120001);
  // The key is not the mapid of the rows found: under 120001 lies a row of map 900001. Under
  // 720002 there are two, from 720001 and 720003, and their order counts.
  EXPECT_EQ(portals[120001][0]->mapid, 900001);
  EXPECT_EQ(portals[720002][0]->mapid, 720001);
  EXPECT_EQ(portals[720002][1]->mapid, 720003);
}

TEST(Missions, NamePeopleMonstersAndMapsThatExist) {
  using namespace gameconfig;
  EXPECT_THAT(strangers<&MissionRow::targetNpcId>(mission, npcBaseVo), IsEmpty());
  EXPECT_THAT(strangers<&MissionRow::completeNpcId>(mission, npcBaseVo), IsEmpty());
  // This column points back into the mission table itself.
  EXPECT_THAT(strangers<&MissionRow::currenttaskid>(mission, mission), IsEmpty());
  EXPECT_THAT(strangers<&MissionGetEquipRow::missionID>(missionGetEquip, mission), IsEmpty());
  EXPECT_THAT(strangers<&BirthRow::mission_id>(birth, mission), IsEmpty());
  // The level of a star mission is used as a key of daily_mission.
  EXPECT_THAT(strangers<&StarMissionRow::level>(starMission, daily_mission), IsEmpty());
  // What taskTarget means depends on the model: a monster for 2, a map for the models in this set.
  // For other models nothing is checked.
  const std::set<int> ofMaps{6, 42, 71, 114, 115};
  for (const MissionRow& row : mission) {
    // Each condition reads as "if the model is this one, then"; rows of other models pass at once.
    EXPECT_TRUE(row.model != 2 || monsterVO[row.taskTarget]) << row.id;
    EXPECT_TRUE(!ofMaps.contains(row.model) || mapServerVO[row.taskTarget]) << row.id;
    // Model 6 needs more than a map: its client row must also name at least one area.
    EXPECT_TRUE(row.model != 6 || !randomAreas(mapClientVO[row.taskTarget]->carryRandom).empty()) << row.id;
  }
}

/// Whoever begins on map 120001 finds forty missions in a row, on maps that ship, between people and monsters
/// that stand inside them.
TEST(Missions, LeadANewcomerThroughTheFirstHour) {
  using namespace gameconfig;
  const BirthRow* start = birth[2];
  ASSERT_EQ(start->home_map_id, 120001);
  // The sizes are limits that are not reached themselves: on 120001 a tile needs x below 60 and y
  // below 72. A map that isn't listed counts as outside.
  const std::map<int, Tile> shipped{{120001, {60, 72}}, {900001, {64, 96}}};
  const auto inside = [&](std::int64_t map, int x, int y) {
    const auto size = shipped.find(static_cast<int>(map));
    return size != shipped.end() && x < size->second.x && y < size->second.y;
  };
  int length = 0;
  // Starts with the mission that the birth row names and goes on through missionAfter until that
  // gives null.
  for (const MissionRow* step = mission[start->mission_id]; step; step = missionAfter[step->id]) {
    ++length;
    EXPECT_GE(step->level, start->level);
    EXPECT_GT(step->expReward, 0);
    // One npc gives the mission and another may end it, so both have to stand on a shipped map.
    for (const int npc : {step->targetNpcId, step->completeNpcId}) {
      const NpcBaseVoRow* row = npcBaseVo[npc];
      EXPECT_TRUE(inside(row->mapid, row->xpos, row->ypos)) << npc;
    }
    // Only model 2 sends the player to a monster; the other steps are done here, but already
    // counted.
    if (step->model != 2) continue;
    const MonsterVoRow* monster = monsterVO[step->taskTarget];
    // The first map in the cell is the one that the monster's find position is measured on.
    EXPECT_TRUE(inside(numbers(monster->findMapName)[0], monster->findXPos, monster->findYPos))
        << monster->typeid_;
  }
  // The exact count shows a chain that breaks off early as well as one that grew.
  EXPECT_EQ(length, 40);
}

TEST(RowReaders, MapsAndTheirFloors) {
  using namespace gameconfig;
  // Areas are parted by bars, and four numbers give two corners: 22_24_34_44 runs from tile 22, 24
  // to tile 34, 44. A lone 0 means no area.
  EXPECT_THAT(randomAreas("22_24_34_44|8_52_22_68"),
              ElementsAre(TileArea{{22, 24}, {34, 44}}, TileArea{{8, 52}, {22, 68}}));
  EXPECT_THAT(randomAreas("0"), IsEmpty());
  // The middle entry lacks its three parts and is left out without spoiling its neighbours, so the
  // third entry becomes index 1.
  const auto marks = mapMarks("67,62,中央广场|broken|94,82,东城门");
  ASSERT_EQ(marks.size(), 2u);
  EXPECT_EQ(marks[1].tile, (Tile{94, 82}));
  EXPECT_EQ(marks[1].label, "东城门");

  const auto floors = npcFloors(*npcEnterMap[10000224]);
  // Level and grade choose the floor together. Level 69 stays on the first and 70 reaches the
  // second; level 80 with grade 1 gives the third, and 85 with grade 4 the fourth. Level 0 is
  // below them all and finds none, written here as map 0.
  const struct {
    int level, grade, map;
  } cases[] = {{1, 0, 810001}, {69, 0, 810001}, {70, 0, 810002}, {80, 1, 810003}, {85, 4, 810004}, {0, 0, 0}};
  for (const auto& wanted : cases) {
    const NpcFloor* floor = floorFor(floors, wanted.level, wanted.grade);
    EXPECT_EQ(floor ? floor->map : 0, wanted.map) << wanted.level << ", " << wanted.grade;
  }
}

TEST(RowReaders, LooksAndConditions) {
  using namespace gameconfig;
  // Of the nine parts the first four, the sixth and the ninth end up in the figure. A lone 0 gives
  // the default one.
  EXPECT_EQ(figureOf("1021001|1011002|3|4|0|2|0|0|1"), (Figure{1021001, 1011002, 3, 4, 2, 1}));
  EXPECT_EQ(figureOf("0"), Figure{});
  // After the # stands one value for each class, and class 2 gets the second, 1800. A text without
  // # is the same for each class and comes back unchanged.
  EXPECT_EQ(conditionFor("攻击达到#2000|1800|1900", 2), "攻击达到1800");
  EXPECT_EQ(conditionFor("加入帮会", 2), "加入帮会");
}

}  // namespace
