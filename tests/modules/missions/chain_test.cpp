// The main chain, played against the practice server.
#include "gamecore/modules/missions/mission/player_guide_module.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/my_role.h"
#include "tests/modules/missions/missions_fixture.h"
#include "tests/support/game_test.h"
#include "tests/support/mission_follower.h"

namespace missionTests {
namespace {

struct Chain : GameTest {
  static std::string whereItStands() { return MissionFollower::whereItStands(); }
};

TEST_F(Chain, FromTheWelcomeToTheFirstKillsNothingButDialoguesIsTouched) {
  enter(villager());
  EXPECT_TRUE(PlayerGuideModule::getInstance().isWelcomeShow);
  press(byPicture("#welcome/3.png"));
  EXPECT_FALSE(PlayerGuideModule::getInstance().isWelcomeShow);
  ASSERT_TRUE(until([] { return sees("接受任务"); }, 60));
  EXPECT_TRUE(sees("你终于醒了"));
  press("接受任务");

  MissionFollower newcomer(*this);
  ASSERT_TRUE(newcomer.playTo(100004)) << whereItStands();
  EXPECT_TRUE(BagModel::getInstance().getCurGoodsNum() > 1 || !practice::worn(onServer()).empty());
  ASSERT_TRUE(newcomer.playUntil([] { return sees("(1/2)"); })) << whereItStands();
  ASSERT_TRUE(newcomer.playTo(100005)) << whereItStands();
  EXPECT_EQ(newcomer.touches, 0);
}

struct VillageChain : Chain, testing::WithParamInterface<int> {};

TEST_P(VillageChain, TheTrackerLeadsEachClassToItsEndAlive) {
  Start start = villager();
  start.category = GetParam();
  start.sex = GetParam() == 2 ? 2 : 1;
  enter(start);
  MissionFollower newcomer(*this);
  ASSERT_TRUE(newcomer.playTo(100030)) << whereItStands();
  EXPECT_FALSE(sees("支线·"));
  ASSERT_TRUE(newcomer.playUntil([] { return !MissionModel::getInstance().getMainMission(); }))
      << whereItStands();
  EXPECT_EQ(practice::total(onServer(), practice::Deeds::finishedMission), 57);
  EXPECT_EQ(newcomer.deaths, 0);
  EXPECT_TRUE(sees("支线·"));
}
INSTANTIATE_TEST_SUITE_P(Classes, VillageChain, testing::Values(1, 2, 3));

TEST_F(Chain, TheTrackerLeadsANewcomerToTheEndOfTheCampsChain) {
  enter();
  MissionFollower newcomer(*this);
  EXPECT_TRUE(newcomer.playUntil([] { return !MissionModel::getInstance().getMainMission(); }))
      << whereItStands();
  EXPECT_EQ(practice::total(onServer(), practice::Deeds::finishedMission), 40);
}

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
  touch({700, 400});
  EXPECT_FALSE(sees("寻宝"));

  server().command("level 67");
  EXPECT_TRUE(until([] { return !sees("级可接"); }));
}

}  // namespace
}  // namespace missionTests
