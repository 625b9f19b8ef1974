// The dormant cross-server battles.
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/grid.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/commerce/exchangeShop/exchange_shop_model.h"
#include "gamecore/modules/family/family/family_model.h"
#include "gamecore/modules/pvp/crossServer/cross_server_events.h"
#include "gamecore/modules/pvp/crossServer/cross_server_model.h"
#include "gamecore/proto/family.h"
#include "gamecore/proto/friend.h"
#include "gamecore/proto/provisional/pvp.h"
#include "gamecore/scene/elements/player.h"
#include "practice/characters/revival.h"
#include "practice/pvp/rivals.h"
#include "practice/pvp/trio_match.h"
#include "practice/role.h"
#include "tests/modules/pvp/pvp_test.h"
#include "tests/support/partner.h"

namespace {

using namespace EventType;
using CrossBattles = PvpAwake;

TEST_F(CrossBattles, ATeamPlaysTwoMatchesEachWithItsOwnRoster) {
  const int home = currentMap();
  const CrossArena& arena = CrossServerModel::getInstance().arena;
  // Both matches begin through this, so the second also proves that the counts were reset: they
  // must read 3 and 3 again after a match in which people fell.
  const auto beginMatch = [&] {
    press("开始匹配");
    arrive(11001);
    EXPECT_EQ(arena.getMyTeamNum(), 3);
    EXPECT_EQ(arena.getOtherTeamNum(), 3);
    // Two team mates and three opponents make five. The player is among the elements too and has
    // to be left out.
    int others = 0;
    for (const Player& one : ElementsManager::getAll<Player>()) others += !one.isMine();
    EXPECT_EQ(others, 5);
    pass(6);
  };
  open(OPEN_CLOSE_CROSS_SERVER_THREE_VS_THREE_VIEW);
  // Read before the first match, because the result is checked as a gain: 100 for a victory here,
  // 30 for a defeat in the test of the player who leaves.
  const int honor = ExchangeShopModel::getInstance().getScoreByType(CrossServerModel::honorScore);
  press("战队列表");
  press("申 请", beside(server().companion().name()));
  beginMatch();
  EXPECT_TRUE(sees(server().companion().name())) << "the team mate is on the map";
  ASSERT_TRUE(attackUntil([] { return sees("实力卓越,战绩辉煌"); }));
  arrive(home);
  press("确 定");
  EXPECT_TRUE(sees("连胜:1"));
  EXPECT_TRUE(sees(fmt::format("荣誉:{}", honor + 100)));

  // A team of several blocks the single mode, so the player has to leave it, and confirm that,
  // before the same button works.
  press("单人模式");
  EXPECT_TRUE(sees("加入多人战队无法切换单人模式"));
  press("退出战队");
  press("确 定");
  press("单人模式");
  beginMatch();
  run("die");
  EXPECT_EQ(arena.getMyTeamNum(), 2);
  // One's own fall lowers the count from 3 to 2 but decides nothing. The result comes when the
  // mates have fallen too, which may take up to 200 seconds.
  EXPECT_FALSE(sees("你在本次比赛中")) << "the team mates fight on";
  ASSERT_TRUE(comesToSee("棋差一招,不幸落败", 200));
  arrive(home);
  press("确 定");
  EXPECT_TRUE(sees("连胜:0"));
  EXPECT_EQ(myRole.pk_mode, ElementsManager::PK_PEACE);
}

TEST_F(CrossBattles, WhoLeavesAMatchIsAskedAndHasLost) {
  const int home = currentMap();
  open(OPEN_CLOSE_CROSS_SERVER_THREE_VS_THREE_VIEW);
  const int honor = ExchangeShopModel::getInstance().getScoreByType(CrossServerModel::honorScore);
  press("单人模式");
  press("开始匹配");
  arrive(11001);
  pass(6);
  press(byPicture("#mainui/mainui_arrowbtn1.png"));  // unfolds the panel
  pass(1);
  press("退 出");
  EXPECT_TRUE(sees("现在退出将判负"));
  press("确 定");
  arrive(home);
  EXPECT_TRUE(comesToSee("棋差一招,不幸落败"));
  press("确 定");
  EXPECT_TRUE(sees(fmt::format("荣誉:{}", honor + 30)));
}

// Two clients in one team, brought into a match before the test's body starts. The partner has to
// be in the game before the invitation, which is addressed by his id, and has to accept it before
// the captain starts the matching.
struct TwoCaptains : GameTest {
  TwoCaptains() {
    enter({.veteran = true, .dormant = true});
    other.enter(*this, "顾清歌", {.veteran = true, .dormant = true});
    open(OPEN_CLOSE_CROSS_SERVER_THREE_VS_THREE_VIEW);
    press("创建战队");
    ProtoManager::send(m_cross_4v4_team_invite_tos{other.onServer().id()});
    pass(3);
    other.press("确 定");
    pass(1);
    EXPECT_TRUE(sees("顾清歌"));
    press("开始匹配");
    arriveOn(*this, 11001);
    pass(6);
  }
  // The victory is caused on the partner's side alone; that both see it shows that they share one
  // side and one result.
  void expectBothToWin() {
    practice::happen(other.onServer(), practice::WinningFight{});
    pass(1);
    EXPECT_TRUE(sees("实力卓越,战绩辉煌") && other.sees("实力卓越,战绩辉煌"));
  }

