// The rules of the guard and layered instances that their main paths do not reach.
#include "gamecore/common/guide.h"
#include "gamecore/common/travel_events.h"
#include "gamecore/manager/net_manager.h"
#include "gamecore/modules/bosses/shenwei/shenwei_model.h"
#include "gamecore/modules/bosses/tdBossFB/td_boss_fb_model.h"
#include "gamecore/modules/commerce/shop/shop.h"
#include "gamecore/modules/instances/boss/boss_model.h"
#include "gamecore/modules/instances/dungeon/fb_count_down_model.h"
#include "gamecore/scene/scene_control_view.h"
#include "gamecore/scene/scene_events.h"
#include "gamecore/scene/scene_module.h"
#include "gamecore/stores/my_role.h"
#include "tests/modules/bosses/boss_test.h"
#include "tests/support/game_test.h"
#include "tests/support/player.h"

namespace {

struct GuardRules : InWorld {
  GuardRules() : InWorld(rebornAt80()) {}
  // The earlier run is recorded before the map is entered, so these tests do not begin as a first
  // visit.
  void enterAsVeteran() {
    practice::setTotal(onServer(), "guardRun", 1);
    enterGuardMap(*this);
  }
};

TEST_F(GuardRules, OnlyAConfirmedQuickBuyPlacesAGuard) {
  enterAsVeteran();
  press(byKey("highBtn"));
  press("取 消");
  pass(0.5);  // a quicker second touch would count as a double touch
  press(byKey("highBtn"));
  press("确 定");
  pass(0.5);
  EXPECT_TRUE(sees("成功召唤高级守卫,本次塔防还可召唤守卫次数15次"));
  press(byKey("inspireBtn"));
  EXPECT_TRUE(sees("当前无可鼓舞的低级守卫"));

  // The role steps away from the guard just placed. On the same spot the next touch would be
  // refused because a guard stands there, and there would be no question to cancel.
  player::drags(SceneControlView::place, SceneControlView::place + Vec2{40, 0}, [this] { pass(0.6); });
  pass(0.5);
  press(byKey("highBtn"));
  press("取 消");
  // Buys in the shop right after a cancelled question. The cancelled guard must not be waiting for
  // this purchase, so the one request counted below is that of the confirmed guard.
  ShopController::buyGoodsHandler(2001, 2001102, 1);
  pass(0.5);
  EXPECT_EQ(sent<m_td_plant_tos>().size(), 1u);
}

TEST_F(GuardRules, ADoubleTouchPlacesOneGuard) {
  enterAsVeteran();
  press(byKey("lowBtn"));
  // Follows the press without any time passing, on the same point, so both touches belong together
  // and may send one request.
  player::tapAgain(player::boundsOf(*find(byKey("lowBtn"))).center());
  EXPECT_EQ(sent<m_td_plant_tos>().size(), 1u);
}

TEST_F(GuardRules, NoTokenIsSoldForAGuardWithoutAPlace) {
  enterAsVeteran();
  press(byKey("lowBtn"));
  pass(0.5);
  press(byKey("highBtn"));
  EXPECT_TRUE(sees("这里已经有守卫了"));
  EXPECT_FALSE(sees("是否花费"));
}

TEST_F(GuardRules, InspiringEndsAutomaticFighting) {
  enterAsVeteran();
  press(byKey("lowBtn"));
  Dispatcher::dispatchEvent(EventType::TO_AUTO_FIGHT, true);
  pass(1);
  press(byKey("inspireBtn"));
  // A second request shows that the inspiring goes on and is not broken off by the fighting that
  // was switched on before.
  EXPECT_TRUE(until([this] { return sent<m_td_plant_upgrade_tos>().size() >= 2; }, 6));
}

TEST_F(GuardRules, SteeringEndsTheInspiringAndItCanBeginAgain) {
  enterAsVeteran();
  press(byKey("inspireBtn"));
  EXPECT_TRUE(sees("请先放置守卫再进行鼓舞"));
  press(byKey("lowBtn"));
  // The second round proves that steering has merely interrupted the inspiring and has not locked
  // it.
  for (int round = 0; round < 2; ++round) {
    press(byKey("inspireBtn"));
    ASSERT_TRUE(until([this] { return sent<m_td_plant_upgrade_tos>().size() == 2; }, 6));
    player::drags(SceneControlView::place, SceneControlView::place + Vec2{40, 0}, [] {});
    // Forgets the two requests after the drag, so that the next three seconds must stay empty and
    // the second round counts from zero again.
    forgetSent();
    pass(3);
    EXPECT_TRUE(sent<m_td_plant_upgrade_tos>().empty());
  }
}

TEST_F(GuardRules, ThePointerToTheInspiringReturnsAfterAnEvolution) {
  enterAsVeteran();
  // From here the test itself says what the server would, so the states of the guards change
  // exactly as written below.
  silence();
  const auto pointed = [] { return ui::hasGuideTip(*find(byKey("inspireBtn"))); };
  const int low = TDBossFBModel::config().help_npc1;
  m_td_info_toc guards{.map_id = TDBossFBModel::mapId,
                       .plant_list = {{1, 0, low, 12, 20, 1}, {2, 0, low, 14, 20, 1}}};
  say(guards);
  EXPECT_TRUE(pointed());
  press(byKey("inspireBtn"));
  ASSERT_TRUE(until([this] { return !sent<m_td_plant_upgrade_tos>().empty(); }, 10));
  // Guard 1 goes to state 2 while guard 2 keeps its 1, and the pointer is gone.
  guards.plant_list[0].can_upgrade = 2;
  say(guards);
  EXPECT_FALSE(pointed());
  // The evolution turns guard 1 into the type low + 1. Guard 2 is still to be inspired, so the
  // pointer has to come back.
  say(m_td_plant_upgrade_toc{1, 2, low + 1});
  pass(0.2);
  EXPECT_TRUE(pointed());
}

TEST_F(GuardRules, TheWavesStartByThemselvesAndTheEndIsAnnouncedWithoutItsExactSecond) {
  enterAsVeteran();
  EXPECT_TRUE(sees("开始倒计时："));
  // Outlasts the countdown to the start by a little. The request must have gone out once, although
  // nobody touched the button.
  pass(62);
  EXPECT_EQ(sent<m_td_start_tos>().size(), 1u);
  EXPECT_TRUE(sees("00:09:5"));
  EXPECT_FALSE(FBCountDownModel::isRunning());
  // The remaining time is already shown before this message, but the closing countdown starts with
  // it, here with 58 seconds left.
  say(m_map_option_toc{.countdown = inSeconds(58)});
  EXPECT_TRUE(FBCountDownModel::isRunning());
}

TEST_F(GuardRules, AVictoryOutlastsACutLine) {
  enterAsVeteran();
  press("退出");
  EXPECT_TRUE(sees("不会返还"));
  press("取 消");
  // Before this message leaving asks a question; after it there must be none, even when the line
  // has been cut and restored in between.
  say(m_td_monster_over_toc{});
  EXPECT_FALSE(sees(byKey("lowBtn"))) << "there is nobody left to fight";
  server().command("cut");
  pass(0.5);
  NetManager::startreconnect();
  pass(5);
  press("退出");
  EXPECT_FALSE(sees("不会返还"));
  EXPECT_TRUE(until([] { return !BossModel::isInFengMoLing(GameGlobal.map.mapId); }, 3));
}

TEST_F(GuardRules, ALateRecordOfRunningWavesEndsTheCountdownToTheirStart) {
  enterAsVeteran();
  // The role stands on 52102, so a record of 52101 must change nothing. Its wave 9 cannot be
  // confused with the wave 2 of the record that counts.
  say(m_td_info_toc{.is_start = 1, .map_id = 52101, .wave_num = 9});
  EXPECT_TRUE(sees("开始倒计时：") && FBCountDownModel::isRunning()) << "it is of another map";
  say(m_td_info_toc{.is_start = 1, .map_id = 52102, .wave_num = 2});
  EXPECT_TRUE(sees("剩余时间：") && sees("2/27"));
  EXPECT_FALSE(FBCountDownModel::isRunning());
}

TEST_F(GuardRules, TheQuickCompletionNeedsItsTokens) {
  practice::setAttribute(onServer(), practice::Change::tequan_vip, 1);
  // Seven tokens are too few for the larger choice, while the smaller one is accepted.
  practice::giveItem(onServer(), 1261318, 7);
  openGuardPage(*this);
  press("一键双倍");
  press("选 择", beside("3000万"));
  EXPECT_TRUE(sees("你的高级守卫令牌不足，无法快速完成"));
  // Both kinds of gold are added up, so the check of the 535 does not depend on which of them
  // pays.
  const auto gold = myRole.gold + myRole.gold_bind;
  press("选 择", beside("1000万"));
  EXPECT_EQ(sent<m_copy_sweep_tos>().at(0).sweep_type, 1);
  EXPECT_EQ(myRole.gold + myRole.gold_bind, gold - 535);
  EXPECT_FALSE(sees("选 择"));
}

TEST_F(GuardRules, OfTwoEquallyNearGuardsOrPlacesTheLaterIsTaken) {
  // Seen from column 10, guards 1 and 2 are both two columns away, and the later one wins. Guard 3
  // stands right there but is passed over because of its state 2.
  say(m_td_info_toc{
      .map_id = 52102,
      .plant_list = {{.id = 1, .tx = 8}, {.id = 2, .tx = 12}, {.id = 3, .tx = 10, .can_upgrade = 2}}});
  EXPECT_EQ(TDBossFBModel::getInstance().nearestToInspire({10, 0})->id, 2);
  // With {12, 16} taken, nine places stay free, and the second of them is {17, 16}.
  const auto free = TDBossFBModel::getArchersPos({{12, 16}});
  EXPECT_EQ(free.size(), 9u);
  EXPECT_EQ(free.at(1), (gameconfig::Tile{17, 16}));
}

struct TowerRules : InWorld {
  // The base has already entered the world when the body moves the role to the first layer, so
  // each test starts there.
  TowerRules() : InWorld(rebornAt80()) { moveTo(*this, 920001); }
};

TEST_F(TowerRules, TheDoorClosesAndThenTheEndIsCountedDown) {
  // The door has 3 seconds and the map 50. After the five seconds below the door is shut and about
  // 45 are left, which the text 00:00:4 matches.
  say(m_activity_shenwei_close_door_toc{inSeconds(3), inSeconds(50)});
  EXPECT_TRUE(sees("入口关闭时间："));
  EXPECT_FALSE(FBCountDownModel::isRunning());
  pass(5);
  EXPECT_TRUE(sees("剩余时间：00:00:4"));
  EXPECT_TRUE(FBCountDownModel::isRunning());
  press("退出");
  EXPECT_TRUE(sees("入口已关闭"));
}

TEST_F(TowerRules, WhoHasLeftTravelsOnWithoutAQuestion) {
  practice::sendTo(onServer(), 100002, {});
  // The client must have arrived first; while it is still in the tower, a question about leaving
  // could be due.
  ASSERT_TRUE(until([] { return GameGlobal.map.mapId == 100002; }));
  SceneModule::startChangeMap(100001, 50, 50);
  EXPECT_FALSE(sees("入口"));
  EXPECT_TRUE(until([] { return GameGlobal.map.mapId == 100001; }));
}

TEST_F(TowerRules, NothingOfARunHoldsForTheNext) {
  say(m_activity_shenwei_enter_toc{.layer = 11});
  say(m_activity_shenwei_enter_toc{.layer = 12});
  say(m_activity_shenwei_info_toc{{920001001, 1, 920010999}});
  EXPECT_TRUE(sees("已到达最高层"));
  EXPECT_FALSE(sees("前往下层"));
  EXPECT_FALSE(sees("已击杀"));

  // Leaves and comes back to the first layer, where the count has to stand at 0/1 and the highest
  // layer reached before must not matter.
  moveTo(*this, 100002);
  moveTo(*this, 920001);
  EXPECT_TRUE(sees("0/1"));
  EXPECT_FALSE(sees("已击杀"));
}

}  // namespace
