/*
 * Checks instances from entry to exit: entries left, countdowns, kill goals, claiming the reward,
 * and the question asked before a paid entry is given up. Kill goals are forged through
 * m_copy_enter_toc and advanced with m_copy_monster_toc; once they are met, leaving is free and
 * claims the reward on the way. Tests that count requests usually go to the map first and silence
 * the server afterwards, since the move itself needs it. The dormant group plays its instances
 * mostly against the practice server, fights included.
 */
#include "gamecore/modules/instances/dungeon/dungeon.h"
#include "gamecore/common/common_events.h"
#include "gamecore/common/travel.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/hud/mainUI/main_screen.h"
#include "gamecore/modules/instances/boss/boss.h"
#include "gamecore/modules/instances/dungeon/dungeon_model.h"
#include "gamecore/modules/instances/dungeon/fb_count_down_model.h"
#include "gamecore/modules/instances/dungeon/leaving.h"
#include "gamecore/proto/activity.h"
#include "gamecore/proto/common_fb.h"
#include "gamecore/proto/exam.h"
#include "gamecore/scene/scene_module.h"
#include "gamecore/ui/owner.h"
#include "tests/modules/instances/instance_test.h"
#include "tests/support/game_test.h"
#include "tests/support/player.h"

namespace {

constexpr int town = 100001;

// Server day 1 matters to the month card test, where one instance opens only on day 2.
struct Dungeons : InWorld {
  Dungeons() : InWorld({.level = 80, .vip = 1, .serverDay = 1}) {}