  Partner other;
};

TEST_F(TwoCaptains, AFriendIsInvitedAndFightsOnTheSameSide) {
  // Compares the map objects themselves and not their numbers, since two separate matches could
  // run on maps of the same number.
  EXPECT_EQ(other.onServer().map, onServer().map);
  expectBothToWin();
}

TEST_F(TwoCaptains, AFallenFriendWhoLeavesIsCountedOnce) {
  const CrossArena& arena = CrossServerModel::getInstance().arena;
  practice::killPlayer(other.onServer(), practice::Killer::monster, "");
  pass(2.5);
  EXPECT_EQ(arena.getMyTeamNum(), 2);
  // The fall has already taken the count from 3 to 2. Leaving afterwards must not take it to 1.
  practice::leaveTrioMatch(other.onServer());
  pass(0.5);
  EXPECT_EQ(arena.getMyTeamNum(), 2);
}

TEST_F(TwoCaptains, AMatchIsNotLostWhileTheLastOnesLineIs) {
  practice::Map& arena = *onServer().map;
  const int side = practice::onMap(onServer()).battle_team;
  other.onServer().hangUp();
  pass(3);
  // Runs over a copy of the list, so that a kill which alters the arena's players can't upset the
  // loop. The side was noted beforehand to tell mates from opponents.
  for (practice::Player* mate : std::vector(arena.players))
    if (practice::onMap(*mate).battle_team == side)
      practice::killPlayer(*mate, practice::Killer::monster, "");
  EXPECT_FALSE(comesToSee("棋差一招,不幸落败", 8));
  other.press("重连");
  pass(5);
  expectBothToWin();
}

TEST_F(CrossBattles, MatchingKeepsTheModeTheTeamAndTheWindow) {
  open(OPEN_CLOSE_CROSS_SERVER_THREE_VS_THREE_VIEW);
  press("单人模式");
  press("开始匹配");
  press("组队模式");
  EXPECT_TRUE(sees("匹配中，无法进行模式切换！"));
  EXPECT_TRUE(sent<m_cross_4v4_team_leave_tos>().empty());
  press("取消匹配");
  press("确 定");
  // Cancelling sends the one message to leave; the refused change of mode before it sent none. The
  // eight seconds after it would reveal a match that starts all the same.
  EXPECT_EQ(sent<m_cross_4v4_team_leave_tos>().size(), 1u);
  pass(8);
  EXPECT_NE(currentMap(), 11001);
}

TEST_F(CrossBattles, AnImpatientPlayerSignsUpOnce) {
  open(OPEN_CLOSE_CROSS_SERVER_THREE_VS_THREE_VIEW);
  press("单人模式");
  silence();
  for (int touches = 0; touches < 3; ++touches) {
    press("开始匹配");
    pass(0.6);
  }
  EXPECT_EQ(sent<m_cross_4v4_team_create_tos>().size(), 1u);
}

TEST_F(CrossBattles, ARosterThatComesAgainAfterALostConnectionIsNoListOfKills) {
  const m_cross_4v4_map_info_toc roster{.role_list = {{myRole.role_id, 1}, {7, 2}}};
  putOn(*this, 11001);
  say(roster);
  pass(7);
  // The same message serves twice. After the lost connection it has to be read as a fresh roster,
  // so the one opponent, 7 on side 2, still counts as 1.
  Dispatcher::dispatchEvent(GAME_NET_DISCONNECT);
  say(roster);
  EXPECT_EQ(CrossServerModel::getInstance().arena.getOtherTeamNum(), 1);
}

TEST_F(CrossBattles, OnlyWhoIsOnlineAndHighEnoughIsInvited) {
  silence();
  open(OPEN_CLOSE_INVITE_LIST_VIEW);
  // Only 7 passes both conditions: 120 is the lowest level that will do, 8 is one short of it, and
  // 9 is high enough but offline.
  say(m_friend_list_toc{.friend_list = {{7, 1, 1, 120, true, 1, "在线"},
                                        {8, 1, 1, 119, true, 1, "太低"},
                                        {9, 1, 1, 130, false, 1, "离线"}}});
  EXPECT_EQ(count("邀 请"), 1);
  press("邀 请");
  EXPECT_EQ(sent<m_cross_4v4_team_invite_tos>().at(0).invit_roleid, 7);

  m_family_self_toc family{.succ = true};
  family.family_info.members = {
      {.role_id = 900001, .online = true, .role_level = 125, .category = 2, .role_name = "同门"}};
  FamilyModel::getInstance().initFamilyInfor(family);
  // The members are already in the model, so turning to their tab must show them without asking
  // the server for them again.
  forgetSent();
  press("帮会成员");
  EXPECT_TRUE(sees("同门"));
  EXPECT_TRUE(sent<m_family_self_tos>().empty());
}

TEST_F(CrossBattles, EachInvitationIsAnsweredExactlyOnce) {
  silence();
  say(m_cross_4v4_team_invite_toc{0, 5, "甲"});
  say(m_cross_4v4_team_invite_toc{0, 6, "乙"});
  pass(1.5);
  press("取 消");
  // Leaves time for a stray second refusal when the first question closes. Team 5 must be refused
  // once, and the confirmation must go to team 6.
  pass(3);
  press("确 定");
  ASSERT_EQ(sent<m_cross_4v4_team_refuse_tos>().size(), 1u);
  EXPECT_EQ(sent<m_cross_4v4_team_refuse_tos>()[0].team_id, 5);
  EXPECT_EQ(sent<m_cross_4v4_team_join_tos>().at(0).team_id, 6);
}

TEST_F(CrossBattles, TheChestPanelLeadsToAChestAndCountsIt) {
  open(OPEN_CLOSE_CS_BATTLE_CHEST_VIEW);
  arrive(12004);
  // The row is found by its counter out of 20. The other counter, out of 6, has to stay at 0, so a
  // chest counts for its own kind alone.
  press("铁宝箱", beside("已采集:0/20"));
  EXPECT_TRUE(comesToSee("已采集:1/20", 40));
  EXPECT_TRUE(sees("已采集:0/6"));
  press("退 出");
  pass(2);
  EXPECT_FALSE(sees("已采集"));
}

TEST_F(CrossBattles, InEachPairOfTheBracketWhoWentOnStandsFirst) {
  // Sorted by place the roles are 10, 20, 30, 40, 50, which pair up as 10-20 and 30-40. The next
  // round has 20 and 30, so 20 moves ahead of 10, 30 is already first, and 50 has no partner and
  // stays last.
  say(m_cross_1v1_rank_promote_toc{.promote_four = {{4, 40}, {1, 10}, {3, 30}, {2, 20}, {5, 50}},
                                   .promote_twe = {{1, 20}, {2, 30}}});
  std::vector<double> order;
  for (const auto& entry : CrossServerModel::getInstance().contest.rankPromoteInfo.promote_four)
    order.push_back(entry.role_id);
  EXPECT_THAT(order, testing::ElementsAre(20, 10, 30, 40, 50));
}

TEST_F(CrossBattles, TheClimbGoesUpByTheCorrectPointAndDownByAnother) {
  putOn(*this, 60812);
  const CrossClimb climb{.climbPoint = {{2, 2}}};
  const MapCell correct{34, 14};
  EXPECT_TRUE(climb.getCurAndNextTowerCorrectLineConfig(60831).empty());
  EXPECT_EQ(climb.getCurAndNextTowerCorrectLineConfig(60813).size(), 1u);
  const auto up = climb.getCurAndNextTowerCorrectLineConfig(60815);
  ASSERT_EQ(up.size(), 2u);
  EXPECT_EQ(up[1].mapid, 60814);
  EXPECT_EQ(up[0].point, correct);
  // The point may differ from call to call, so one good answer would prove little; fifty are
  // drawn. value() also fails the test if no point is found.
  for (int i = 0; i < 50; ++i) EXPECT_NE(climb.getCorrectPointConfig(60811).value(), correct);
}

}  // namespace
