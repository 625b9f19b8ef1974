/*
 * Plays the tower's window and its fights through the buttons a player touches, and checks the
 * texts shown, the messages sent and the model's counters. Some tests let the practice server run
 * the fight and answer for itself. The others call silence() after enter() and then hand the
 * client chosen replies with say(), so that the order of the answers is fixed. Sweeps start from a
 * common helper that leaves the first reply already given.
 */
#include <fmt/ranges.h>

#include "gamecore/common/travel_events.h"
#include "gamecore/modules/missions/sanjieTower/sanjie_tower_events.h"
#include "gamecore/modules/missions/sanjieTower/sanjie_tower_model.h"
#include "gamecore/proto/common.h"
#include "gamecore/proto/sanjie_tower.h"
#include "gamecore/stores/my_role.h"
#include "tests/modules/missions/missions_fixture.h"
#include "tests/support/game_test.h"
#include "tests/support/player.h"

namespace missionTests {
namespace {

struct Tower : GameTest {
  void openTower() { open(EventType::OPEN_NPC_TALK_VIEW, {.npcId = SanjieTowerModel::npcId}); }
  // Leaves a sweep running with a best layer of 9. The server is silenced before the press, so the
  // first success has to be said by hand. One sweep request has been sent by then, and the callers
  // count from that one.
  void beginSweep() {
    enter({.veteran = true});
    silence();
    say(m_sanjie_tower_info_toc{.old_layer = 9});
    openTower();
    press("扫 荡");
    say(m_sanjie_tower_sweeping_toc{.layer = 0, .is_succ = true});
  }
};

TEST_F(Tower, ALayerIsWonThenTheRewardTakenAndTheClimbResetAndSwept) {
  enter({.level = 60, .vip = 3});
  openTower();
  press("挑 战");
  ASSERT_TRUE(comesToSee("击杀石牙狼(0/1)"));
  EXPECT_TRUE(sees("过关秒伤：400"));
  EXPECT_FALSE(sees("主线·"));
  ASSERT_TRUE(comesToSee("进入下一层", 30)) << fmt::format("{}", fmt::join(texts(), " | "));
  EXPECT_FALSE(sees("当前秒伤：0"));
  press("进入下一层");
  ASSERT_TRUE(comesToSee("击杀铁爪熊(0/1)"));
  press("退 出");
  press("确 定");
  // Being out takes both signs: the map is no longer 200001 and the main quest, hidden during the
  // fight, is shown again.
  ASSERT_TRUE(until([] { return GameGlobal.map.mapId != 200001 && sees("主线·"); }));

  pass(2);
  openTower();
  const double before = myRole.silver_bind;
  press("领取奖励");
  EXPECT_EQ(myRole.silver_bind - before, 400000);
  EXPECT_TRUE(sees("已领取") && sees("已挑战到2层"));
  press("重 置");
  press("确 定");
  EXPECT_TRUE(sees("重置成功") && sees("今日剩余：0") && sees("已挑战到1层"));
  press("扫 荡");
  EXPECT_TRUE(sees("正在扫荡：第2层"));
  ASSERT_TRUE(comesToSee("扫荡结束"));
  // Two requests make up this whole sweep, and the label of a running one must be gone at its end.
  EXPECT_EQ(sent<m_sanjie_tower_sweeping_tos>().size(), 2u);
  EXPECT_FALSE(sees("扫荡中..."));
}

TEST_F(Tower, ALostLineTakesNeitherTheWayUpNorAChallenge) {
  enter({.level = 60});
  const auto left = [] { return SanjieTowerModel::getInstance().getEnterTimes(); };
  // The server is polled for 60 on its own after the cut, without pass(). The window is opened
  // anew at the end, so the callers can press its buttons straight away.
  const auto loseLine = [this] {
    server().command("cut");
    server().poll(0.1);
    server().poll(60);
    if (comesToSee("重连", 8)) press("重连");
    pass(5);
    openTower();
  };
  openTower();
  press("挑 战");
  ASSERT_TRUE(comesToSee("击杀石牙狼(0/1)"));
  loseLine();
  EXPECT_EQ(left(), 3) << "the fight can be begun again";
  press("挑 战");
  ASSERT_TRUE(comesToSee("击杀石牙狼(0/1)"));
  server().command("win-fight");
  ASSERT_TRUE(comesToSee("进入下一层"));
  loseLine();
  EXPECT_EQ(left(), 3);
  press("挑 战");
  ASSERT_TRUE(comesToSee("击杀铁爪熊(0/1)"));
  EXPECT_EQ(left(), 2);
}

TEST_F(Tower, AResetLeavesTheChallengeThatAVictoryHasSpared) {
  enter({.level = 60});
  openTower();
  press("挑 战");
  ASSERT_TRUE(comesToSee("击杀石牙狼(0/1)"));
  server().command("win-fight");
  ASSERT_TRUE(comesToSee("进入下一层"));
  const int before = SanjieTowerModel::getInstance().getEnterTimes();
  // Sent straight to the server, past the question that the window would ask first.
  onServer().ask(m_sanjie_tower_reset_tos{});
  pass(0.5);
  EXPECT_EQ(SanjieTowerModel::getInstance().getEnterTimes(), before);
}

TEST_F(Tower, AResetNamesTheRewardThatItForfeits) {
  enter({.veteran = true});
  silence();
  openTower();
  for (const bool taken : {false, true}) {
    // One reset must be left for the question to come up. The loop cancels it each time, so that
    // the next round's text can't be the old one.
    say(m_sanjie_tower_info_toc{.current_layer = 2, .is_reward = taken, .reset_times = 1});
    press("重 置");
    EXPECT_EQ(sees("失去今日未领取的400000绑金"), !taken);
    press("取 消");
  }
}

TEST_F(Tower, RefusalsNameTheirReason) {
  enter({.level = 59});
  openTower();
  EXPECT_TRUE(sees("三界塔功能将在60级0转开启"));
  server().command("level 60");
  pass(0.2);
  silence();
  openTower();
  struct Case {
    int cleared;
    const char *layer, *button, *tip;
  };
  // With 12 layers cleared, 13 is the next: 8 is already done, 14 is still locked, and 13 is
  // refused only because the message grants no challenges. A count of 5000 stands for a finished
  // tower, which the check after the loop relies on.
  for (const auto& [cleared, layer, button, tip] : {Case{0, "第1层", "重 置", "没有可重置的关卡"},
                                                    {12, "第14层", "挑 战", "本层未解锁，无法挑战"},
                                                    {12, "第8层", "挑 战", "本层已通关，无法挑战"},
                                                    {12, "第13层", "挑 战", "超过每日挑战最大次数"},
                                                    {5000, "第100层", "重 置", "今日重置次数已用完"},
                                                    {5000, "第100层", "扫 荡", "VIP等级不足"}}) {
    say(m_sanjie_tower_info_toc{.current_layer = cleared});
    press(layer);
    press(button);
    EXPECT_TRUE(sees(tip)) << tip;
  }
  EXPECT_TRUE(sees("已全部通关"));

  mainRole.level = 1;
  close(EventType::OPEN_CLOSE_SANJIE_TOWER_VIEW);
  EXPECT_FALSE(sees("已全部通关")) << "the gate does not hold the window open";
}

TEST_F(Tower, ADoubleTouchUsesOneChallenge) {
  enter({.level = 60});
  silence();
  openTower();
  press("挑 战");
  player::tapAgain(player::boundsOf(*find("挑 战")).center());
  say(m_sanjie_tower_enter_toc{.layer = 1});
  say(m_sanjie_tower_finish_toc{});
  press("进入下一层");
  player::tapAgain(player::boundsOf(*find("进入下一层")).center());
  // One request for each of the two buttons; a second touch that got through would raise the
  // number.
  EXPECT_EQ(sent<m_sanjie_tower_enter_tos>().size(), 2u);
}

TEST_F(Tower, ClosingAsksAndEndsASweep) {
  beginSweep();
  press(byPicture("#common/close1.png"));
  press("确 定");
  EXPECT_TRUE(sees("扫荡中断"));
  openTower();
  // This answers the request that was under way when the sweep was broken off. Its layer still
  // counts, but no further request may follow.
  say(m_sanjie_tower_sweeping_toc{.layer = 1, .is_succ = true});
  pass(5);
  EXPECT_EQ(sent<m_sanjie_tower_sweeping_tos>().size(), 1u);
  EXPECT_EQ(SanjieTowerModel::getInstance().getCurrentLayer(), 3);
}

TEST_F(Tower, ARefusedSweepCanBeStartedAgain) {
  beginSweep();
  pass(3.5);
  say(m_common_error_toc{.error_code = 27, .params = {"60"}});
  EXPECT_TRUE(sees("扫荡中断") && !sees("扫荡中..."));
  press("扫 荡");
  // The first request, the one that followed within the 3.5 after its reply, and the one from the
  // new press.
  EXPECT_EQ(sent<m_sanjie_tower_sweeping_tos>().size(), 3u);
}

TEST_F(Tower, ACutLineEndsASweep) {
  beginSweep();
  Dispatcher::dispatchEvent(EventType::GAME_NET_DISCONNECT);
  pass(0.1);
  EXPECT_TRUE(sees("扫荡中断") && !sees("扫荡中..."));
  // Longer than the 3.5 in which a living sweep sends its next request, so a count of one shows
  // that it has stopped.
  pass(5);
  EXPECT_EQ(sent<m_sanjie_tower_sweeping_tos>().size(), 1u);
}

}  // namespace
}  // namespace missionTests