  // The order is fixed: a silenced server would not carry out the move.
  void silentlyOn(int mapId) {
    moveTo(*this, mapId);
    silence();
  }
  // Reports a single guard; an alive value of 0 means that the section is cleared.
  void sayTempleBoss(std::uint8_t alive) { say(m_common_fb_boss_list_toc{{{52000101, alive, 1, "守护"}}}); }
  std::size_t claims() const { return sent<m_copy_reward_tos>().size(); }
  DungeonModel& model = DungeonModel::getInstance();
};

TEST_F(Dungeons, EntriesAndCooldownsFollowTheServer) {
  silence();
  say(m_copy_progress_toc{{{640001, 0, 3}, {630004, 0, 3}, {620001, 0, 2}, {620014, 0, 5}}});
  // Entering 630004 makes the client itself count down from 3 to 2, while 640001 stays at 3 until
  // the server says otherwise.
  say(m_copy_enter_toc{.map_id = 640001});
  say(m_copy_enter_toc{.map_id = 630004});
  EXPECT_EQ(model.getFBRemainNumByMapId(640001), 3) << "the server reports these itself";
  EXPECT_EQ(model.getFBRemainNumByMapId(630004), 2);
  EXPECT_EQ(model.getFBRemainNumByMapId(640002), 0);
  // Without a map id the result is 2, not the 12 that the four maps now add up to.
  EXPECT_EQ(model.getFBRemainNumByMapId(), 2) << "620014 needs a grade";

  // The list is flat and holds pairs of map and time: 1 with 5000, 2 with 8600. The 3 at the end
  // has no partner and must yield 0, and 5000 is a time, so asking for it as a map yields 0 too.
  say(m_copy_cdfb_toc{{1, 5000, 2, 8600, 3}});
  EXPECT_EQ(model.getCDByMapId(2), 8600);
  EXPECT_EQ(model.getCDByMapId(3), 0);
  EXPECT_EQ(model.getCDByMapId(5000), 0);
}

TEST_F(Dungeons, ACountdownRunsOnlyItsOwnCallbackAndGoesWithItsOwner) {
  const engine::Ref<> owner = LayerManager::uiLayer->addChild(engine::make<engine::Node>());
  int first = 0, chained = 0;
  FBCountDownModel::showCountDown(*owner, {.totalNum = 2, .atZero = [&] { ++first; }});
  // Replaces the running countdown. The first would have been due after 2 seconds, so its callback
  // must be dropped, not just its picture.
  FBCountDownModel::showCountDown(*owner, {.totalNum = 1});
  pass(3);
  EXPECT_EQ(first, 0);

  const auto next = [&] {
    FBCountDownModel::showCountDown(*owner, {.totalNum = 5, .atZero = [&] { ++chained; }});
  };
  // The callback starts another countdown from within the end of this one. Clearing up after zero
  // must not take the new one away.
  FBCountDownModel::showCountDown(*owner, {.totalNum = 1, .atZero = next});
  pass(2);
  EXPECT_TRUE(FBCountDownModel::isRunning());
  // The chained countdown has at most 5 seconds to go, so 6 seconds without a call show that it
  // ended with its owner.
  owner->removeFromParent();
  pass(6);
  EXPECT_EQ(chained, 0);
}

TEST_F(Dungeons, WindowsLieOverTheCountdown) {
  FBCountDownModel::showCountDown(*LayerManager::uiLayer, {.totalNum = 4711});
  open(EventType::OPEN_CLOSE_BAG_VIEW);
  const std::vector<std::string> frontToBack = player::reads();
  // Texts are listed from front to back, so the smaller position lies on top. A countdown that was
  // missing altogether would also pass here, as its position would be the end of the list; the
  // next check excludes that.
  EXPECT_LT(std::ranges::find(frontToBack, "背 包"), std::ranges::find(frontToBack, "4711"));
  EXPECT_TRUE(sees("4711"));
}

TEST_F(Dungeons, AnAdvancementInstanceCountsOnlyTheWantedKills) {
  silentlyOn(630003);
  // The goals come in threes of type, wanted and killed: 2 of type 7 with 1 done, and 1 of type 8
  // with none. The 9 at the end is an incomplete group and must be ignored. Killing a 9 and an 8
  // thus gives 2/3, and the 7 completes it.
  say(m_copy_enter_toc{.map_id = 630003, .monster_list = {7, 2, 1, 8, 1, 0, 9}});
  for (const int type : {9, 8}) say(m_copy_monster_toc{type});
  EXPECT_TRUE(sees("怪物2/3"));
  EXPECT_FALSE(sees("领取奖励"));
  say(m_copy_monster_toc{7});
  press("2倍领取");
  press("确 定");
  EXPECT_EQ(sent<m_copy_reward_tos>().at(0).reward_type, 2);
}

TEST_F(Dungeons, ARefusedClaimStaysOpenAndATakenOneIsNotRepeated) {
  silentlyOn(640001);
  say(m_map_option_toc{.countdown = inSeconds(70)});
  // Type 0 stands for any monster, so this goal of 1 is met from the start.
  say(m_copy_enter_toc{.map_id = 640001, .monster_list = {0, 1, 1}});
  // A refusal must leave the claim button usable. After the accepted claim neither another kill
  // nor the end of the 70 seconds may send a second one.
  say(m_copy_reward_toc{.error_code = 7, .copy_type = 7});
  press("领取奖励");
  say(m_copy_reward_toc{.copy_type = 7});
  say(m_copy_monster_toc{5});
  pass(75);
  EXPECT_EQ(claims(), 1u);

  say(m_map_option_toc{.countdown = inSeconds(10)});
  EXPECT_TRUE(sees("剩余时间：00:00:10")) << "no claim has to be in time any more";
}

TEST_F(Dungeons, AnEarnedRewardIsClaimedOnLeavingButNotByAskingWhatThatCosts) {
  silentlyOn(640001);
  say(m_copy_enter_toc{.map_id = 640001, .monster_list = {0, 1, 1}});
  // Asking whether leaving is free only looks. The claim belongs to askToLeave(), which must send
  // it before the player is gone.
  EXPECT_TRUE(Instances::isLeavingFree());
  EXPECT_EQ(claims(), 0u);
  Instances::askToLeave(ui::noWindow(), [] {});
  EXPECT_EQ(claims(), 1u);
}

TEST_F(Dungeons, TheClockRecoversFromAPastEndAndClaimsWhenItRunsOut) {
  silentlyOn(640001);
  say(m_map_option_toc{.countdown = inSeconds(100)});
  // An end that has already passed must not stop the clock for good: the next message sets 10
  // seconds, and the claim is due when these run out.
  say(m_map_option_toc{.countdown = inSeconds(-5)});
  say(m_map_option_toc{.countdown = inSeconds(10)});
  say(m_copy_enter_toc{.map_id = 640001, .monster_list = {0, 1, 1}});
  EXPECT_EQ(claims(), 0u);
  pass(12);
  EXPECT_EQ(claims(), 1u);
}

TEST_F(Dungeons, APanelAndItsCountdownDoNotFollowIntoAnotherInstance) {
  moveTo(*this, 640001);
  // The met goal brings up the claim with its countdown; both belong to 640001 and must be gone in
  // 640002.
  say(m_copy_enter_toc{.map_id = 640001, .monster_list = {0, 1, 1}});
  moveTo(*this, 640002);
  EXPECT_FALSE(sees("领取奖励"));
  EXPECT_FALSE(FBCountDownModel::isRunning());
}

TEST_F(Dungeons, ThereIsAWayOutWhereTheServerTellsNothing) {
  for (const int mapId : {640001, 640010, 520003, 61001, 812001}) {
    moveTo(*this, mapId);
    press("退出");
    // Some of these maps ask before letting the player go and others do not, so the confirmation
    // is pressed only if it is there.
    if (sees("确 定")) press("确 定");
    EXPECT_TRUE(until([mapId] { return GameGlobal.map.mapId != mapId; }, 3)) << mapId;
    pass(1.5);
    EXPECT_FALSE(sees("退出")) << mapId;
  }
}

TEST_F(Dungeons, LeavingAsksWhereTheEntryWouldBePaidAgain) {
  for (const auto& [mapId, spent] : {std::pair{790001, "龙穴卷轴X1不会返还"},
                                     {520002, "本次挑战机会和副本卷轴X1不会返还"},
                                     {640010, "本次挑战机会不会返还"},
                                     {820001, "幻镜卷轴X1不会返还"},  // the NPC takes it
                                     {800001, "暗殿卷轴X1和50绑元不会返还"},
                                     {510003, "200元宝不会返还"}}) {  // of whoever is no VIP
    moveTo(*this, mapId);
    // Every way of leaving has to end in the same question. The first falls back on the main
    // screen's button where the map offers no exit button.
    const std::function<void()> waysOut[] = {
        [this] { sees("退出") ? press("退出") : press(MainScreen::getGuaJiBtn()); },
        [this] { press(MainScreen::getGuaJiBtn()); },
        [] { SceneModule::startTransfer(town, 60, 60); },   // the map window, a link
        [] { SceneModule::startTransfer2(town, 60, 60); },  // the boss hall
        [] { SceneModule::startChangeMap(town, 60, 60); },  // an exit on the map
        [] { BossController::m_activity_deliver_tos(1); },  // an invitation
        [] { ProtoManager::send(m_activity_quit_tos{}); },  // a button that has forgotten to ask
    };
    // Each question is cancelled before the next way is tried. After all seven the player must
    // still be on the map, so none of them may send anything ahead of the answer.
    for (const auto& leave : waysOut) {
      leave();
      EXPECT_TRUE(sees(spent)) << mapId;
      press("取 消");
    }
    pass(1);
    EXPECT_EQ(GameGlobal.map.mapId, mapId);
  }
}

TEST_F(Dungeons, TravellingOnAsksOnceAndDoesThereWhatItIsFor) {
  moveTo(*this, 790001);
  int arrivals = 0;
  // The callback has to outlast the question and then run once on arrival, not once for the
  // request and again for the confirmation.
  GameUtil::carryToMap(town, [&] { ++arrivals; });
  press("确 定");
  ASSERT_TRUE(until([] { return GameGlobal.map.mapId == town; }, 3));
  pass(2);
  EXPECT_EQ(arrivals, 1);
  EXPECT_FALSE(sees("不会返还"));

  moveTo(*this, 790001);
  // The question is still open when the player is moved to the town by other means; it has lost
  // its object and must close.
  GameUtil::carryToMap(town);
  moveTo(*this, town);
  EXPECT_FALSE(sees("不会返还")) << "the server has led the player out meanwhile";
}

TEST_F(Dungeons, WhileTheMapChangesNothingElseTakesThePlayerAway) {
  silentlyOn(town);
  int arrivals = 0;
  GameUtil::carryToMap(51003, [&] { ++arrivals; });
  // The server has agreed but the new map is not there yet. In this gap further journeys, an
  // invitation and the question on leaving must all do nothing, or they would act on a map that is
  // being left.
  say(m_map_change_map_toc{.succ = true, .mapid = 51003});
  forgetSent();
  SceneModule::startTransfer(810013, 60, 60);
  SceneModule::startTransfer(town, 60, 60);
  BossController::m_activity_deliver_tos(1);
  Instances::askToLeave(ui::noWindow(), [] { ADD_FAILURE() << "a stone is used up"; });
  EXPECT_TRUE(sent<m_map_transfer_tos>().empty());
  EXPECT_TRUE(sent<m_activity_deliver_tos>().empty());
  // Now the move is completed, and the callback of the first journey must still run despite the
  // attempts in between.
  silence(false);
  moveTo(*this, 51003);
  pass(2);
  EXPECT_EQ(arrivals, 1);
}

TEST_F(Dungeons, WhoHasWonLeavesWithoutAQuestion) {
  silentlyOn(630003);
  // Two kills of any type are wanted. At 0 and 1 the question comes; at 2 the journey goes ahead
  // and sends the claim by itself.
  say(m_copy_enter_toc{.map_id = 630003, .monster_list = {0, 2, 0}});
  const auto isAsked = [this] {
    SceneModule::startTransfer(town, 60, 60);
    const bool asked = sees("不会返还");
    // Cancelling puts the player back where he was, so that the helper can be called again.
    if (asked) press("取 消");
    return asked;
  };
  EXPECT_TRUE(isAsked());
  say(m_copy_monster_toc{1});
  EXPECT_TRUE(isAsked());
  say(m_copy_monster_toc{1});
  EXPECT_FALSE(isAsked());
  EXPECT_EQ(claims(), 1u) << "the reward comes along";
}

TEST_F(Dungeons, ARewardThatIsReadyComesAlongAlsoBehindTheQuestionOnGivingItUp) {
  silentlyOn(640001);
  say(m_copy_enter_toc{.map_id = 640001, .monster_list = {5, 1, 0}});
  press("退出");
  EXPECT_TRUE(sees("退出副本将无法领取奖励"));
  // The goal is met while the question is open. Confirming must look at the state of now and not
  // that of the first press, or the reward would be lost with the quit.
  say(m_copy_monster_toc{5});
  press("确 定");
  EXPECT_EQ(claims(), 1u);
  EXPECT_EQ(sent<m_copy_quit_tos>().size(), 1u);
}

TEST_F(Dungeons, TheLastTempleSectionIsLeftOnceAlsoAfterATimePush) {
  silentlyOn(520012);
  say(m_map_option_toc{.countdown = inSeconds(180)});
  sayTempleBoss(0);
  pass(10);
  // 170 seconds after 10 have passed is the same end as before. The message must neither restart
  // nor double the wait for leaving: nothing is sent by 25 seconds, and exactly one quit by 35.
  say(m_map_option_toc{.countdown = inSeconds(170)});
  EXPECT_TRUE(isGrey("下一关"));
  pass(15);
  EXPECT_TRUE(sent<m_common_fb_quit_tos>().empty());
  pass(10);
  EXPECT_EQ(sent<m_common_fb_quit_tos>().size(), 1u);
}

TEST_F(Dungeons, TheTempleMovesOnByItselfForAMonthCard) {
  holdMonthCard(*this, 1);
  silentlyOn(520101);
  say(m_map_option_toc{.countdown = inSeconds(180)});
  sayTempleBoss(1);
  // Switching this on is not enough while the guard lives: 12 seconds pass without a request. Only
  // the report of its death leads on from 520101 to 520102.
  press(byKey("autoBtn"));
  pass(12);
  EXPECT_TRUE(sent<m_common_fb_enter_tos>().empty());
  sayTempleBoss(0);
  pass(15);
  ASSERT_EQ(sent<m_common_fb_enter_tos>().size(), 1u);
  EXPECT_EQ(sent<m_common_fb_enter_tos>()[0].fb_map_id, 520102);
}

TEST_F(Dungeons, FarmingWindowsSayWhatIsMissing) {
  const std::pair<WindowEvent*, const char*> cases[] = {
      {&EventType::OPEN_CLOSE_ZHUAN_SHENG_FB_VIEW, "不能跳转地图：转生神殿卷轴数量不足"},
      {&EventType::OPEN_CLOSE_XUKONGHAIYU_FB_VIEW, "转生等级不足，无法进入"},
      {&EventType::OPEN_CLOSE_YUEKADABAO_VIEW, "月卡会员才能进入该地图!"}};
  for (const auto& [window, tip] : cases) {
    open(*window);
    press("进入地图");
    EXPECT_TRUE(sees(tip));
    close(*window);
  }
  EXPECT_TRUE(sent<m_map_change_map_tos>().empty());

  open(EventType::OPEN_CLOSE_ZHUAN_SHENG_FB_VIEW);
  // The window is already open when the scroll arrives, so its count has to be updated in place.
  practice::give(onServer(), {practice::item(1261322)});
  pass(0.2);
  EXPECT_TRUE(sees("（1/1）"));
}

TEST_F(Dungeons, AMonthCardOpensItsMapAndSweepsWithoutAQuestion) {
  holdMonthCard(*this, 1);
  open(EventType::OPEN_CLOSE_EVERYDAY_FB_VIEW, {.index = 2});
  press("扫荡副本");
  // The fixture stands on server day 1, so the first sweep is refused; 630003, chosen next, is
  // already open.
  EXPECT_EQ(count("开服第2天可挑战"), 2);
  press(byPicture("#everyDayFB/630003.png"));
  press("扫荡副本");
  player::tapAgain(player::boundsOf(*find("扫荡副本")).center());
  ASSERT_EQ(sent<m_copy_sweep_tos>().size(), 1u) << "a double touch sweeps once";
  EXPECT_EQ(sent<m_copy_sweep_tos>()[0].map_id, 630003);

  close(EventType::OPEN_CLOSE_EVERYDAY_FB_VIEW);
  open(EventType::OPEN_CLOSE_YUEKADABAO_VIEW);
  press("进入地图");
  EXPECT_TRUE(until([] { return GameGlobal.map.mapId == 810011; }));
}

TEST_F(Dungeons, TheCardBossIsOnlyForHolders) {
  DungeonController::requestEnterFB(650003);
  EXPECT_TRUE(comesToSee("月卡会员才能进入该地图!", 2));
  holdMonthCard(*this, 1);
  // The same request as before, so the card alone makes the difference.
  DungeonController::requestEnterFB(650003);
  EXPECT_TRUE(until([] { return GameGlobal.map.mapId == 650003; }, 3));
}

TEST_F(Dungeons, TheExperienceCounterEndsOnTheGainAndANewOneReplacesIt) {
  Dispatcher::dispatchEvent(EventType::EXP_ADD_ANI_EFF, {.num = 125000});
  // Comes while the first counter is still running; a single background on screen shows that the
  // two do not pile up.
  Dispatcher::dispatchEvent(EventType::EXP_ADD_ANI_EFF, {.num = 3456});
  EXPECT_EQ(count(byPicture("#common/expAddBg.png")), 1);
  EXPECT_TRUE(comesToSee(byPicture("#common/expQiu.png"), 1.5));
  EXPECT_FALSE(sees(byPicture("#common/expAddBg.png")));
  pass(1);
  EXPECT_FALSE(sees(byPicture("#common/expQiu.png")));
}

struct DormantInstances : InWorld {
  DormantInstances() : InWorld({.veteran = true, .dormant = true}) {}
};

TEST_F(DormantInstances, AnEmptyListClearsTheAdvancedBosses) {
  open(EventType::OPEN_CLOSE_JINJIE_BOSS_VIEW);
  press("进入地图");
  ASSERT_TRUE(comesToSee("可击杀"));
  slay(*this);
  EXPECT_TRUE(sees("已击杀"));
  press("召唤");
  // The first press opens the choice, and this one picks the button in the row of the third stage.
  press("召唤", beside("3阶"));
  EXPECT_TRUE(comesToSee("可击杀")) << "a summoned boss";
  slay(*this);
  // An empty list is news as well: it must clear the bosses shown and not be passed over as a
  // message without content.
  say(m_advboss_fb_boss_info_toc{});
  EXPECT_FALSE(sees("已击杀"));
}

TEST_F(DormantInstances, TheRewardDialogStaysUntilASweepIsClaimed) {
  open(EventType::OPEN_CLOSE_DUNGEON_REWARD_VIEW, {.data = DungeonReward{630003, true}});
  press(byPicture("#common/tipsClose.png"));
  EXPECT_TRUE(sees("您还未领取奖励！"));
  // The claim of this dialog travels as a sweep request with the chosen reward type, and only then
  // may the dialog go.
  press("2倍领取");
  EXPECT_EQ(sent<m_copy_sweep_tos>().at(0).reward_type, 2);
  EXPECT_FALSE(sees("领奖提示"));
}

TEST_F(DormantInstances, TheRewardDialogClosesWhenItsClaimGetsNoAnswer) {
  open(EventType::OPEN_CLOSE_DUNGEON_REWARD_VIEW, {.data = DungeonReward{630003, true}});
  // With no answer coming, the dialog would hold the player for ever if it insisted on one. Having
  // sent the claim must be enough to let it close.
  silence();
  press("领取奖励");
  press(byPicture("#common/tipsClose.png"));
  EXPECT_FALSE(sees("领奖提示"));
}

TEST_F(DormantInstances, TheMountPanelCountsKills) {
  open(EventType::OPEN_CLOSE_JIPINGZUOJIFB_VIEW);
  press("进入地图");
  pass(2);
  slay(*this, 2);
  EXPECT_TRUE(sees("（2/6）"));
}

TEST_F(DormantInstances, AFailedTrialAndTheMountInstanceCanBeLeft) {
  // Hides the constant of the same name: here it is whichever map this player starts on.
  const int town = GameGlobal.map.mapId;
  const auto leave = [&] {
    ASSERT_NE(GameGlobal.map.mapId, town);
    press("退出");
    if (sees("确 定")) press("确 定");
    EXPECT_TRUE(until([town] { return GameGlobal.map.mapId == town; }, 3));
    pass(1.5);
    EXPECT_FALSE(sees("退出"));
  };
  BossController::m_exam_enter_tos();
  pass(2);
  // A failed trial does not lead the player out by itself: after the message he must still find
  // the exit button.
  say(m_exam_finish_toc{.passed = false});
  press("确 定");
  leave();

  DungeonController::requestEnterFB(640010);
  pass(2);
  leave();
}

TEST_F(DormantInstances, TheTrialIsEnteredPassedAndLeft) {
  const int town = GameGlobal.map.mapId;
  open(EventType::ENTER_HEROFB_ENTRY_VIEW, {.data = TrialMission{10000147, 60, TrialMission::accepted}});
  press(byKey("button"));
  ASSERT_TRUE(until([town] { return GameGlobal.map.mapId != town; }));
  pass(2);
  slay(*this);
  // Winning sends the player home without a press. The 8 seconds leave room for the 5 that a
  // passed trial waits.
  EXPECT_TRUE(until([town] { return GameGlobal.map.mapId == town; }, 8));
}

}  // namespace
