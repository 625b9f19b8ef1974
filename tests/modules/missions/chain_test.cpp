// The main chain, played against the practice server.
#include "gamecore/modules/instances/dailyFB/daily_fb_events.h"
#include "gamecore/modules/missions/mission/mission.h"
#include "gamecore/modules/missions/mission/player_guide_module.h"
#include "gamecore/proto/goods.h"
#include "gamecore/proto/mirror_race.h"
#include "gamecore/proto/mission.h"
#include "gamecore/scene/combat/auto_fight.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/my_role.h"
#include "practice/world.h"
#include "tests/modules/missions/missions_fixture.h"
#include "tests/support/game_test.h"
#include "tests/support/mission_follower.h"
#include "tests/support/player.h"

namespace missionTests {
namespace {

struct Chain : GameTest {
  static std::string whereItStands() { return MissionFollower::whereItStands(); }
};

// The follower counts the touches it needs beyond dialogues, and that count must still be 0 after
// the first kills.
TEST_F(Chain, FromTheWelcomeToTheFirstKillsNothingButDialoguesIsTouched) {
  enter(villager());
  EXPECT_TRUE(PlayerGuideModule::getInstance().isWelcomeShow);
  press(byPicture("#welcome/3.png"));
  EXPECT_FALSE(PlayerGuideModule::getInstance().isWelcomeShow);
  ASSERT_TRUE(comesToSee("接受任务", 60));
  EXPECT_TRUE(sees("你终于醒了"));
  press("接受任务");

  MissionFollower newcomer(*this);
  ASSERT_TRUE(newcomer.playTo(100004)) << whereItStands();
  // The first reward may lie in the bag or be worn already, so either one will do.
  EXPECT_TRUE(BagModel::getInstance().getCurGoodsNum() > 1 || !practice::worn(onServer()).empty());
  // Stopping at one kill of two shows that the counter moves between the kills and not only at the
  // end.
  ASSERT_TRUE(newcomer.playUntil([] { return sees("(1/2)"); })) << whereItStands();
  ASSERT_TRUE(newcomer.playTo(100005)) << whereItStands();
  EXPECT_EQ(newcomer.touches, 0);
}

struct Newcomer {
  int category, serverDay;
  bool merged = false;
};
struct VillageChain : Chain, testing::WithParamInterface<Newcomer> {};

TEST_P(VillageChain, TheTrackerLeadsEachClassToItsEndAliveOnNewAndOldServers) {
  Start start = villager();
  start.category = GetParam().category;
  start.sex = start.category == 2 ? 2 : 1;
  start.serverDay = GetParam().serverDay;
  // The villager's own preparation is copied into born before it is overwritten, and runs first;
  // without that copy the character would lose the setup that makes him a villager.
  start.prepare = [this, born = start.prepare](practice::Character& character) {
    born(character);
    if (GetParam().merged) server().command("merged 1");
  };
  enter(start);
  MissionFollower newcomer(*this);
  ASSERT_TRUE(newcomer.playTo(100030)) << whereItStands();
  // Side missions must stay hidden up to here and be on offer once the main chain has run out,
  // which shows as a null main mission.
  EXPECT_FALSE(sees("支线·"));
  ASSERT_TRUE(newcomer.playUntil([] { return !MissionModel::getInstance().getMainMission(); }))
      << whereItStands();
  EXPECT_EQ(practice::total(onServer(), practice::Deeds::finishedMission), 57);
  EXPECT_EQ(newcomer.deaths, 0);
  EXPECT_TRUE(sees("支线·"));
}
INSTANTIATE_TEST_SUITE_P(Classes, VillageChain,
                         testing::Values(Newcomer{1, 1}, Newcomer{2, 6}, Newcomer{3, 60},
                                         Newcomer{2, 60, true}),
                         [](const auto& test) {
                           // GoogleTest takes no blanks or dashes in these names and each must be
                           // unique. Newcomer{2, 60, true} becomes class2day60merged.
                           return fmt::format("class{}day{}{}", test.param.category, test.param.serverDay,
                                              test.param.merged ? "merged" : "");
                         });

TEST_F(Chain, WhoeverTapsOnAndOnAtTheTrackerTakesHisMissions) {
  enter();
  const int first = MissionModel::getInstance().getMainMission()->id;
  // The spot is measured once, and all twelve taps land on it whatever has opened there since, as
  // with a player who does not look.
  const Vec2 row = player::boundsOf(*player::sees("主线·")).center();
  for (int taps = 0; taps < 12; ++taps) player::tapAgain(row), pass(0.2);
  EXPECT_NE(MissionModel::getInstance().getMainMission()->id, first) << whereItStands();
}

TEST_F(Chain, TheTrackerLeadsANewcomerThroughTheCampsChainIntoTheVillages) {
  enter();
  MissionFollower newcomer(*this);
  EXPECT_TRUE(newcomer.playTo(100031)) << whereItStands();
  EXPECT_EQ(practice::total(onServer(), practice::Deeds::finishedMission), 40);
}

TEST_F(Chain, WhatHasUsedUpTheDaysTriesCountsForTheMissionThatAsksForIt) {
  enter({.level = 70});
  // The deed is recorded before the mission starts, so acceptance has to look back at what was
  // done earlier and finish the mission at once.
  practice::did(onServer(), practice::Deeds::clearedInstance, 2, 640001);
  practice::startMission(onServer(), 100033);
  onServer().ask(m_mission_do_tos{100033});
  EXPECT_EQ(practice::missionsOf(onServer()).at(0).current_status, MissionConstant::STATUS_FINISH);
}

// The mission is complete as soon as the duel begins, while the player stands in an arena from
// which no path leads to the hand-in.
TEST_F(Chain, AMissionThatADuelFinishesAsItBeginsWaitsForItsEnd) {
  constexpr int ladder = 100027, arena = 710001;
  const auto isToldOfNoWay = [] { return sees("该点不能通过寻路直接到达"); };
  const MissionModel& model = MissionModel::getInstance();
  enter({.level = 60});
  travelTo(*this, 100001);
  practice::startMission(onServer(), ladder);
  onServer().ask(m_mission_do_tos{ladder});
  onServer().ask(m_mirror_race_match_tos{});
  ASSERT_TRUE(until([] { return GameGlobal.map.mapId == arena; }));
  pass(0.5);
  ASSERT_EQ(model.getMainMission()->current_status, STATUS_FINISH);
  EXPECT_FALSE(isToldOfNoWay());
  // Following the link by hand brings up the message, which proves that its absence before meant
  // that nobody had tried to walk.
  MissionController::onMissionLink(*model.getMainMission());
  pass(0.5);
  EXPECT_TRUE(isToldOfNoWay()) << "he asks for it himself";
  EXPECT_TRUE(until([&] { return model.getMainMission()->id != ladder; }, 180)) << whereItStands();
}

struct FullBag : Chain {
  static constexpr int city = 105310;

