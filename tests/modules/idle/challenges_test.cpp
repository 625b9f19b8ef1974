/*
 * Plays the timed activities through their windows: commands to the practice server start and stop
 * them, presses and requests enter them, and the map id tells where the character is. Kills and
 * deaths are made directly on the server's map, so no test depends on how a fight goes. Where the
 * order or content of messages matters, a test says them to the client itself.
 */
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/idle/guaji/guaji_events.h"
#include "gamecore/modules/idle/hallOfFame/hall_of_fame_events.h"
#include "gamecore/modules/idle/jialan/jialan_events.h"
#include "gamecore/modules/idle/kuafu/kuafu_events.h"
#include "gamecore/modules/instances/boss/boss_model.h"
#include "gamecore/modules/instances/dungeon/fb_count_down_model.h"
#include "gamecore/modules/social/social/social_model.h"
#include "gamecore/proto/activity.h"
#include "gamecore/proto/activity_jialan.h"
#include "gamecore/proto/activity_retreat.h"
#include "gamecore/proto/offline_hang.h"
#include "practice/rules.h"
#include "tests/support/game_test.h"
#include "tests/support/player.h"

namespace {

using namespace EventType;

struct Challenges : GameTest {
  // The two seconds pass whether or not the map was reached, so that panels and monsters can
  // follow it. The answer dates from before that pause.
  bool arrivesOn(int map) {
    const bool there = until([=] { return GameGlobal.map.mapId == map; });
    pass(2);
    return there;
  }
  // Takes the first monster of the server's map, so the list must not be empty: call it after
  // arrival, once for each monster that is there.
  void killOne() { onServer().map->kill(onServer().map->monsters.front(), onServer(), 0), pass(2); }
  // Messages carry the end as a point in server time, not as a remaining duration.
  static std::int32_t in(int seconds) { return static_cast<std::int32_t>(GameGlobal.serverTime + seconds); }
};

TEST_F(Challenges, ATempleBossGivesTokensThatAreExchanged) {
  enter({.level = 80, .gold = 1000});
  const int town = GameGlobal.map.mapId;
  server().command("start 39");
  pass(1);
  // The start may bring up an offer with this button. It is closed only if it is there.
  if (sees("取 消")) press("取 消");
  open(OPEN_CLOSE_JIA_LAN_ENTER_VIEW);
  press("进入活动");
  ASSERT_TRUE(arrivesOn(780002));
  EXPECT_TRUE(sees("全部刷新"));
  killOne();
  EXPECT_FALSE(sees("全部刷新"));

  open(OPEN_CLOSE_JIA_LAN_NPC_VIEW);
  EXPECT_TRUE(sees("可获注灵石：50"));
  press("2倍兑换");
  // The second touch lands on the centre of the same button, which must still exist after the
  // first. One token is worth 50, so the double exchange pays 100 and leaves none.
  player::tapAgain(player::boundsOf(*find("2倍兑换")).center());
  EXPECT_EQ(sent<m_activity_jialan_rewark_tos>().size(), 1u) << "a double touch pays once";
  EXPECT_TRUE(sees("兑换成功，获得注灵石100"));
  EXPECT_TRUE(sees("所持令牌：0"));
  press("1倍兑换");
  EXPECT_TRUE(sees("没有珈蓝令牌"));
  close(OPEN_CLOSE_JIA_LAN_NPC_VIEW);

  // The end is set 20 seconds ahead, already below thirty, so a countdown that waited for exactly
  // thirty would never start.
  say(m_activity_jialan_end_time_toc{in(20)});
  pass(1.5);
  EXPECT_TRUE(FBCountDownModel::isRunning()) << "also when the thirtieth second was skipped";

  press("退出");
  ASSERT_TRUE(arrivesOn(town));
  EXPECT_FALSE(FBCountDownModel::isRunning());
  open(OPEN_CLOSE_JIA_LAN_ENTER_VIEW);
  // Leaving starts a wait before the next entry, which is over 30 seconds later.
  EXPECT_TRUE(sees("秒可进入") && !sees("进入活动"));
  pass(30);
  EXPECT_TRUE(sees("进入活动"));
}

TEST_F(Challenges, TokensThatNobodyExchangesAreRedeemedAtTheTemplesEnd) {
  enter({.level = 80});
  server().command("start 39");
  onServer().ask(m_activity_join_tos{39});
  ASSERT_TRUE(arrivesOn(780002));
  killOne();
  server().command("stop 39");
  pass(3);
  const auto& letters = SocialModel::getInstance().getSimpleMailList();
  EXPECT_EQ(std::ranges::count(letters, "珈蓝令牌兑换", &p_letter_simple_info::title), 1);
}

TEST_F(Challenges, TheRetreatCountsDownToAnEndThatCameBeforeItsPanel) {
  enter({.level = 80});
  server().command("start 34");
  silence<m_activity_retreat_enter_toc>();
  // The end is 630 seconds away, which is 10:30, so "00:10:" holds for the first half minute and
  // leaves time for the arrival. The message is said before the map is entered, and the panel has
  // to pick it up afterwards.
  say(m_activity_retreat_enter_toc{in(630)});
  onServer().ask(m_activity_join_tos{34});
  ASSERT_TRUE(arrivesOn(860001));
  EXPECT_TRUE(sees("00:10:"));
  EXPECT_TRUE(sees("1倍区"));
  silence();
  // A rate of -1 appears as its unsigned 16-bit value, 65535.
  say(m_activity_retreat_info_toc{.exp_rate = -1});
  EXPECT_TRUE(sees("65535/分钟"));
}

TEST_F(Challenges, TheTombRefusesOutsideItsHoursAndIsLeftFromItsPanel) {
  enter({.veteran = true, .dormant = true});
  const int town = GameGlobal.map.mapId;
  open(OPEN_CLOSE_KUA_FU_VIEW);
  press(byKey("enterBtn"));
  EXPECT_EQ(GameGlobal.map.mapId, town);
  EXPECT_TRUE(sees("不在活动时间"));
  server().command("start 35");
  pass(1);
  // As with the temple, an offer may or may not cover the window.
  if (sees("取 消")) press("取 消");
  press(byKey("enterBtn"));
  ASSERT_TRUE(arrivesOn(10533));
  killOne();
  EXPECT_TRUE(sees("1/1"));
  press("退 出");
  EXPECT_TRUE(arrivesOn(town));
}

TEST_F(Challenges, ALadderMissionIsWonAndTheNextLost) {
  enter({.veteran = true, .dormant = true});
  const int town = GameGlobal.map.mapId;
  open(OPEN_CLOSE_HALL_OF_FAME_VIEW);
  EXPECT_TRUE(sees("暂无通关玩家"));
  press(byKey("enterBtn"));
  ASSERT_TRUE(arrivesOn(550001));
  killOne();
  EXPECT_TRUE(sees("首胜奖励:"));
  press(byKey("nextBtn"));
  pass(3);
  EXPECT_EQ(count("通关条件"), 1);
  EXPECT_EQ(onServer().map->monstersAlive(), 1) << "the next boss waits";
  // The loss is declared on the server, without waiting for the boss to win.
  onServer().map->playerDied(onServer());
  pass(1);
  press(byKey("backBtn"));
  EXPECT_TRUE(arrivesOn(town));

  silence();
  say(m_halloffame_fb_status_toc{1, 5, 999});
  EXPECT_TRUE(sees("顺利通关")) << "a mission that the tables lack";
  press(byKey("confirmBtn"));
  // The server is silent, so the press for the next mission gets no reply and the window of the
  // win must stay open.
  say(m_halloffame_fb_status_toc{1, 5, 102});
  press(byKey("nextBtn"));
  EXPECT_TRUE(sees("首胜奖励:")) << "the way on may be refused";
}

TEST_F(Challenges, TheLadderPanelMayComeBeforeItsMap) {
  enter({.veteran = true, .dormant = true});
  const int town = GameGlobal.map.mapId;
  // Both messages reach the client while it is still in town. 150 seconds are 2:30, so "00:02:"
  // holds for half a minute after them.
  say(m_map_option_toc{.countdown = in(150)});
  say(m_halloffame_fb_enter_toc{102});
  practice::sendTo(onServer(), practice::openInstance(onServer(), 550001));
  ASSERT_TRUE(arrivesOn(550001));
  EXPECT_TRUE(sees("副本剩余时间:00:02:"));
  EXPECT_EQ(BossModel::getInstance().getCurBossStyle(), BossStyle::mrt);
  press("退 出");
  press("确 定");
  ASSERT_TRUE(arrivesOn(town));
  EXPECT_FALSE(sees("通关条件"));
}

TEST_F(Challenges, AnOfflineHangIsCollectedWhenItsWindowCloses) {
  enter({.level = 80, .dormant = true});
  open(OPEN_CLOSE_OFFLINE_GUAJI_VIEW);
  press("开始挂机");
  // Outside the main city the start first asks to travel. Confirming only moves the character, so
  // the start is pressed again after arrival.
  if (sees("是否回到主城开启安全挂机？")) press("确定"), pass(3), press("开始挂机");
  EXPECT_TRUE(sees("离线后挂机仍会继续"));
  server().command("skip 3600");
  pass(11);
  press(byPicture("#common/close1.png"));
  press("确定");
  EXPECT_FALSE(sees("挂机收益"));
  EXPECT_EQ(practice::countInBag(onServer(), 1110041), 1);
}

TEST_F(Challenges, TheQuickPillsAreThoseInTheBag) {
  enter({.level = 80, .items = {{20300001, 1}}, .dormant = true});
  open(OPEN_CLOSE_OFFLINE_GUAJI_VIEW);
  press("快速获得");
  ASSERT_TRUE(sees("拥有:1"));
  // Used, but the line broke before the reply.
  practice::takeItem(onServer(), practice::bagOf(onServer()).goods.back(), 1);
  pass(0.5);
  // No reply to a use arrives, so the change of the bag alone must turn the count into an offer to
  // buy.
  EXPECT_FALSE(sees("拥有:1"));
  EXPECT_TRUE(sees("购买"));
}

}  // namespace
