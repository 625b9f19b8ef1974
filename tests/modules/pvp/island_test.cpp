// The cross-server island and its treasure room.
#include "gamecore/common/game_names.h"
#include "gamecore/common/main_icons.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/modules/instances/dungeon/fb_count_down_model.h"
#include "gamecore/modules/pvp/crossExpedition/cross_expedition_events.h"
#include "gamecore/modules/pvp/crossExpedition/cross_expedition_model.h"
#include "gamecore/proto/copy.h"
#include "gamecore/proto/cross_beast_temple.h"
#include "gamecore/proto/cross_box_room.h"
#include "gamecore/proto/cross_server.h"
#include "gamecore/proto/map.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/elements_manager.h"
#include "tests/modules/pvp/pvp_test.h"

namespace {

using namespace EventType;
using IslandTrip = PvpAwake;

TEST_F(IslandTrip, TheNativeTakesBoundIngotsOnly) {
  putOn(*this, 300002);
  const auto [ingots, bound] = std::pair(myRole.gold, myRole.gold_bind);
  open(OPEN_CLOSE_YUANYANG_TUZHU_VIEW);
  press("传 送");
  pass(2);
  EXPECT_EQ(std::pair(myRole.gold, myRole.gold_bind), std::pair(ingots, bound - 50));

  // Spends exactly the bound ingots that are left. The second crossing then finds none, and must
  // not fall back on the unbound ones.
  practice::pay(onServer(), {practice::boundGold(myRole.gold_bind)});
  pass(1);
  open(OPEN_CLOSE_YUANYANG_TUZHU_VIEW);
  press("传 送");
  pass(2);
  EXPECT_EQ(myRole.gold, ingots);
}

// One long voyage in which the stages depend on each other: the hunt is accepted before it is
// fought, the energy is raised before the temple opens, and the map is in hand before the digging.
TEST_F(IslandTrip, FromTheVoyageThroughHuntTempleAndTreasureRoomBackHome) {
  open(OPEN_CLOSE_CROSS_EXPEDITION_VIEW, {.index = 1});
  press("前往远洋岛");
  EXPECT_TRUE(sees("正在前往远洋岛."));
  arrive(300001);
  EXPECT_TRUE(DataGlobal.is_cross_server);
  EXPECT_FALSE(CrossExpeditionModel::canOpenFunction());
  press("取 消");

  press("可接");
  ASSERT_TRUE(comesToSee("接受任务", 40)) << "the row leads to the NPC on the next map";
  press("接受任务");
  EXPECT_TRUE(sees("击杀怪物 (0/10)"));
  press(byKey("autoFightBtn"));
  ASSERT_TRUE(comesToSee("回复：远洋伏魔", 120));
  press("回复：远洋伏魔");
  ASSERT_TRUE(comesToSee("两倍领取", 30));
  const auto before = purse();
  press("两倍领取");
  press("确 定");
  // The doubled reward costs 298. Both kinds of ingots may pay for it, so the purse is compared as
  // a whole.
  EXPECT_EQ(before - purse(), 298);
  EXPECT_TRUE(sees("剩余次数:4"));
  close(OPEN_CLOSE_YUANYANGDAO_FUMO_VIEW);

  run("island-energy 1000");
  press("圣殿已开启");
  ASSERT_TRUE(comesToSee("进 入", 30));
  press("进 入");
  arrive(300006);
  EXPECT_FALSE(sees("伏魔能量"));
  press("[朱雀圣殿]");
  arrive(300009, 40);
  EXPECT_TRUE(sees("BOSS状态：未击杀"));
  EXPECT_TRUE(attackUntil([] { return sees("BOSS状态：已击杀"); }));
  run("bosses-back");
  EXPECT_TRUE(comesToSee("BOSS状态：未击杀"));

  // Puts the player two cells from the spot at (43, 51), so the touch makes him walk there and the
  // digging starts on his arrival.
  putOn(*this, 300002, {43, 49});
  run("treasure-map");
  touch(SceneView::getInstance().convertToWorldSpace(gridToPixel(43, 51)));
  ASSERT_TRUE(comesToSee("挖掘中..."));
  arrive(300003);
  EXPECT_TRUE(sees("剩余时间:00:04"));
  touchFigureOn({23, 28});
  ASSERT_TRUE(comesToSee("开启宝箱"));
  press("开启宝箱");
  ASSERT_TRUE(comesToSee("双倍领取"));
  press("双倍领取");
  press("确定");
  EXPECT_TRUE(sees(fmt::format("获得{}*100", GameUtil::getItemName(1110040))));
  press("退 出");
  EXPECT_TRUE(sees("尚未领取的宝箱将消失"));
  press("确 定");
  arrive(300002);

  // The night battle can't be joined from here. The attempt is made to get the offer that leads
  // home, which ends when the cross-server flag is cleared.
  goToActivity(38);
  press("东城船夫");
  ASSERT_TRUE(comesToSee("返回东城")) << "what may not be done on the island offers the way to the ferryman";
  press("返回东城");
  ASSERT_TRUE(until([] { return !DataGlobal.is_cross_server; }));
  EXPECT_FALSE(sees("远洋伏魔"));
}

TEST_F(IslandTrip, AutomaticFightingPassesTheBonfireBy) {
  putOn(*this, 300002, {43, 50});
  press(byKey("autoFightBtn"));
  // Asks the server's tally for a kill, because a player stuck at the fire would still look as if
  // he were fighting.
  EXPECT_TRUE(until([this] { return practice::totalToday(onServer(), practice::Deeds::killed) > 0; }, 40));
}

TEST_F(IslandTrip, WhoFallsOnTheIslandStaysThere) {
  putOn(*this, 300002);
  run("die");
  ASSERT_TRUE(comesToSee("回城复活"));
  press("回城复活");
  // He fell on 300002 and comes back on 300001, which belongs to the island too, and not in his
  // home town.
  arrive(300001);
}

TEST_F(IslandTrip, TheGoalsFollowTheClock) {
  run("island-energy 1000");
  putOn(*this, 300002);
  // The skips add up: 10900 seconds lead past the closing, and another twelve hours to a time
  // before ten on the following day.
  for (const auto& [time, state] : {std::pair{"skip 10900", "今日已结束"}, {"skip 43200", "10点开启"}}) {
    run(time);
    EXPECT_TRUE(comesToSee(state, 2)) << time;
  }
  run("clock 10:01");
  EXPECT_TRUE(until([] { return !sees("10点开启"); }, 2));
}

TEST_F(IslandTrip, TheGradeKeepsAPlayerFromTheIslandButNotOnIt) {
  run("grade 4");
  open(OPEN_CLOSE_CROSS_EXPEDITION_VIEW);
  press("前往远洋岛");
  EXPECT_TRUE(sees("进入跨服转生等级需达5转"));
  open(OPEN_CLOSE_CHUANFU_VIEW);
  press("返回东城");
  pass(2);
  // Grade 4 is below the required 5, so the voyage is stopped before a request goes out. The way
  // back isn't tied to the grade and sends its one request.
  EXPECT_TRUE(sent<m_cross_server_enter_tos>().empty());
  EXPECT_EQ(sent<m_cross_server_quit_tos>().size(), 1u);
}

TEST_F(IslandTrip, ARefusedVoyageSaysWhyAndTheOpeningCountsWholeDays) {
  say(m_cross_server_enter_toc{.reason = "<b>人数已满"});
  EXPECT_TRUE(sees("<b>人数已满"));
  // Days are rounded up: exactly 86400 seconds are one day, three more make it two. The three
  // leave room for the moment that passes before the tip is read.
  for (const auto& [ahead, tip] : {std::pair{0, "进行中"}, {86400, "1天后开启"}, {86403, "2天后开启"}}) {
    say(m_cross_server_info_toc{inSeconds(ahead)});
    EXPECT_EQ(MainIcons::getBtnTip("yuanyangdao"), tip);
  }
}

TEST_F(IslandTrip, AStepEndsTheDigging) {
  putOn(*this, 300002, {43, 51});
  say(m_cross_box_room_start_dig_toc{});
  ElementsManager::getMyPlayer().runToPoint(43, 49);
  EXPECT_TRUE(comesToSee("挖掘失败"));
  // Six seconds give a dig that was only hidden the time to finish; it would then ask to enter the
  // room.
  pass(6);
  EXPECT_TRUE(sent<m_copy_enter_tos>().empty());
}

TEST_F(IslandTrip, WhoArrivesOnTheSpotOfHisMapDigsThere) {
  run("treasure-map");
  putOn(*this, 300002, {43, 51});
  EXPECT_TRUE(comesToSee("挖掘中...", 3));
  cutAndReconnect();
  EXPECT_TRUE(comesToSee("挖掘中...", 5));
}

// The reverse order of the test above: he already stands on the spot when the map comes, so no
// arrival can set off the digging and the new item has to.
TEST_F(IslandTrip, WhoGetsAMapOfTheSpotWhereHeStandsDigsThere) {
  putOn(*this, 300002, {43, 51});
  pass(5);
  run("treasure-map");
  EXPECT_TRUE(comesToSee("挖掘中...", 3));
}

TEST_F(IslandTrip, TheRoomCountsDownToALateEndTimeAndPricesBoxesByTheirNumber) {
  putOn(*this, 300003);
  pass(3);
  // The end time comes three seconds after the arrival and must still be taken up: 200 seconds are
  // 3:20, which "00:03" fits.
  say(m_map_option_toc{.countdown = inSeconds(200)});
  EXPECT_TRUE(sees("剩余时间:00:03"));
  // The second box is free and the third costs 4988. A number as high as 999 has to give a price
  // of 0 and not break the window.
  for (const auto& [opened, offer] : {std::pair{2, "免费领取"}, {3, "花费:4988元宝"}, {999, "花费:0元宝"}}) {
    say(m_cross_box_room_box_info_toc{1, 1, opened, 1110040, 5});
    EXPECT_TRUE(sees(offer)) << opened;
  }
  putOn(*this, 100002);
  EXPECT_FALSE(sees("立即领取"));
  EXPECT_FALSE(sees("远洋宝阁"));
}

TEST_F(IslandTrip, TheTemplesLastMinuteEndsWithTheirMaps) {
  run("island-energy 1000");
  say(m_cross_beast_temple_map_info_toc{inSeconds(-80000)});  // of yesterday's visit
  putOn(*this, 300006);
  // 63 seconds are above the last minute, so nothing runs yet. Four seconds later 59 are left, and
  // the countdown has to start by itself, without a further message.
  say(m_cross_beast_temple_map_info_toc{inSeconds(63)});
  EXPECT_FALSE(FBCountDownModel::isRunning());
  pass(4);
  EXPECT_TRUE(FBCountDownModel::isRunning());
  putOn(*this, 300002);
  EXPECT_FALSE(FBCountDownModel::isRunning());
}

}  // namespace