  // The server's bag and the client's view of it must change together, or the two would disagree
  // about whether there is room.
  void setCells(std::size_t cells) {
    auto& bag = practice::bagOf(onServer());
    bag.grid_number = static_cast<std::int16_t>(cells);
    say(m_goods_bag_content_toc{{.grid_number = bag.grid_number}});
  }
  void killTheDemon() {
    constexpr int mission = 100057, demon = 105301001;
    enter({.veteran = true});
    practice::startMission(onServer(), mission);
    onServer().ask(m_mission_do_tos{mission});
    // One hit point makes the fight short, and the player is set down at the demon's own cell so
    // that no long walk comes first.
    for (practice::Monster& one : server().map(city).monsters)
      if (one.info.typeid_ == demon) one.info.hp = 1, travelTo(*this, city, practice::cellOf(one.info.pos));
    // As many cells as goods leaves no room at all. This has to happen before the fight, so that
    // the drops find the bag full.
    setCells(practice::bagOf(onServer()).goods.size());
    press("击杀 皇城魔王");
    ASSERT_TRUE(comesToSee("请先整理背包", 60)) << whereItStands();
  }
};

TEST_F(FullBag, LeavesNoBossesDropsBehind) {
  killTheDemon();
  const std::size_t carried = practice::bagOf(onServer()).goods.size();
  // The player must stay by the drops for the whole 70 seconds. Only once 50 cells are free may he
  // pick them up and leave the city.
  pass(70);
  EXPECT_FALSE(ElementsManager::getMyPlayer().isWalkOrRun());
  setCells(carried + 50);
  EXPECT_TRUE(until([] { return GameGlobal.map.mapId != city; }, 60)) << whereItStands();
  EXPECT_GT(practice::bagOf(onServer()).goods.size(), carried);
  EXPECT_TRUE(server().map(city).drops.empty());
}

TEST_F(FullBag, TurnsNobodyRoundWhoHasGoneOn) {
  const auto isOnItsWay = [] { return ElementsManager::getMyPlayer().isWalkOrRun(); };
  killTheDemon();
  press("主线·回复"), pass(1);  // closes the question
  // The first tap only closed the question; this one sets him walking. Room in the bag must then
  // not call him back to the drops.
  press("主线·回复");
  ASSERT_TRUE(until(isOnItsWay, 2));
  setCells(practice::bagOf(onServer()).goods.size() + 50);
  pass(1);
  EXPECT_TRUE(isOnItsWay() && !BattleModule::isAutoFight) << "to the hand-in";
}

TEST_F(FullBag, LeadsNobodyAwayWhoFightsOnThere) {
  killTheDemon();
  press("主线·回复"), pass(1);  // closes the question
  // Here the player has chosen to fight on. A minute after room appears the fight must still run,
  // so the freed cells may not restart the mission's walk.
  press(byKey("autoFightBtn")), pass(2);
  setCells(practice::bagOf(onServer()).goods.size() + 50);
  pass(60);
  EXPECT_TRUE(BattleModule::isAutoFight);
}

TEST_F(Chain, NoMissionCoversTheExperienceThatWaitsToBeClaimed) {
  constexpr int mission = 100040;
  enter({.level = 67});
  travelTo(*this, 100002, {90, 72});
  practice::startMission(onServer(), mission);
  onServer().ask(m_mission_do_tos{mission});
  open(EventType::OPEN_CLOSE_DAILY_FB_VIEW, {.index = 2});
  press("进入副本");
  pass(2);
  for (int guards = 0; guards < 8; ++guards) press(byKey("lowBtn")), pass(2);
  press(byKey("startBtn"));
  ASSERT_TRUE(comesToSee("你可领取", 150));
  press("退出");
  // A running mission gets 90 seconds to lead the player off or open a window over the reward. If
  // it did, the claim button could not be pressed.
  pass(90);
  press("免费领取");
  EXPECT_TRUE(sees("获得 经验"));
}

// At level 59 the mission for 67 is out of reach, so the tracker shows 59/67 and its tap lists
// ways to gain levels, leaving out the one that opens a single level later.
TEST_F(Chain, AMissionThatWaitsForALevelOffersTheOpenRoutes) {
  enter({.level = 59});
  practice::startMission(onServer(), 100044);
  pass(0.2);
  EXPECT_TRUE(sees("(67级可接)"));
  EXPECT_TRUE(sees("当前等级:59/67"));
  press("主线·");
  EXPECT_TRUE(sees("等级不足，请先升级"));
  EXPECT_TRUE(sees("寻宝"));
  EXPECT_FALSE(sees("日常副本")) << "opens at level 60";
  // A touch beside the list closes it.
  touch({700, 400});
  EXPECT_FALSE(sees("寻宝"));

  // Reaching exactly 67 is enough, and the tracker must notice it without being tapped.
  server().command("level 67");
  EXPECT_TRUE(until([] { return !sees("级可接"); }));
}

}  // namespace
}  // namespace missionTests
