/*
 * Checks how a player gets into boss maps through an npc's window and what he is told there. A
 * test enters with a chosen level and items, opens the window by an event and presses its buttons.
 * Some let the practice server answer and look at the map or the bag that results; others call
 * silence() first, then read the requests with sent and hand in replies with say. The last tests
 * go past the window to the entry rules and the boss list.
 */
#include "gamecore/common/travel_events.h"
#include "gamecore/manager/panel_manager.h"
#include "gamecore/modules/missions/npcOfEnterMap/enter_map_model.h"
#include "gamecore/modules/missions/npcOfEnterMap/entry_checks.h"
#include "gamecore/modules/missions/npcOfEnterMap/npc_of_enter_map_events.h"
#include "gamecore/proto/copy.h"
#include "gamecore/scene/combat/auto_fight.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/owner.h"
#include "tests/modules/missions/missions_fixture.h"
#include "tests/support/game_test.h"
#include "tests/support/player.h"

namespace missionTests {
namespace {

constexpr int darkHallNpc = 10000223, darkHallScroll = 1261324;

using EnterMap = GameTest;

TEST_F(EnterMap, AScrollLeadsIntoTheDarkHallAndATapToItsBoss) {
  enter({.level = 62});
  open(EventType::OPEN_NPC_TALK_VIEW, {.npcId = darkHallNpc});
  EXPECT_TRUE(sees("购买卷轴") && sees("1.进入条件:>=50级"));
  practice::giveItem(onServer(), darkHallScroll, 1);
  pass(0.2);
  EXPECT_TRUE(sees("(拥有1个)"));
  // Level 62 does not reach this floor, so the tap must not keep the next one from choosing the
  // floor for level 50.
  press("未知暗殿一层");  // too high for the player
  press("暗殿一层（50级）");
  press("进 入");
  ASSERT_TRUE(comesToSee("可击杀"));
  EXPECT_EQ(GameGlobal.map.mapId, 800003);
  EXPECT_FALSE(sees("BOSS数量"));
  EXPECT_EQ(BagModel::getInstance().getAllGoodsBy410(darkHallScroll), 0);

  practice::Map& hall = *onServer().map;
  hall.kill(hall.monsters.front(), onServer(), 0);
  pass(3);
  EXPECT_EQ(count("可击杀"), 2);
  // The killed boss returns in about half an hour; the seconds are left out of the text because
  // they run on.
  EXPECT_TRUE(sees("00:29:"));
  // Auto fight is switched on first, so that the tap on a boss has to stop it for the walk. It
  // must come back on once he arrives.
  Dispatcher::dispatchEvent(EventType::TO_AUTO_FIGHT, true);
  press("见习骑士", beside("BOSS刷新情况"));
  EXPECT_FALSE(BattleModule::isAutoFight) << "it would take over the walk";
  EXPECT_TRUE(until([] { return BattleModule::isAutoFight; }, 60));

  travelTo(*this, 100001);
  EXPECT_FALSE(sees("BOSS刷新情况"));
}

TEST_F(EnterMap, AFloorThatTakesIngotsBesidesTheScrollNamesBoth) {
  enter({.level = 75});
  open(EventType::OPEN_CLOSE_ENTERMAP_VIEW, {.npcId = darkHallNpc});
  EXPECT_TRUE(sees("消耗暗殿卷轴:1个(拥有0个)和50绑元"));
  press("暗殿一层（60级）");
  EXPECT_FALSE(sees("绑元"));
}

TEST_F(EnterMap, TheFloorOfARunningMissionIsMarkedAndTheFloorThatIsTappedCounts) {
  constexpr int mirrorNpc = 10000220, mirrorScroll = 1261323, mission = 100049;  // a boss on the first floor
  enter({.level = 85, .items = {{mirrorScroll, 2}}});
  server().command("grade 1");
  pass(0.5);
  silence();
  // Old requests are dropped before the press, so at(0) is the one this press sent.
  const auto entered = [this] {
    forgetSent();
    press("进 入");
    return sent<m_copy_enter_tos>().at(0).map_id;
  };
  say(listOf({record(mission, STATUS_INDO)}));
  open(EventType::OPEN_CLOSE_ENTERMAP_VIEW, {.npcId = mirrorNpc});
  // The running mission wins over the grade: floor one is proposed, though the same player gets
  // 820002 once the mission is finished. A tap on another floor wins over both.
  EXPECT_EQ(entered(), 820001);
  pass(2);
  press("恒河幻镜二层");
  EXPECT_EQ(entered(), 820002);
  close(EventType::OPEN_CLOSE_ENTERMAP_VIEW);
  say(listOf({record(mission, STATUS_FINISH, 1)}));
  open(EventType::OPEN_CLOSE_ENTERMAP_VIEW, {.npcId = mirrorNpc});
  EXPECT_EQ(entered(), 820002) << "the floor for his grade";
}

TEST_F(EnterMap, NobodyBuysAScrollForAMapThatRefusesHim) {
  enter({.level = 40});
  open(EventType::OPEN_NPC_TALK_VIEW, {.npcId = darkHallNpc});
  for (const auto& [level, answer] : {std::pair{40, "等级不足，无法进入"}, {60, "购买道具"}}) {
    server().command(fmt::format("level {}", level));
    // The window is closed and opened anew for each level, so that the answer comes from the level
    // just set.
    close(EventType::OPEN_CLOSE_ENTERMAP_VIEW);
    open(EventType::OPEN_NPC_TALK_VIEW, {.npcId = darkHallNpc});
    press("购买卷轴");
    EXPECT_TRUE(sees(answer)) << answer;
  }
}

TEST_F(EnterMap, TheShopProposesAsManyScrollsAsAreLacking) {
  constexpr int caveNpc = 790004001, caveScroll = 1261321;  // who takes five
  enter({.veteran = true, .items = {{caveScroll, 2}}});
  open(EventType::OPEN_CLOSE_ENTERMAP_VIEW, {.npcId = caveNpc});
  press("购买卷轴");
  // The proposed number is bought unchanged: with 2 of 5 scrolls in the bag it must be 3. A
  // default of 1 would leave only 3 in all.
  press("购 买");
  EXPECT_TRUE(sees("进 入"));
  EXPECT_EQ(BagModel::getInstance().getAllGoodsBy410(caveScroll), 5);
}

TEST_F(EnterMap, AGuidedWindowSurvivesTheTeleportToTownAndTakesTheMissionsMap) {
  enter({.level = 75, .items = {{darkHallScroll}}});
  open(EventType::OPEN_CLOSE_ENTERMAP_VIEW,
       {.npcId = darkHallNpc, .isGuide = true, .data = WindowDataOf<int>(200201)});
  travelTo(*this, 100001);
  silence();
  // The middle of the button is measured before the first tap, so the second lands on the same
  // spot even if the button has changed by then.
  const Vec2 button = player::boundsOf(*find("进 入")).center();
  player::tap(button);
  player::tapAgain(button);
  ASSERT_EQ(sent<m_copy_enter_tos>().size(), 1u) << "each request costs a scroll";
  EXPECT_EQ(sent<m_copy_enter_tos>().at(0).map_id, 800003);
}

TEST_F(EnterMap, AnNpcWithoutARowOpensNothing) {
  enter();
  open(EventType::OPEN_CLOSE_ENTERMAP_VIEW, {.npcId = 4711});
  EXPECT_TRUE(sees("4711"));
  EXPECT_FALSE(sees("进 入"));
}

TEST_F(EnterMap, EachRuleSaysWhatIsMissing) {
  enter({.level = 90, .gold = 0, .serverDay = 4});
  silence();
  // Clears old messages, then moves the opening day: day 4 puts the opening 3 * 86400 seconds
  // back. Attack is held at 1500, so the day alone decides whether the 2000 for map 800001 are
  // asked for: on day 16 they are, on day 15 they are not.
  const auto ask = [this](int mapId, int day, const char* answer) {
    PanelManager::clearView();
    GameGlobal.openedTime2 = GameGlobal.serverTime - (day - 1) * 86400;
    mainRole.max_attack = 1500;
    enterMapIfAllowed(ui::noWindow(), mapId);
    pass(0.1);
    EXPECT_TRUE(sees(answer)) << answer;
  };
  ask(0, 4, "等级不足，无法进入");
  ask(790005, 4, "开服4天内无法进入");
  ask(800001, 16, "攻击不足2000，无法进入");
  ask(510002, 4, "永久免费");
  press("花费10元宝");
  // With no gold the paid entry must not send anything.
  EXPECT_TRUE(sent<m_copy_enter_tos>().empty());

  ask(800001, 15, "50");
  press("确 定");
  // Day 15 still holds from the last ask, so the map that was shut on day 4 now lets him in and
  // adds the second request.
  enterMapIfAllowed(ui::noWindow(), 790005);
  pass(0.1);
  EXPECT_EQ(sent<m_copy_enter_tos>().size(), 2u);
}

TEST_F(EnterMap, BossesStandInOrderAndReturnByTheClock) {
  enter({.veteran = true});
  travelTo(*this, 800001);
  silence();
  const int now = static_cast<int>(GameGlobal.serverTime);
  // Living bosses come first by id, then the others by their return: 3 and 4, then 2 after 3
  // seconds, then 1 after 90. The update for 9 names a boss not in the list and must not add it.
  say(m_dabao_fb_boss_toc{
      {{800001001, 0, now + 90}, {800001004, 1}, {800001002, 0, now + 3}, {800001003, 1}}});
  say(m_dabao_fb_boss_update_toc{{800001009, 1}});
  std::vector<int> order;
  for (const p_map_boss_info& boss : EnterMapModel::getInstance().getBossListData())
    order.push_back(boss.typeid_ % 10);
  EXPECT_EQ(order, (std::vector{3, 4, 2, 1}));
  EXPECT_EQ(count("可击杀"), 2);
  pass(5);
  // Five seconds on, boss 2 counts as alive by the clock alone, with no message from the server.
  EXPECT_EQ(count("可击杀"), 3);
  press("BOSS刷新情况");
  pass(0.3);
  EXPECT_FALSE(sees("可击杀"));
}

}  // namespace
}  // namespace missionTests
