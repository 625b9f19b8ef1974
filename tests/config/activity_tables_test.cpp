/*
 * Checks the grouped lookups over the activity tables against known rows of the shipped data, the
 * date windows of the wealth ranking, the reloading of the open-server tables, and the shape of
 * the table files. The helpers cells and keys turn groups of rows into plain vectors, so that
 * contents and order are compared in one step. Expected values come from the data, so an edit to a
 * table can call for an edit here.
 */
#include <gmock/gmock.h>

#include <fstream>

#include "gamecore/config/open_server_config.h"
#include "gamecore/config/tables/activity.h"
#include "gamecore/config/tables/activity_icons2.h"
#include "gamecore/config/tables/activity_show.h"
#include "gamecore/config/tables/consume_activity.h"
#include "gamecore/config/tables/jieri_client.h"
#include "gamecore/config/tables/jieri_mulit_daily_pay.h"
#include "gamecore/config/tables/jieri_xiaofei_rank.h"
#include "gamecore/config/tables/new_server_funds.h"
#include "gamecore/config/tables/open_ceremony.h"
#include "gamecore/config/tables/rank.h"
#include "gamecore/util/paths.h"

using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;

namespace {

// Column is a pointer to a member, so the element type follows from the field that is read. Rows
// are pointers and must not be null; the order of the group is kept.
template <auto column>
auto cells(const auto& rows) {
  std::vector<gameconfig::ValueOf<column>> found;
  for (const auto* row : rows) found.push_back(row->*column);
  return found;
}

// Keys come out in the map's own order, which the ElementsAre checks below rely on.
template <class Map>
auto keys(const Map& map) {
  std::vector<int> found;
  for (const auto& [key, value] : map) found.push_back(key);
  return found;
}

TEST(ActivityTables, GroupTheirRowsForFeatures) {
  EXPECT_EQ(gameconfig::activityById[27]->actName, "元宝盛会");
  EXPECT_EQ(gameconfig::activityIcons2["caishen"]->openlv, 60);
  // Looking up an unknown key yields null and not an empty row, so callers can test the result.
  EXPECT_EQ(gameconfig::activityIcons2["no such icon"], nullptr);
  EXPECT_THAT(cells<&ActivityShowRow::force_open>(gameconfig::activityShow["velnorios"]),
              ElementsAre(1, 2, 3, 4, 5));
  EXPECT_EQ(gameconfig::consume_activity[7][6]->need_consume_gold, 324000);
  EXPECT_EQ(gameconfig::consume_activity[8][1], nullptr);
  EXPECT_THAT(keys(gameconfig::qing_dian), ElementsAre(1, 2, 3, 4, 5, 6, 8, 9, 10, 11));
  EXPECT_THAT(keys(gameconfig::he_fu), ElementsAre(1, 2, 3, 4, 5, 6, 7, 8, 9, 12));
  EXPECT_EQ(gameconfig::jieri_mulit_daily_pay2[2][2]->reward3, "{2060040,1}");
  EXPECT_EQ(gameconfig::new_server_funds[1][1]->id, 1);
  EXPECT_EQ(gameconfig::new_server_funds[2][5]->val, 7);
  EXPECT_EQ(gameconfig::ceremonies["default"][2][8]->condition, 6);
  // The last key is a number from the data and not a position: 8 exists in this group although 7
  // does not.
  EXPECT_EQ(gameconfig::ceremonies["default"][2][7], nullptr);
  EXPECT_THAT(cells<&RankRow::rank_key>(gameconfig::rankGroups[200]), ElementsAre(200, 201, 202, 203));
}

// The last day of a window belongs to it: 13 April still gives 9, 15, 21, and 14 April gives
// nothing until the next window. Classes have their own windows, as 1 April is empty for class 1
// but not for class 2.
TEST(ActivityTables, TheWealthRankingFollowsItsWindows) {
  const struct {
    int festivalClass;
    gameconfig::Date day;
    std::vector<int> ids;
  } cases[] = {{1, {2018, 4, 12}, {9, 15, 21}}, {1, {2018, 4, 13}, {9, 15, 21}},
               {1, {2018, 4, 14}, {}},          {1, {2018, 4, 18}, {10, 16, 22}},
               {1, {2018, 4, 1}, {}},           {2, {2018, 4, 1}, {4, 5, 6}}};
  for (const auto& wanted : cases) {
    EXPECT_EQ(cells<&JieriXiaofeiRankRow::id>(gameconfig::wealthRanking(wanted.festivalClass, wanted.day)),
              wanted.ids)
        << wanted.day.month << "/" << wanted.day.day;
  }
}

TEST(OpenServerConfig, HoldsTheVersionThatTheServerNamed) {
  // The reference is taken once and read after every reload, so a reload must refill this same
  // object. The check for emptiness holds only if nothing in the process has reloaded earlier.
  const auto& config = gameconfig::openServerConfig();
  EXPECT_THAT(config.openServerAct, IsEmpty());

  gameconfig::reloadOpenServerConfig(2, "debug");
  EXPECT_THAT(keys(config.new_server_tehui2), ElementsAre(1, 3));
  EXPECT_THAT(config.new_server_first_kill_boss2, SizeIs(15));
  EXPECT_EQ(config.new_server_first_kill_boss2[14]->bossID, 790005002);
  EXPECT_THAT(cells<&RechargeCarnivalRow::day>(config.recharge_carnival2), ElementsAre(1, 2, 3, 4, 5, 6, 7));
  // Points into openServerAct, so it is read only before the next reload.
  const auto& bosses = config.openServerAct.at(22);
  EXPECT_THAT(cells<&OpenServerActivityRow::id>(bosses.rows), ElementsAre(1, 2, 3, 4));
  EXPECT_EQ(bosses.endDay, 7);
  // 0 is a real answer on the last day, 7. Day 8 is past the end and gives no value at all.
  EXPECT_EQ(bosses.startId(7), 0);
  EXPECT_EQ(bosses.startId(8), std::nullopt);

  gameconfig::reloadOpenServerConfig(1, "debug");
  EXPECT_THAT(keys(config.new_server_tehui2), ElementsAre(1, 2, 3));
  EXPECT_EQ(config.new_server_tehui2.at(1)->version, 1);
  // No rows carry version 9, and those of version 1 must not be left behind.
  gameconfig::reloadOpenServerConfig(9, "debug");
  EXPECT_THAT(config.new_server_tehui2, IsEmpty());
  EXPECT_THAT(config.recharge_carnival2, IsEmpty());
}

// Also the tables that only people and the server's side read.
TEST(TableFiles, HaveAsManyCellsInEveryLine) {
  for (const auto& file : std::filesystem::directory_iterator(dataFolder() / "tables")) {
    std::ifstream stream(file.path());
    std::string line;
    std::getline(stream, line);
    const auto tabs = std::ranges::count(line, '\t');
    for (int number = 2; std::getline(stream, line); ++number) {
      EXPECT_EQ(std::ranges::count(line, '\t'), tabs) << file.path().filename() << ":" << number;
    }
  }
}

}  // namespace
