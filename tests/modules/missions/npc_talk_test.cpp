/*
 * Checks what a talk with an NPC leads to: a mission's dialogue, a function of the NPC or the
 * plain talk window. The tests enter with a character of a chosen level, put missions or states in
 * place through server messages or a model, then open the talk or call NpcFunctions::perform
 * directly. They judge by the texts on the screen, by window events heard and by the number of
 * open windows.
 */
#include "gamecore/common/common_events.h"
#include "gamecore/common/travel_events.h"
#include "gamecore/config/tables/activity.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/manager/net_manager.h"
#include "gamecore/manager/panel_manager.h"
#include "gamecore/modules/family/familyMap/family_map_events.h"
#include "gamecore/modules/family/familyMap/family_map_model.h"
#include "gamecore/modules/missions/npcTalk/npc_functions.h"
#include "gamecore/modules/missions/npcTalk/npc_talk_events.h"
#include "gamecore/proto/escort_prisoner.h"
#include "tests/modules/missions/missions_fixture.h"
#include "tests/support/game_test.h"
#include "tests/support/player.h"

namespace missionTests {
namespace {

using NpcTalk = GameTest;

// Means something only in comparison with an earlier count, as the layer may hold windows that the
// test has not opened.
std::size_t openWindows() { return LayerManager::windowLayer->getChildrenCount(); }

TEST_F(NpcTalk, AMissionComesBeforeTheFunctionOnlyWhileTheNpcHasAPartInIt) {
  constexpr int gatekeeper = 10000223;
  enter({.level = 70});
  for (const int status : {STATUS_CANNOT_ACCEPT, STATUS_INDO, STATUS_FINISH}) {
    // Clears the window of the round before, whose text would otherwise still be seen.
    PanelManager::clearView();
    say(listOf({record(100054, status)}));
    open(EventType::OPEN_NPC_TALK_VIEW, {.npcId = gatekeeper});
    EXPECT_EQ(sees("任务奖励："), status == STATUS_FINISH);
    EXPECT_EQ(sees("BOSS数量"), status != STATUS_FINISH);
  }
}

TEST_F(NpcTalk, FunctionsCheckLevelAndState) {
  enter({.level = 19});
  const Heard bag(EventType::OPEN_CLOSE_BAG_VIEW), handIn(EventType::OPEN_CLOSE_FAMILYMAP_TASK_FINISH_VIEW);
  NpcFunctions::perform("31", {});
  NpcFunctions::perform("312", {});
  EXPECT_TRUE(bag.empty() && handIn.empty());

  // With a supply run under way, 311 refuses to give another and 312, silent until now, opens the
  // hand-in window. Level 19 keeps 31 just short of the 20 it asks for.
  FamilyMapModel::getInstance().setYunSongData({.end_time = 1});
  NpcFunctions::perform("311", {});
  NpcFunctions::perform("312", {});
  pass(0.1);
  EXPECT_TRUE(sees("20级开启") && sees("已接物资运送任务"));
  EXPECT_EQ(handIn.size(), 1u);
}

TEST_F(NpcTalk, TheWarderAndTheSupplyRunKnowOfAnEscortUnderWay) {
  enter({.level = 70});
  NpcFunctions::perform("169", {});
  EXPECT_FALSE(sees("囚犯还在路上"));
  // Tells of an escort that ends 600 after the server's present time. From then on the warder
  // reports it, and the supply run is refused because of it.
  say(m_escort_prisoner_info2_toc{50000003, 100, static_cast<int>(GameGlobal.serverTime) + 600});
  NpcFunctions::perform("169", {});
  NpcFunctions::perform("311", {});
  pass(0.3);
  EXPECT_TRUE(sees("囚犯还在路上") && sees("请先完成押送囚犯"));
}

TEST_F(NpcTalk, WhatAnNpcHasOpenedClosesWhenThePlayerIsTakenFromHisMap) {
  enter({.level = 70, .serverDay = 9});
  constexpr int city = 100001, outpost = 100003;
  const std::size_t before = openWindows();
  for (const int npc : {10000212, 10000214, 10000217, 10000230}) {
    server().command(fmt::format("map {}", city));
    pass(2);
    open(EventType::OPEN_NPC_TALK_VIEW, {.npcId = npc});
    EXPECT_GT(openWindows(), before) << npc;
    // Reconnecting on the same map must keep the window. This separates a mere return to the map
    // from really leaving it, which has to close the window.
    server().command("cut");
    pass(0.5);
    NetManager::startreconnect();
    pass(5);
    EXPECT_GT(openWindows(), before) << npc << " is still there";
    server().command(fmt::format("map {}", outpost));
    pass(2);
    EXPECT_EQ(openWindows(), before) << npc;
  }
}

TEST_F(NpcTalk, ASecondNpcTakesTheWindowOver) {
  enter({.level = 70, .serverDay = 9});
  // The first window is left open on purpose, so the second NPC has to replace its contents with
  // his own activity.
  for (const int activity : {38, 32}) {
    const ActivityRow& row = *gameconfig::activity[activity];
    open(EventType::OPEN_NPC_TALK_VIEW, {.npcId = row.npcId});
    EXPECT_TRUE(sees(std::string(row.actName)));
    EXPECT_TRUE(sees("进入活动"));
  }
}

TEST_F(NpcTalk, ThePlainDialogueReachesFromEdgeToEdgeOfASmallScreen) {
  enter({.dormant = true, .screen = {1136, 640}});
  open(EventType::OPEN_CLOSE_PLAIN_NPC_TALK_VIEW, {.npcId = 120001001});
  // Measures the parent of the talk node, the dialogue as a whole, with half a unit of tolerance
  // for rounding.
  const engine::Rect shown = player::boundsOf(*find(byKey("talk"))->getParent());
  EXPECT_NEAR(shown.x, 0, 0.5);
  EXPECT_NEAR(shown.y, 0, 0.5);
  EXPECT_NEAR(shown.right(), 1136, 0.5);
}

}  // namespace
}  // namespace missionTests
