// The schedule, the NPC's dialogue, the panels on the maps, the escort and fishing.
#include "gamecore/manager/constants.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/panel_manager.h"
#include "gamecore/modules/activities/activity/activity_model.h"
#include "gamecore/modules/activities/activityBox/activity_box_events.h"
#include "gamecore/modules/activities/commonTimingActivity/common_timing_activity_events.h"
#include "gamecore/modules/activities/commonTimingActivity/timing_activity_model.h"
#include "gamecore/modules/activities/shiMuMiShi/shi_mu_mi_shi_events.h"
#include "gamecore/modules/activities/shiMuMiShi/shi_mu_mi_shi_model.h"
#include "gamecore/modules/activities/tyrant/tyrant_events.h"
#include "gamecore/modules/activities/yasong/yasong_events.h"
#include "gamecore/modules/activities/yasong/yasong_model.h"
#include "gamecore/modules/activities/yuanBaoQingDian/yuan_bao_qing_dian_events.h"
#include "gamecore/modules/activities/yuanYangFish/yuan_yang_fish_model.h"
#include "gamecore/proto/activity_boss.h"
#include "gamecore/proto/activity_gold_celebration.h"
#include "gamecore/proto/collect.h"
#include "gamecore/proto/common.h"
#include "gamecore/proto/monster.h"
#include "gamecore/proto/provisional/activities.h"
#include "gamecore/scene/elements/monster.h"
#include "gamecore/scene/scene_events.h"
#include "gamecore/scene/scene_ports.h"
#include "gamecore/stores/my_role.h"
#include "tests/modules/activities/steps.h"
#include "tests/support/game_test.h"

