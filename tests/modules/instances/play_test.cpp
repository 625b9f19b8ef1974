// A day of instances, played against the practice server.
#include "gamecore/config/map_ids.h"
#include "gamecore/config/tables/daily_mission.h"
#include "gamecore/config/tables/npc_base_vo.h"
#include "gamecore/manager/panel_manager.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/instances/dailyFB/daily_fb_model.h"
#include "gamecore/modules/instances/dungeon/dungeon.h"
#include "gamecore/modules/instances/dungeon/dungeon_model.h"
#include "gamecore/modules/services/setting/setting_events.h"
#include "gamecore/proto/activity.h"
#include "gamecore/proto/map.h"
#include "gamecore/proto/mission.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/my_role.h"
#include "practice/missions/mission.h"
#include "tests/modules/instances/instance_test.h"
#include "tests/support/game_test.h"

namespace {

// A level 80 character with 1000 bound gold and one each of two scrolls. The tests compare exact
// balances, such as 995 after a reroll, so a change to these starting values must be carried into
// them.
struct PlayingInstances : InWorld {
  PlayingInstances()
      : InWorld(
            {.level = 80, .vip = 1, .boundGold = 1000, .items = {{20000702}, {1261322}}, .serverDay = 9}) {}

  void standAt(int npcId) {
    const NpcBaseVoRow& npc = *gameconfig::npcBaseVo[npcId];
    moveTo(*this, npc.mapid, {npc.xpos, npc.ypos + 1});
  }
  // Waits until the client, not the server, has the map, then gives it 1.5 seconds more to settle.
  // The result is taken before that pause, so it tells only that the map was reached.
  bool reaches(int mapId) {
    const bool there = until([mapId] { return GameGlobal.map.mapId == mapId; });
    pass(1.5);
    return there;
  }
  static double held(int item) { return BagModel::getInstance().getBagGoodsNumByTypeid(item); }
  static int entries(int mapId) { return DungeonModel::getInstance().getFBRemainNumByMapId(mapId); }
  const DailyFBModel& daily = DailyFBModel::getInstance();
};

// Of 1000 bound gold the reroll takes 5, which leaves 995, and the double reward takes another 50,
// down to 945.
TEST_F(PlayingInstances, TheStarMissionIsRerolledFoughtAndClaimedDouble) {
  standAt(DailyFBModel::starNpc);
  open(EventType::OPEN_CLOSE_DAILY_FB_VIEW);
  const int stars = daily.starMission.star_num;
  press("刷新星级");
  press("确 定");
  EXPECT_GT(daily.starMission.star_num, stars);
  EXPECT_EQ(myRole.gold_bind, 995);

  press("接受任务");
  // Below ten stars the client asks once more before it accepts, and the reroll above only ensures
  // more stars than before.
  if (daily.starMission.star_num < 10) press("确 定");
  ASSERT_TRUE(reaches(gameconfig::daily_mission[daily.starMission.id]->task_target));
  EXPECT_FALSE(sees("斩妖除魔"));
  slay(*this, daily.starMission.listener_args[1]);
  ASSERT_EQ(daily.starMission.status, DailyStatus::reached);

  standAt(DailyFBModel::starNpc);
  open(EventType::OPEN_CLOSE_DAILY_FB_VIEW);
  // Pairs compare the level first, so a level gained counts as progress even if the experience
  // starts again from a low value.
  const auto before = std::pair(myRole.level, myRole.exp);
  press("2倍领奖");
  press("确 定");
  EXPECT_GT(std::pair(myRole.level, myRole.exp), before);
  EXPECT_EQ(myRole.gold_bind, 945);
  EXPECT_TRUE(sees("5/6"));
  EXPECT_TRUE(sees("(恢复倒计时:"));
}

TEST_F(PlayingInstances, TheBountyIsClaimedAndTheMiningMissionLeadsToTheMine) {
  standAt(DailyFBModel::bountyNpc);
  open(EventType::OPEN_CLOSE_DAILY_FB_VIEW, {.index = 4});
  press("接受任务");
  EXPECT_EQ(daily.xuanShangMission.status, DailyStatus::running);
  // The view is cleared here, so the panel seen after the kills must have opened by itself.
  PanelManager::clearView();
  moveTo(*this, 901001);
  slay(*this);
  EXPECT_TRUE(sees("领取奖励")) << "the panel opens by itself";
  close(EventType::OPEN_CLOSE_DAILY_FB_VIEW);
  standAt(DailyFBModel::bountyNpc);
  open(EventType::OPEN_CLOSE_DAILY_FB_VIEW, {.index = 4});
  press("领取奖励");
  EXPECT_EQ(held(25112001), 6);

  close(EventType::OPEN_CLOSE_DAILY_FB_VIEW);
  standAt(DailyFBModel::miningNpc);
  open(EventType::OPEN_CLOSE_DAILY_FB_VIEW, {.index = 5});
  press("接受任务");
  ASSERT_TRUE(reaches(MapId::oreCave));
  open(EventType::OPEN_CLOSE_DAILY_FB_VIEW, {.index = 5});
  press("继续任务");
  EXPECT_TRUE(until([this] { return daily.wakuangMission.listener_args[0] > 0; }, 40));
}

// After entering, one entry is left. Once the monsters are dead, 61 seconds are enough for the
// reward of 2 to be claimed unasked, and a second request by hand must not raise it to 4.
TEST_F(PlayingInstances, TheCountdownClaimsAMaterialInstanceOnceAndAnotherInstanceIsSwept) {
  standAt(DailyFBModel::materialNpc);
  open(EventType::OPEN_CLOSE_DAILY_FB_VIEW, {.index = 3});
  press("进入副本");
  ASSERT_TRUE(reaches(640001));
  EXPECT_EQ(entries(640001), 1);
  slay(*this, 2);
  EXPECT_TRUE(sees("怪物2/6"));
  slay(*this);
  pass(61);
  EXPECT_EQ(held(25110003), 2);
  DungeonController::requestReward(1);
  pass(1);
  EXPECT_EQ(held(25110003), 2);
  ASSERT_TRUE(reaches(100002)) << "nothing is left to do there";
  EXPECT_FALSE(sees("完成条件："));

  open(EventType::OPEN_CLOSE_EVERYDAY_FB_VIEW);
  press("扫荡副本");
  press("确 定");
  EXPECT_EQ(held(23500111), 2);
  EXPECT_EQ(myRole.gold_bind, 950);
  EXPECT_EQ(entries(630003), 1);
}

TEST_F(PlayingInstances, ALostLineLeadsBackIntoTheInstanceWhoseRewardIsNotLeftBehind) {
  const int town = GameGlobal.map.mapId;
  DungeonController::requestEnterFB(640001);
  ASSERT_TRUE(reaches(640001));
  slay(*this, 2);
  server().command("cut");
  if (comesToSee("重连", 5)) press("重连");
  pass(5);
  EXPECT_EQ(GameGlobal.map.mapId, 640001);
  // Counted from the server's monsters, as more than the two may have fallen by now: with 4 of 6
  // alive, killed is 2 and the client must show 2/6 again.
  const int killed = 6 - onServer().map->monstersAlive();
  EXPECT_GE(killed, 2);
  EXPECT_TRUE(sees(fmt::format("怪物{}/6", killed)));
  slay(*this);
  const auto before = held(25110003);
  // The bare message leaves the instance without claiming first, and the 2 must still be paid.
  ProtoManager::send(m_map_transfer_tos{.mapid = town, .tx = 40, .ty = 20});
  EXPECT_TRUE(reaches(town));
  pass(2);
  EXPECT_EQ(held(25110003), before + 2) << "the reward comes along";
}

TEST_F(PlayingInstances, ARewardIsPaidAlsoWhenItsInstanceEndsDuringACut) {
  DungeonController::requestEnterFB(640001);
  ASSERT_TRUE(reaches(640001));
  slay(*this);
  // The line is cut before the server skips ahead, so the instance ends while the client can hear
  // nothing of it.
  server().command("cut");
  server().poll(0.1);
  server().command("skip 900");
  if (comesToSee("重连", 8)) press("重连");
  pass(5);
  EXPECT_NE(GameGlobal.map.mapId, 640001);
  EXPECT_EQ(held(25110003), 2);
}

TEST_F(PlayingInstances, AnInstanceAlsoEndsWhenItsRewardArrivesAtMidnight) {
  const int town = GameGlobal.map.mapId;
  server().command("clock 23:59");
  DungeonController::requestEnterFB(640001);
  ASSERT_TRUE(reaches(640001));
  slay(*this);
  // The clock was set to a minute before midnight. Entering and killing take at least 1.8 seconds,
  // and after 50 more the reward is still to come, so its countdown runs over the change of day.
  pass(50);
  EXPECT_EQ(held(25110003), 0);
  EXPECT_TRUE(reaches(town));
  EXPECT_EQ(held(25110003), 2);
}

TEST_F(PlayingInstances, AnInstanceWhoseTimeIsUpSendsThePlayerBack) {
  const int town = GameGlobal.map.mapId;
  DungeonController::requestEnterFB(630004);
  ASSERT_TRUE(reaches(630004));
  EXPECT_EQ(entries(630004), 1);
  server().command("skip 600");
  ASSERT_TRUE(reaches(town));
  EXPECT_FALSE(sees("完成条件："));
}

TEST_F(PlayingInstances, TwoSectionsOfTheTempleAreCleared) {
  const int town = GameGlobal.map.mapId;
  open(EventType::OPEN_CLOSE_SHENDIAN_FB_VIEW);
  press("开始挑战", beside("副本卷轴X1"));
  // The first line of the second round also checks the button pressed at the end of the first: it
  // must lead from 520001 to 520002. That button stays grey until the monsters are dead.
  for (const int section : {520001, 520002}) {
    ASSERT_TRUE(reaches(section));
    EXPECT_TRUE(isGrey("下一关"));
    slay(*this);
    pass(2);
    press(section == 520001 ? "下一关" : "退 出");
  }
  press("确 定");
  ASSERT_TRUE(reaches(town));
  EXPECT_FALSE(sees("下一关"));
  EXPECT_EQ(held(20000702), 0);
  open(EventType::OPEN_CLOSE_SHENDIAN_FB_VIEW);
  press("已挑战");
  EXPECT_FALSE(sees("购买")) << "a scroll is of no use without a try";
}

// Sent there by the mission, the player keeps his scroll and may leave without a question. This
// holds for a second entry and after a lost line. Once the mission is finished, leaving asks first
// and warns that the scroll isn't given back.
TEST_F(PlayingInstances, TheTempleIsFreeForWhomAMissionSendsThere) {
  constexpr int mission = 100035, scroll = 20000702;
  const int town = GameGlobal.map.mapId;
  practice::startMission(onServer(), mission);
  onServer().ask(m_mission_do_tos{mission});
  ASSERT_TRUE(reaches(520001));
  press("退 出");
  ASSERT_TRUE(reaches(town)) << "he was asked";
  EXPECT_EQ(held(scroll), 1);

  // Takes the last scroll away, so the next entry can succeed only if it really is free.
  practice::pay(onServer(), {practice::item(scroll, 1)});
  const auto enter = [this] {
    open(EventType::OPEN_CLOSE_SHENDIAN_FB_VIEW);
    press("开始挑战", beside("副本卷轴X1"));
    return reaches(520001);
  };
  ASSERT_TRUE(enter());
  EXPECT_FALSE(sees("购买道具"));
  slay(*this);
  pass(2);
  press("下一关");
  ASSERT_TRUE(reaches(520002));
  server().command("cut");
  if (comesToSee("重连", 5)) press("重连");
  pass(5);
  press("退 出");
  ASSERT_TRUE(reaches(town)) << "the mission was finished on the way";

  practice::give(onServer(), {practice::item(scroll, 1)});
  ASSERT_TRUE(enter());
  press("退 出");
  EXPECT_TRUE(sees("本次挑战机会和副本卷轴X1不会返还"));
}

// The player returns to the login from inside the temple. He must come back into it and still be
// able to leave with one press.
TEST_F(PlayingInstances, TheTempleThatAMissionHasOpenedIsStillFreeAfterANewLogin) {
  constexpr int mission = 100035;
  const int town = GameGlobal.map.mapId;
  practice::startMission(onServer(), mission);
  onServer().ask(m_mission_do_tos{mission});
  ASSERT_TRUE(reaches(520001));
  open(EventType::OPEN_CLOSE_SETTING_PANEL);
  press("返回登录"), press("确定");
  ASSERT_TRUE(comesToSee("本地1服"));
  type(byKey("account"), "tester");
  press("进入游戏"), pass(3), press("进入游戏");
  ASSERT_TRUE(comesToSee("退 出"));
  pass(2);
  press("退 出");
  EXPECT_TRUE(reaches(town)) << "he was asked";
}

TEST_F(PlayingInstances, APromptLeadsToTheWorldBoss) {
  server().command("start 1");
  ASSERT_TRUE(comesToSee("世界BOSS活动已开启，是否马上传送过去?", 3));
  press("确 定");
  ASSERT_TRUE(reaches(100002));
  EXPECT_EQ(sent<m_activity_deliver_tos>().at(0).id, 1);
  press("进入地图");
  ASSERT_TRUE(reaches(61001));
  EXPECT_FALSE(sees("进入地图"));
  slay(*this);
  EXPECT_EQ(count("已击杀"), 3);
  press("退 出");
  ASSERT_TRUE(reaches(100002));
  EXPECT_FALSE(sees("副本剩余时间:"));
}

// The farming map uses up the one scroll, and leaving it asks first. The idle map is left without
// a question and ends on the map of NPC 10000213.
TEST_F(PlayingInstances, FarmingMapsTakeTheirScrollAndIdleMapsEndAtTheirNpc) {
  open(EventType::OPEN_CLOSE_ZHUAN_SHENG_FB_VIEW);
  press("进入地图");
  ASSERT_TRUE(reaches(810001));
  EXPECT_EQ(held(1261322), 0);
  DungeonController::requestQuitFB();
  press("确 定");
  ASSERT_TRUE(reaches(100002));

  open(EventType::OPEN_CLOSE_ANQUANGUAJI_FB_VIEW);
  press("普通挂机");
  ASSERT_TRUE(reaches(812001));
  EXPECT_GT(onServer().map->monstersAlive(), 0);
  DungeonController::requestQuitFB();
  EXPECT_TRUE(reaches(gameconfig::npcBaseVo[10000213]->mapid));
}

}  // namespace
