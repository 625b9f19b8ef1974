/*
 * Works through the daily window: missions, their rewards, finishing at once for a price, and the
 * material instances. sayMission() forges a mission's record, moving it between waiting, running
 * and reached, while say() forges the answers to requests. Card, ingots and items are changed on
 * the practice server instead, so these changes must arrive before silence() is called. Several
 * tests tap the same spot twice, to prove that one touch too many neither pays nor acts again.
 */
#include "gamecore/config/map_ids.h"
#include "gamecore/config/tables/error_code.h"
#include "gamecore/config/tables/npc_base_vo.h"
#include "gamecore/manager/grid.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/instances/dailyFB/daily_fb_model.h"
#include "gamecore/modules/instances/dungeon/dungeon_model.h"
#include "gamecore/modules/instances/dungeon/instance_costs.h"
#include "gamecore/scene/combat/auto_fight.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/elements_manager.h"
#include "tests/modules/instances/instance_test.h"
#include "tests/support/game_test.h"
#include "tests/support/player.h"

namespace {

constexpr int starMissionId = 77777001, bountyId = 3200003, miningId = 6666001;

struct DailyPanel : InWorld {
  DailyPanel() : InWorld({.level = 80, .gold = 100, .boundGold = 10, .serverDay = 9}) {}

  // Sends a whole record, so a second call with the same id moves that mission on to another
  // status.
  void sayMission(int id, std::uint8_t status, std::int16_t times, std::int16_t stars = 0) {
    say(m_daily_mission_update_toc{{id, status, times, 0, stars, {0, 10}}});
  }
  void openTab(int tab) { open(EventType::OPEN_CLOSE_DAILY_FB_VIEW, {.index = tab}); }
};

TEST_F(DailyPanel, ARefusalIsShownAndSendsThePlayerNowhere) {
  silence();
  // With the mission already running, the agreement is all that is lacking for the journey. An
  // error code must therefore stop it by itself.
  sayMission(starMissionId, DailyStatus::running, 1);
  openTab(1);
  say(m_daily_mission_do_toc{.err_code = 24, .id = starMissionId});
  EXPECT_TRUE(sees(gameconfig::errorCode[24]->codeReason));
  EXPECT_TRUE(sent<m_map_transfer_tos>().empty());
}

TEST_F(DailyPanel, TheAnswerAndTheRecordTogetherSendThePlayerOut) {
  const m_daily_mission_do_toc agreed{.id = miningId};
  // Puts the mission back to waiting, then delivers the answer and the running record in the given
  // order. The first of the two must send nothing, and the second exactly one request to change
  // the map.
  const auto inOrder = [&](bool answerFirst) {
    sayMission(miningId, DailyStatus::waiting, 1);
    forgetSent();
    answerFirst ? say(agreed) : sayMission(miningId, DailyStatus::running, 1);
    EXPECT_TRUE(sent<m_map_change_map_tos>().empty());
    answerFirst ? sayMission(miningId, DailyStatus::running, 1) : say(agreed);
    EXPECT_EQ(sent<m_map_change_map_tos>().size(), 1u) << answerFirst;
  };
  silence();
  inOrder(true);
  pass(3);  // else the same request is held back
  inOrder(false);
}

TEST_F(DailyPanel, TabsKeepTheirPlaceAndLightUpForAClaim) {
  silence();
  openTab(1);
  sayMission(bountyId, DailyStatus::waiting, 0);
  EXPECT_FALSE(hasRedPoint("悬赏变异"));
  // Only a reached mission earns the red point; the same mission while waiting showed none. The
  // text checked last belongs to the first tab, which must stay in view while another lights up.
  sayMission(bountyId, DailyStatus::reached, 0);
  say(m_daily_mission_listener_toc{bountyId, 1, 1});
  EXPECT_TRUE(hasRedPoint("悬赏变异"));
  EXPECT_TRUE(sees("星级越高，奖励越丰富"));
}

TEST_F(DailyPanel, FinishingAtOnceNeedsTheCardAndTakesFreeIngotsToo) {
  sayMission(starMissionId, DailyStatus::waiting, 1, 10);
  // Only this request is silenced, because the card given and taken below has to reach the client
  // from the server.
  silence<m_daily_mission_do_tos>();
  openTab(1);
  // With ten stars there is nothing left to reroll, so that button is gone.
  EXPECT_FALSE(sees("刷新星级"));
  practice::setAttribute(onServer(), practice::Change::tequan_vip, 1);
  pass(0.2);
  press("一键双倍");
  EXPECT_EQ(sent<m_daily_mission_do_tos>().at(0).option, 6);

  practice::setAttribute(onServer(), practice::Change::tequan_vip, 0);
  pass(0.5);
  press("一键双倍");
  EXPECT_TRUE(sees("开通至尊特权即可快速完成"));
  // The count is still the one from before: without the card the press ends in a hint and sends
  // nothing.
  EXPECT_EQ(sent<m_daily_mission_do_tos>().size(), 1u);
}

TEST_F(DailyPanel, APurchasedCardBringsThePriceOfFinishingAtOnce) {
  sayMission(starMissionId, DailyStatus::waiting, 1);
  for (const int tab : {1, 3}) {
    // The server keeps the card given in the first round, so it is taken away again before the
    // second tab is opened.
    practice::setAttribute(onServer(), practice::Change::tequan_vip, 0);
    openTab(tab);
    EXPECT_TRUE(sees("(至尊特权)"));
    practice::setAttribute(onServer(), practice::Change::tequan_vip, 1);
    // The window stays open meanwhile, so it has to redraw itself when the card arrives.
    pass(0.5);
    EXPECT_FALSE(sees("(至尊特权)"));
    EXPECT_TRUE(sees("消耗："));
    close(EventType::OPEN_CLOSE_DAILY_FB_VIEW);
  }
}

TEST_F(DailyPanel, ADoubleTouchOnTheFreeClaimDoesNotBuyTheNextMission) {
  const NpcBaseVoRow& npc = *gameconfig::npcBaseVo[DailyFBModel::starNpc];
  practice::setAttribute(onServer(), practice::Change::tequan_vip, 1);
  moveTo(*this, npc.mapid, {npc.xpos, npc.ypos + 1});
  silence();
  sayMission(starMissionId, DailyStatus::reached, 2, 10);
  openTab(1);
  // The spot is noted before the tap, since the claim button is replaced as soon as the next
  // record comes in.
  const Vec2 button = player::boundsOf(*find("免费领取")).center();
  player::tap(button);
  sayMission(starMissionId, DailyStatus::waiting, 2, 10);
  // The paid button must lie under the same spot, or the second tap would hit nothing and the test
  // would prove nothing.
  EXPECT_TRUE(player::boundsOf(*find("一键双倍")).contains(button));
  pass(0.5);
  player::tapAgain(button);
  EXPECT_EQ(sent<m_daily_mission_do_tos>().size(), 1u);
}

TEST_F(DailyPanel, ADoubleTouchPaysForOneMaterialInstance) {
  practice::setAttribute(onServer(), practice::Change::tequan_vip, 1);
  // Ingots, nine entry items and two remaining entries are more than one sweep needs. A second
  // request could thus not fail for want of means; only the guard against double touches can hold
  // it back.
  practice::setAttribute(onServer(), practice::Change::gold, 5000);
  practice::giveItem(onServer(), Instances::EntryCost::ofMap(640001).item, 9);
  pass(0.2);
  silence();
  say(m_copy_progress_toc{{{640001, 0, 2}}});
  openTab(3);
  press("一键双倍");
  player::tapAgain(player::boundsOf(*find("一键双倍")).center());
  EXPECT_EQ(sent<m_copy_sweep_tos>().size(), 1u);
}

TEST_F(DailyPanel, ASecondTapOnTheWayInDoesNotReachTheGround) {
  openTab(3);
  const Vec2 button = player::boundsOf(*find("进入副本")).center();
  touch(button);
  pass(0.3);
  player::tapAgain(button);
  const MapCell before = ElementsManager::getMyPlayer().lastCell;
  pass(2);
  // Standing still is the failure here: despite the second tap the player has to get more than 3
  // cells further within 2 seconds.
  EXPECT_GT(getGridDistance(ElementsManager::getMyPlayer().lastCell, before), 3) << "he stands still";
}

TEST_F(DailyPanel, TheQuestionBeforeARerollNamesBoundIngots) {
  // The fixture starts with 10 bound ingots, enough for the 5 that a reroll costs, so the question
  // can name these.
  sayMission(starMissionId, DailyStatus::waiting, 1, 3);
  openTab(1);
  press("刷新星级");
  EXPECT_TRUE(sees("确定花费 5 绑定元宝"));
}

TEST_F(DailyPanel, MissionsAndEntriesCatchUpAfterAReconnection) {
  pass(2);
  // Both messages plant a state that differs from the server's: a running mission and an empty
  // list of entries. Only data fetched anew after the reconnection can bring back the accept
  // button and entries for 640001.
  sayMission(starMissionId, DailyStatus::running, 1);
  say(m_copy_progress_toc{});
  openTab(1);
  server().command("cut");
  pass(0.1);
  ProtoManager::send(m_copy_cdfb_tos{});  // a request without a connection makes a new one
  EXPECT_TRUE(comesToSee("接受任务"));
  EXPECT_TRUE(until([] { return DungeonModel::getInstance().getFBRemainNumByMapId(640001) > 0; }));
}

TEST_F(DailyPanel, NothingIsStartedFromInsideAnInstance) {
  moveTo(*this, 640001);
  openTab(4);
  press("材料副本");
  EXPECT_TRUE(sees("当前正在材料副本地图"));
  press("接受任务");
  EXPECT_TRUE(sees("副本地图内，无法操作"));
  EXPECT_TRUE(sent<m_daily_mission_do_tos>().empty());
}

TEST_F(DailyPanel, AMissionOnItsOwnMapStartsTheFight) {
  moveTo(*this, MapId::oreCave);
  // The mission's map is the one the player stands on, so continuing must not travel: it switches
  // on automatic fighting and closes the window.
  sayMission(miningId, DailyStatus::running, 1);
  openTab(5);
  press("继续任务");
  EXPECT_TRUE(sees("当前已在目标地图"));
  EXPECT_TRUE(BattleModule::isAutoFight);
  EXPECT_FALSE(sees("继续任务"));
}

TEST_F(DailyPanel, TheMaterialPageStartsOnAnInstanceWithEntries) {
  silence();
  // 640001 has used 2 entries and has none left until it recovers in 3 seconds; 640003 has used 1
  // and has 1 left. The page therefore opens on the latter with 1/2, and the arrow leads back to
  // the former.
  say(m_copy_progress_toc{{{640001, 2, 0, 0, inSeconds(3)}, {640003, 1, 1}}});
  openTab(3);
  EXPECT_TRUE(sees("1/2"));
  press(byKey("leftArrow"));
  pass(0.5);
  press("图腾秘境");
  EXPECT_TRUE(sees("(恢复倒计时:"));
  press("一键双倍");
  EXPECT_TRUE(sees("副本次数不足！"));
  // Longer than the 3 seconds of recovery, so the countdown has to remove itself.
  pass(4);
  EXPECT_FALSE(sees("(恢复倒计时:"));
}

}  // namespace