namespace {

using namespace EventType;
using namespace Steps;

const auto kEndTip = byPicture("#common/countdown_end.png");

struct Schedule : InWorld {
  Schedule() : InWorld({.level = 80}) {}
  ActivityModel& model = ActivityModel::getInstance();
};

TEST_F(Schedule, TheButtonShowsTheAnnouncedOrTheLastRunningActivity) {
  silence();
  // Id and time are compared as a pair, so the right activity with a leftover time fails as well.
  const auto shown = [this] {
    return std::pair(model.getNowShowData().showId, model.getNowShowData().prenoticeTime);
  };
  // Of the activities in state 2 the last one, 27, wins over 25. 75 and 999 are in state 2 and
  // come later, yet they are passed over, and 29 is still in state 1.
  say(m_activity_list_toc{.actlist = {{25, 0, 2}, {27, 0, 2}, {29, 0, 1}, {75, 0, 2}, {999, 0, 2}}});
  EXPECT_EQ(shown(), std::pair(27, 0L));
  say(m_activity_prenotice_toc{75, inSeconds(60)});  // not of the hall
  EXPECT_EQ(shown(), std::pair(27, 0L));
  // An announced activity takes the button from the running 27 and brings its time along.
  say(m_activity_prenotice_toc{29, 2000000000});
  EXPECT_EQ(shown(), std::pair(29, 2000000000L));
  // With 27 stopped the button goes to 25, the remaining candidate in state 2, with its time back
  // at 0; the announcement of 29 no longer holds it.
  say(m_activity_stop_toc{27});
  EXPECT_EQ(shown(), std::pair(25, 0L));
}

TEST_F(Schedule, TheHallListsByStateAndThenByHour) {
  silence();
  // The expected order is state 2 (28), then state 1 with the announced 66 ahead of 29, 26 and 38,
  // then state 3 (25) and state 4 (27). Since 29 stands before 26 and 38 stands last, neither the
  // id nor the order of arrival decides within a state.
  say(m_activity_list_toc{
      .actlist = {{38, 0, 1}, {25, 0, 3}, {26, 0, 1}, {27, 0, 4}, {28, 0, 2}, {29, 0, 1}, {66, 0, 1}}});
  say(m_activity_prenotice_toc{66, inSeconds(60)});
  std::vector<int> ids;
  for (const auto& entry : model.getActivityListByStatus()) ids.push_back(entry.row->id);
  EXPECT_EQ(ids, (std::vector{28, 66, 29, 26, 38, 25, 27}));
}

TEST_F(Schedule, AnNpcStandsForItsRunningOrNextActivity) {
  // Activities 25 and 26 share this NPC. The clock picks between them, and at 21:00 the answer
  // stays 26 instead of turning back to 25.
  for (const auto& [clock, id] : {std::pair{"10:30", 25}, {"15:00", 26}, {"21:00", 26}}) {
    command(*this, fmt::format("clock {}", clock));
    EXPECT_EQ(model.getActivityInfoByNpcId(kEscortNpc)->id, id) << clock;
  }
  // The clock still stands at 21:00 from the loop, where the answer was 26, so 25 can now win only
  // because it is running.
  command(*this, "start 25");
  EXPECT_EQ(model.getActivityInfoByNpcId(kEscortNpc)->id, 25);
  // The timing model has its own lookup, which does not follow the running activity: for the same
  // NPC it still gives 26.
  EXPECT_EQ(TimingActivityModel::getInstance().getActivityInfoByNpcId(kEscortNpc)->id, 26);
  EXPECT_EQ(model.getActivityInfoByNpcId(0), nullptr);
}

TEST_F(Schedule, WhoHasJustArrivedWaitsBeforeJoiningAgain) {
  // The dialogue is opened by its event rather than by walking to the NPC, so it can be shown on
  // the activity's map as well.
  const auto talk = [this] {
    open(OPEN_CLOSE_TIMING_ACTIVITY_NPC_DIALOG_VIEW, {.npcId = 10000294, .data = TimingActivityDialog{27}});
  };
  talk();
  joinActivity(*this, 27, 105311);
  // Joining has to close the dialogue that was open when the player left.
  EXPECT_FALSE(sees("活动介绍:"));
  pass(15);
  talk();
  EXPECT_TRUE(sees("秒可进入"));
  EXPECT_FALSE(sees("进入活动"));
  // The dialogue stays open during these 14 seconds, so the countdown has to give way to the
  // button without a second talk.
  pass(14);
  EXPECT_TRUE(sees("进入活动"));
}

TEST_F(Schedule, AnOpenersOwnWayInReplacesTheJoin) {
  bool entered = false;
  open(OPEN_CLOSE_TIMING_ACTIVITY_NPC_DIALOG_VIEW,
       {.npcId = 10000221, .data = TimingActivityDialog{9, [&] { entered = true; }}});
  press("进入活动");
  EXPECT_TRUE(entered);
  EXPECT_TRUE(sent<m_activity_join_tos>().empty());
}

struct ActivityPanels : InWorld {
  ActivityPanels() : InWorld({.level = 80, .dormant = true}) {}
};

TEST_F(ActivityPanels, AnEndTimeCountsWhetherItComesEarlyLateOrAgain) {
  silence();
  // The end time arrives before the window is open, so it has to be kept for it. 605 seconds are
  // 00:10:05; the expected text leaves out the last digit, so up to five seconds may pass.
  say(m_activity_gold_celebration_end_time_toc{inSeconds(605)});
  open(OPEN_CLOSE_YUANBAOJIANIANHUA_TASK_VIEW);
  EXPECT_TRUE(sees("剩余时间:00:10:0"));
  EXPECT_FALSE(sees(kEndTip));

  // The new end replaces the old one while the window is open. Two seconds later the tip is up,
  // once; after four more the end has passed, the clock rests at zero and the tip is gone.
  say(m_activity_gold_celebration_end_time_toc{inSeconds(4)});
  pass(2);
  EXPECT_EQ(count(kEndTip), 1);
  pass(4);
  EXPECT_TRUE(sees("剩余时间:00:00:00"));
  EXPECT_FALSE(sees(kEndTip));

  // The clock has already run out here, so a later end has to set it going again: 125 seconds are
  // 00:02:05.
  say(m_activity_gold_celebration_end_time_toc{inSeconds(125)});
  pass(0.05);
  EXPECT_TRUE(sees("剩余时间:00:02:0"));

  // The order matters: 50 seconds bring the tip up, and the 600 that follow have to take it away
  // again.
  for (const int seconds : {50, 600}) {
    say(m_activity_gold_celebration_end_time_toc{inSeconds(seconds)});
    pass(1.1);
    EXPECT_EQ(sees(kEndTip), seconds == 50) << seconds;
  }
}

TEST_F(ActivityPanels, TheEndTipGoesWithTheMap) {
  // The end is set 50 seconds off, so that the change of map, and not the time running out, has to
  // remove the tip.
  open(OPEN_CLOSE_TIMING_ACTIVITY_END_TIP_VIEW, {.data = inSeconds(50)});
  moveTo(*this, kCity);
  EXPECT_FALSE(sees(kEndTip));
}

TEST_F(ActivityPanels, TheWorldBossShowsItsOwnRules) {
  open(OPEN_CLOSE_TYRANT_VIEW);
  press(byPicture("#common/wenhaobtn1.png"), beside("退出"));
  EXPECT_TRUE(sees("按照伤害排名发放奖励"));
}

TEST_F(ActivityPanels, ADeadWorldBossNeedsNoInspiration) {
  silence();
  open(OPEN_CLOSE_TYRANT_VIEW);
  const auto inspire = byPicture("#mainui/guwu2.png");
  press(inspire);
  // The price comes as the answer to the first press and raises the question whether to pay.
  say(m_activity_boss_inspire_pre_toc{.type = 2, .money = 20});
  EXPECT_TRUE(sees("是否花费"));
  // The boss dies while the question is open, which has to close it.
  say(m_activity_boss_status_toc{.boss_dead = true});
  EXPECT_FALSE(sees("是否花费"));
  // The answer to a purchase may arrive after the death; it must not make the button work again.
  say(m_activity_boss_inspire_toc{.type = 2, .add_attack = 250});  // bought just before
  // The first press has sent a request of its own, which would spoil the check for an empty list
  // below.
  forgetSent();
  pass(1);
  press(inspire);
  EXPECT_TRUE(sent<m_activity_boss_inspire_pre_tos>().empty());
}

TEST_F(ActivityPanels, LeavingTheMazeNamesWhatIsLost) {
  joinActivity(*this, 33, 880001);
  moveTo(*this, 880003);
  press("退 出");
  EXPECT_TRUE(sees("需从第一层重新开始"));
  press("取 消");
  moveTo(*this, 880007);
  // On this floor the step raises the question first; the request is held back until the player
  // confirms, and then goes out once.
  scenePorts.stoneMazeStep({12, 15});
  EXPECT_TRUE(sees("需从第一层重新开始")) << "the exits of the last floor lead out";
  EXPECT_TRUE(sent<m_activity_stone_maze_change_tos>().empty());
  press("确 定");
  EXPECT_EQ(sent<m_activity_stone_maze_change_tos>().size(), 1u);
}

TEST_F(ActivityPanels, MazeExitsAreReportedByCornerAndAtMostEveryTwoSeconds) {
  joinActivity(*this, 33, 880001);
  silence();
  scenePorts.stoneMazeStep({15, 18});
  scenePorts.stoneMazeStep({62, 16});
  // 2.1 is just over the two seconds between reports, so the next step may be reported again.
  // Three steps thus lead to two reports.
  pass(2.1);
  scenePorts.stoneMazeStep({16, 15});
  pass(0.5);
  const auto reports = sent<m_activity_stone_maze_change_tos>();
  ASSERT_EQ(reports.size(), 2u);
  EXPECT_EQ(reports[0].direction, 1);
  EXPECT_EQ(reports[1].direction, 0);
}

TEST_F(ActivityPanels, TheMazesBossIsNotCalledDeadBeforeTheServerHasSpoken) {
  moveTo(*this, ShiMuMiShiModel::secretRoom);
  EXPECT_FALSE(sees("已击杀"));
  // This message leaves everything but the end time at its default, and that is what makes the
  // panel say the boss is slain. Before it the panel knows nothing and must not claim a kill.
  say(m_activity_stone_maze_info_toc{.end_time = inSeconds(600)});
  EXPECT_TRUE(sees("已击杀"));
}

TEST_F(ActivityPanels, ARankOfAnEarlierMazeRunIsForgotten) {
  say(m_activity_stone_maze_info_toc{.end_time = inSeconds(5)});
  // The 7 belongs to a run that ends five seconds after the start of the test. The window stays
  // open past that end, and the info of the next run has to take the way in from it.
  say(m_activity_stone_maze_fetch_toc{7});
  open(OPEN_CLOSE_SHIMU7_NPC_VIEW);
  EXPECT_TRUE(sees("进入密室"));
  pass(6);
  say(m_activity_stone_maze_info_toc{.end_time = inSeconds(1800)});
  EXPECT_FALSE(sees("进入密室"));
}

TEST_F(ActivityPanels, TheBoxPanelAsksAgainWhenTheNextRoundIsDue) {
  silence();
  open(OPEN_CLOSE_ACTIVITY_BOX);
  // Opening the panel sent the first request. The second follows by itself once the three seconds
  // are over, which makes two.
  say(m_activity_box_info_toc{.seq = 1, .next_time = inSeconds(3)});
  EXPECT_EQ(count("未刷新"), 2);
  pass(5);
  EXPECT_EQ(sent<m_activity_box_info_tos>().size(), 2u);
  // Without a next time there is nothing to wait for, so the count of requests stays at two.
  say(m_activity_box_info_toc{.seq = 3});
  pass(5);
  EXPECT_TRUE(sees("无）"));
  EXPECT_EQ(sent<m_activity_box_info_tos>().size(), 2u);
}

// The server is silenced, so these tests give its answers themselves through say(). The VIP level
// of 0 is what the test of the double reward relies on.
struct Escort : InWorld {
  Escort() : InWorld({.level = 80, .vip = 0}) { silence(); }

  void start() {
    say(m_escort_prisoner_info2_toc{50000002, 500, inSeconds(600)});
    // The pause gives the panel time to appear. Tests that need the escort to end before that send
    // the message themselves instead of calling start().
    pass(1.5);
  }
  bool refusedWith(const char* tip) {
    open(OPEN_YASONG_ACCEPT_VIEW);
    // Both halves are needed: a window that opens and shows the tip beside its start button is no
    // refusal.
    return sees(tip) && !sees("开始押送");
  }
};

TEST_F(Escort, TheWindowSaysWhyItStaysClosed) {
  // Nothing is undone between the steps, so each new reason has to outrank those before it: spent
  // attempts over the wrong hour, level 69 over spent attempts, and a running escort over the
  // level.
  EXPECT_TRUE(refusedWith("不在活动时间"));
  say(m_escort_prisoner_info_toc{50000001, 0, 2});
  EXPECT_TRUE(refusedWith("今日押镖次数已经用完"));
  mainRole.level = 69;
  EXPECT_TRUE(refusedWith("70级才可以押送"));
  start();
  EXPECT_TRUE(refusedWith("请完成押送任务"));
}

TEST_F(Escort, MissingCountersAreAskedForRatherThanTakenForNone) {
  // Empty counters mean that the client does not know them yet. Opening the window then has to ask
  // the server instead of refusing as if no attempts were left.
  YasongModel::getInstance().basic_info.reset();
  say(m_activity_start_toc{25});
  // Whatever the start of the activity sends is dropped, so the count below covers the window
  // alone.
  forgetSent();
  open(OPEN_YASONG_ACCEPT_VIEW);
  EXPECT_EQ(sent<m_escort_prisoner_info_tos>().size(), 1u);
  // The prisoner 50000005 is already of the highest grade, so a refresh is answered with a tip and
  // no request goes out.
  say(m_escort_prisoner_info_toc{50000005, 2, 2, 1, 2});
  press("刷新囚犯");
  EXPECT_TRUE(sees("已达到最高等级犯人"));
  EXPECT_TRUE(sent<m_escort_prisoner_refresh_tos>().empty());
}

TEST_F(Escort, APrisonerOutOfSightIsLookedForUntilThePlayerSteers) {
  start();
  press("自动押送");
  pass(1.5);
  EXPECT_EQ(sent<m_escort_prisoner_pos_tos>().size(), 1u);
  // The player takes over while an answer about the prisoner's position may still be under way.
  Dispatcher::dispatchEvent(YASONG_CANCEL_AUTO);
  pass(2);
  forgetSent();
  const MapCell here = ElementsManager::getMyPlayer().lastCell;
  // The late answer names a cell five to the right; the player has to stay where he is. The
  // message holds a cell's coordinates in one byte each, hence the casts.
  say(m_escort_prisoner_pos_toc{GameGlobal.map.mapId, static_cast<std::uint8_t>(here.tx + 5),
                                static_cast<std::uint8_t>(here.ty)});
  pass(3);
  EXPECT_TRUE(sent<m_escort_prisoner_pos_tos>().empty());
  EXPECT_EQ(ElementsManager::getMyPlayer().lastCell, here);
}

TEST_F(Escort, AnEscortThatEndsAtOnceLeavesNoPanel) {
  say(m_escort_prisoner_info2_toc{50000002, 500, inSeconds(600)});
  // The outcome follows without any pause, so the panel of the escort must not turn up after it.
  say(m_escort_prisoner_notify_toc{2});
  pass(2);
  EXPECT_TRUE(sees("押送失败"));
  EXPECT_FALSE(sees("自动押送"));
}

TEST_F(Escort, AnEscortWhoseOutcomeWasLostDoesNotBlockTheNext) {
  // No outcome is ever sent here. Two seconds past the end the panel still stands, so a late
  // outcome could be shown; after eleven more it has to give up.
  say(m_escort_prisoner_info2_toc{50000002, 500, inSeconds(3)});
  pass(5);
  EXPECT_TRUE(sees("自动押送"));
  pass(11);
  EXPECT_FALSE(sees("自动押送"));
  say(m_activity_start_toc{25});
  EXPECT_FALSE(refusedWith("请完成押送任务"));
}

TEST_F(Escort, AnotherRoleFindsNoEscort) {
  start();
  // The model is a singleton and outlives the login, so the escort of the first role has to be
  // cleared for the next one.
  enterLogin(DataGlobal.myId + 1, 1, 1);
  EXPECT_FALSE(YasongModel::getInstance().hasTask());
  EXPECT_FALSE(sees("自动押送"));
}

TEST_F(Escort, ClosingAnUnclaimedSuccessClaimsItSingle) {
  start();
  say(m_escort_prisoner_notify_toc{1});
  // Clearing the view must spare the unclaimed success: its close button is pressed right after.
  PanelManager::clearView();
  press(byPicture("#common/tipsClose.png"));
  GameGlobal.alreadyEnterGame = false;  // the line is lost: a claim would be, too
  // A claim confirmed while out of the game must leave the window open, or the reward could no
  // longer be asked for.
  press("确 定");
  EXPECT_TRUE(sees("押送成功"));
  GameGlobal.alreadyEnterGame = true;
  press(byPicture("#common/tipsClose.png"));
  press("确 定");
  // Closing stands for the single reward, type 1. The request alone does not close the window; the
  // answer does.
  EXPECT_EQ(sent<m_escort_prisoner_fetch_tos>().at(0).type, 1);
  EXPECT_TRUE(sees("押送成功")) << "it is claimed once the answer has come";
  say(m_escort_prisoner_fetch_toc{1});
  EXPECT_FALSE(sees("押送成功"));
}

TEST_F(Escort, ASuccessStaysOnTheNextMapOnlyUntilItIsClaimed) {
  start();
  say(m_escort_prisoner_notify_toc{1});
  // The first change of map comes before the claim, so the window survives it.
  Dispatcher::dispatchEvent(CHANGED_MAP_A);
  EXPECT_TRUE(sees("单倍领取"));
  // Nobody has pressed anything here, so the answer leaves the window standing, but from now on
  // the next change of map removes it.
  say(m_escort_prisoner_fetch_toc{1});
  EXPECT_TRUE(sees("押送成功"));
  Dispatcher::dispatchEvent(CHANGED_MAP_A);
  EXPECT_FALSE(sees("押送成功"));
}

TEST_F(Escort, TheNextOutcomeTakesThePlaceOfTheFirst) {
  start();
  say(m_escort_prisoner_notify_toc{2});
  EXPECT_TRUE(sees("押送失败"));
  // The failure is still on the screen when the next escort starts; the success then has to
  // replace its texts and its button instead of being laid over them.
  start();
  say(m_escort_prisoner_notify_toc{1});
  EXPECT_TRUE(sees("押送成功") && sees("单倍领取") && sees("双倍领取"));
  EXPECT_FALSE(sees("押送失败") || sees("再来一次"));
}

TEST_F(Escort, TheDoubleRewardNeedsAVipLevel) {
  start();
  say(m_escort_prisoner_notify_toc{1});
  press("双倍领取");
  EXPECT_TRUE(sees("VIP1才可双倍领取"));
  EXPECT_TRUE(sent<m_escort_prisoner_fetch_tos>().empty());
}

// Puts a school of fish three cells beside the player and selects it, so each test begins with the
// player on the way there and the collect lock taken.
struct Fishing : InWorld {
  static constexpr int kSchool = 7001;

  Fishing() : InWorld({.level = 90}) {
    silence();
    const MapCell here = ElementsManager::getMyPlayer().lastCell;
    say(m_monster_enter_toc{{{.monsterid = kSchool,
                              .monster_type = 2,
                              .typeid_ = GameConstants::fishMonster,
                              .hp = 1,
                              .max_hp = 1,
                              .pos = practice::posOf({here.tx + 3, here.ty})}}});
    // The monster has to exist on the client before alreadyHave() is dereferenced.
    pass(0.5);
    scenePorts.setSelectFish(*ElementsManager::alreadyHave<Monster>(kSchool));
  }

  // Waits for the client to ask for the catch and answers with the time until the bite. A request
  // from an earlier cast would satisfy the wait at once, so call forgetSent() before casting
  // again. A failed ASSERT_TRUE leaves just this method, not the test that called it.
  void cast(int hookTime) {
    ASSERT_TRUE(until([this] { return !sent<m_collect_start_tos>().empty(); }));
    say(m_collect_start_toc{hookTime, GameConstants::fishMonster});
  }
  std::vector<int> stops() {
    std::vector<int> statuses;
    for (const auto& stop : sent<m_collect_stop_tos>()) statuses.push_back(stop.status);
    return statuses;
  }
};

TEST_F(Fishing, SchoolsAreFishedFromTheirSpot) {
  // The cell of a school is turned into the spot to fish from; a cell that belongs to none comes
  // back unchanged.
  EXPECT_EQ(YuanYangFishModel::getCanFishPath({41, 164}), (MapCell{42, 158}));
  EXPECT_EQ(YuanYangFishModel::getCanFishPath({5, 6}), (MapCell{5, 6}));
}

TEST_F(Fishing, AFishBitesAtAnyHookTimeAndGetsAwayTwoSecondsLater) {
  const auto rod = byPicture("#yuanyangfish/fishBtn.png");
  cast(3050);
  // Pulling before the bite sends nothing.
  press(rod);
  EXPECT_TRUE(stops().empty());
  ASSERT_TRUE(comesToSee("有鱼上钩了", 4));
  press(rod);
  pass(2.2);
  // The pull at the bite sends status 2; about two seconds later status 1 ends the fishing, which
  // also removes the rod and frees the lock.
  EXPECT_EQ(stops(), (std::vector{2, 1}));
  EXPECT_FALSE(sees(rod));
  EXPECT_FALSE(DataGlobal.collect_lock);
}

TEST_F(Fishing, WalkingAwayGivesUpAlsoBeforeTheAnswer) {
  ASSERT_TRUE(until([this] { return !sent<m_collect_start_tos>().empty(); }));
  // The request is out but unanswered. The answer that cast() gives afterwards has to be met with
  // a stop of status 1, not with waiting for a bite.
  Dispatcher::dispatchEvent(YASONG_CANCEL_AUTO);  // the joystick
  cast(9000);
  EXPECT_EQ(stops(), std::vector{1});
  EXPECT_FALSE(sees("正在等待上钩"));

  // Drops the first request, so that cast() waits for the new one, and the first stop, so that one
  // stop is expected again.
  forgetSent();
  scenePorts.setSelectFish(*ElementsManager::alreadyHave<Monster>(kSchool));
  cast(9000);
  EXPECT_TRUE(sees("正在等待上钩"));
  Dispatcher::dispatchEvent(FIND_WAY);
  pass(0.5);
  EXPECT_EQ(stops(), std::vector{1});
  EXPECT_FALSE(sees("正在等待上钩"));
}

TEST_F(Fishing, SteeringOffTheWayFreesTheLock) {
  // The lock is already taken while the player walks to the school, so giving up on the way has to
  // free it although no catch was asked for.
  EXPECT_TRUE(DataGlobal.collect_lock);
  Dispatcher::dispatchEvent(YASONG_CANCEL_AUTO);
  pass(4);
  EXPECT_FALSE(DataGlobal.collect_lock);
  EXPECT_TRUE(sent<m_collect_start_tos>().empty());
}

TEST_F(Fishing, BeingOutOfRangeEndsIt) {
  // This error ends the fishing from the client's side: no stop or answer from the server follows
  // it here.
  say(m_common_error_toc{.error_code = 5002});
  EXPECT_TRUE(sees("钓鱼失败，不在钓鱼范围内"));
  EXPECT_FALSE(DataGlobal.collect_lock);
}

}  // namespace
