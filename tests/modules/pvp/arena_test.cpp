// The arena hub: nearby players, the ladder and the mine.
#include "gamecore/common/game_names.h"
#include "gamecore/common/main_icons.h"
#include "gamecore/modules/hud/mainUI/main_screen.h"
#include "gamecore/modules/hud/mainUI/main_ui_model.h"
#include "gamecore/modules/idle/guajiSystem/drops_eff_module.h"
#include "gamecore/modules/idle/guajiSystem/guaji_system_events.h"
#include "gamecore/modules/missions/sanjieTower/sanjie_tower_model.h"
#include "gamecore/modules/pvp/jingJi/jing_ji_events.h"
#include "gamecore/modules/pvp/mine/mine_events.h"
#include "gamecore/modules/pvp/nearBody/near_body_model.h"
#include "gamecore/proto/mirror_mining.h"
#include "gamecore/proto/mirror_race.h"
#include "gamecore/proto/pk_mirror.h"
#include "gamecore/stores/bag_model.h"
#include "tests/modules/pvp/pvp_test.h"
#include "tests/support/player.h"

namespace {

using namespace EventType;
using ArenaHub = PvpVeteran;

TEST_F(ArenaHub, ANearbyMirrorIsFoughtAndThePkValueBoughtDown) {
  const int home = currentMap();
  run("heat 95");
  openHub("附近的人");
  // A copy, so the level used to pick the row doesn't depend on later changes in the model.
  const auto opponents = NearBodyModel::getInstance().getNearData().pk_mirrors;
  ASSERT_EQ(opponents.size(), 4u);
  press("挑战", beside(fmt::format("{}级", opponents[0].level)));
  arrive(710001);
  EXPECT_FALSE(sees("杀戮榜"));
  EXPECT_TRUE(comesToSee("激情热血就是爽快！", 30)) << "the fight plays itself";

  arrive(home);
  EXPECT_TRUE(sees("(21分钟后可挑战)")) << "the hub is back on its tab";
  const auto before = purse();
  press("挑战", beside("附近的人"));
  press("确 定");
  // The purse was read before, so the difference is what was paid: 84 for the 21 minutes shown, or
  // 4 a minute.
  EXPECT_EQ(before - purse(), 84);
  EXPECT_FALSE(sees("分钟后可挑战"));
  // Only the fight at the start was requested. The second press led to the offer, not to another
  // challenge.
  EXPECT_EQ(sent<m_pk_mirror_challenge_tos>().size(), 1u);
}

TEST_F(ArenaHub, TheOfferToLowerThePkValueGoesWithItsPriceAndADoubleTouchChallengesOnce) {
  openHub("附近的人");
  silence();
  // A copy that is changed and sent again, so the three messages differ in nothing but the PK
  // value.
  auto state = NearBodyModel::getInstance().getNearData();
  state.pk_value = 100;
  say(state);
  press("挑战", beside("附近的人"));
  // Repeating an unchanged state must leave the offer open; only the drop from 100 to 99 takes it
  // away.
  say(state);
  EXPECT_TRUE(sees("当前热血值达到"));
  state.pk_value = 99;
  say(state);
  EXPECT_FALSE(sees("当前热血值达到"));
  press("挑战", beside("附近的人"));
  player::tapAgain(player::boundsOf(*find("挑战", beside("附近的人"))).center());
  EXPECT_EQ(sent<m_pk_mirror_challenge_tos>().size(), 1u);
}

TEST_F(ArenaHub, TheKillRankIsPaidOnceAtMidnightAndTheLadderOnceAfterItsWeek) {
  openHub("附近的人");
  close(OPEN_CLOSE_JING_JI_VIEW);
  // A day is 86400 seconds, so each call crosses exactly one midnight.
  const auto toNextDay = [this] {
    run("skip 86400");
    pass(1);
  };
  const auto isMonday = [this] { return practice::weekday(server().now()) == 1; };
  // The loop's first step already moves on a day, so at least one midnight passes even when the
  // test starts on a Monday. On the other days no ladder letter may have come. The further day
  // after the loop shows that neither reward is paid twice.
  for (toNextDay(); !isMonday(); toNextDay()) EXPECT_EQ(letters("王者阶梯奖励"), 0);
  toNextDay();
  EXPECT_EQ(letters("杀戮榜奖励"), 1);
  EXPECT_EQ(letters("王者阶梯奖励"), 1);

  open(OPEN_CLOSE_JING_JI_VIEW, {.index = 2});
  EXPECT_TRUE(sees("未上榜"));
  press("上周排名");
  EXPECT_TRUE(sees("获胜场次:41次"));
  touch({20, 400});

  const auto lastWeek = texts(byKey("list"));
  // Seven days in seconds. The page stays open meanwhile, so its list has to be replaced without a
  // touch.
  run("skip 604800");
  pass(2);
  EXPECT_NE(texts(byKey("list")), lastWeek) << "an open page follows the new week";
}

TEST_F(ArenaHub, AFightAgainstTheStrongestIsLostWithoutARevival) {
  const int home = currentMap();
  openHub("附近的人");
  press("挑战", beside("后出现新的敌人"));
  arrive(710001);
  practice::setHealth(onServer(), 1);  // with luck he would win
  ASSERT_TRUE(comesToSee("是我失败了", 60));
  EXPECT_FALSE(sees("原地复活"));
  arrive(home);
  EXPECT_EQ(myRole.hp, myRole.max_hp);
  // The lost fight leaves no heat behind, and the player is home with full health.
  EXPECT_EQ(NearBodyModel::getInstance().getNearData().pk_value, 0);
  EXPECT_TRUE(sees("杀戮榜"));
}

TEST_F(ArenaHub, ALadderMatchIsWonAndATryBought) {
  const int home = currentMap();
  openHub("王者阶梯");
  press("购买匹配次数");
  // With all six tries left nothing can be bought. The match then takes one, 6/6 becomes 5/6, and
  // the same button sells it back.
  EXPECT_TRUE(sees("挑战次数已满！"));
  press("匹配对手");
  touch({20, 300});
  EXPECT_TRUE(comesToSee("进入倒计时：3")) << "a touch beside it doesn't hide the match";
  arrive(710001);
  ASSERT_TRUE(comesToSee("1星", 40));
  EXPECT_TRUE(sees("50万"));
  press("确定(");

  arrive(home, 3);
  EXPECT_TRUE(sees("42次"));
  EXPECT_TRUE(sees("5/6"));
  EXPECT_TRUE(sees("恢复倒计时"));
  press("购买匹配次数");
  press("确 定");
  EXPECT_TRUE(sees("6/6"));
}

TEST_F(ArenaHub, AMatchThatALostLineEndsCostsNoTry) {
  openHub("王者阶梯");
  press("匹配对手");
  pass(1);
  // The line is lost soon after the match is asked for, before the player is taken to the fight,
  // so the try must be there again as 6/6.
  cutAndReconnect();
  pass(15);
  openHub("王者阶梯");
  EXPECT_TRUE(sees("6/6"));
}

TEST_F(ArenaHub, TheWayHomeAsksBeforeItEndsAFightThatTookATry) {
  openHub("王者阶梯");
  press("匹配对手");
  arrive(710001);
  press(MainScreen::getGuaJiBtn());
  ASSERT_TRUE(sees("已消耗的本次挑战机会不会返还"));
  press("取 消");
  ASSERT_TRUE(comesToSee("1星", 60));
  // The same button as before, but with the result on the screen there is no try left to lose and
  // no question may come.
  press(MainScreen::getGuaJiBtn());
  EXPECT_FALSE(sees("不会返还")) << "the fight is over";
}

TEST_F(ArenaHub, TriesComeBackWithTimeAndAtMidnightWhileThePageIsOpen) {
  const int home = currentMap();
  // The first pair goes from 12:00 to 14:00, so only the recovery over time can give the try back.
  // The second goes from 23:30 to 00:30 and crosses midnight.
  for (const auto& [hour, wait] : {std::pair{"clock 12:00", "skip 7200"}, {"clock 23:30", "skip 3600"}}) {
    run(hour);
    open(OPEN_CLOSE_JING_JI_VIEW, {.index = 2});
    press("匹配对手");
    arrive(710001);
    // Ends the fight as a loss, which still uses up a try.
    run("die");
    ASSERT_TRUE(comesToSee("挑战失败"));
    press("确定(");
    arrive(home, 3);
    EXPECT_TRUE(sees("5/6"));
    run(wait);
    EXPECT_TRUE(comesToSee("6/6", 2)) << wait;
  }
}

TEST_F(ArenaHub, TheLadderResultDoesNotFollowThePlayerOffTheMap) {
  putOn(*this, 710001);
  say(m_mirror_race_result_toc{.level = 200, .add_star = 1, .win_status = true});
  // The player leaves before the result has had time to appear, and it must not turn up on the
  // other map.
  putOn(*this, 100002);
  pass(3);
  EXPECT_FALSE(sees("挑战胜利"));
}

TEST_F(ArenaHub, AMinerIsHiredAnotherRobbedAndTheYieldCollected) {
  openHub("矿洞血战");
  press("进入矿洞");
  arrive(720001);
  press(byKey("mineBtn"));
  press("雇佣矿工", beside("今日采矿次数"));
  press("确 定");
  EXPECT_TRUE(sees("(倒计时："));

  EXPECT_TRUE(comesToSee(myRole.role_name + "的贫苦矿工"));
  pass(0.5);
  EXPECT_EQ(count("可掠夺"), 6);
  touchMonster("慕容雪");
  ASSERT_TRUE(comesToSee("剩余次数：5/5"));
  // The robber's share is a tenth of the yield.
  EXPECT_TRUE(sees("28000")) << "what a robber gets of 280,000";
  press("掠 夺");
  // The robbery is fought on a map of its own, 720000, and the winner is then brought back to the
  // mine, 720001.
  arrive(720000);
  EXPECT_FALSE(sees("退出矿洞"));
  arrive(720001, 40);
  // A miner can be robbed by the same player just once a day. The count after the skipped day
  // shows that he is open to it again.
  touchMonster("慕容雪");
  EXPECT_TRUE(comesToSee("矿工不可掠夺"));

  press("快速完成");
  EXPECT_TRUE(sees("是否花费300元宝快速完成挖矿?"));
  press("确 定");
  EXPECT_TRUE(sees("燕十三掠夺了我的贫苦矿工"));
  EXPECT_TRUE(sees("石惊天掠夺了我的贫苦矿工失败"));
  // Read before the claim, so that ore already in the bag doesn't count.
  const double ore = BagModel::getInstance().getBagGoodsNumByTypeid(1110040);
  press("领取奖励");
  EXPECT_EQ(BagModel::getInstance().getBagGoodsNumByTypeid(1110040) - ore, 23);
  EXPECT_TRUE(sees("今日采矿次数：2/3"));
  // The hint on the main screen has to go together with the reward that it announced.
  EXPECT_FALSE(MainUIModel::getInstance().hasPush(PushType::miningReward));

  run("skip 86400");
  pass(1);
  EXPECT_TRUE(sees("今日采矿次数：3/3"));
  EXPECT_EQ(count("可掠夺"), 6) << "the robbed miner may be robbed again";
}

TEST_F(ArenaHub, AnUpgradePaidWithTheItemAsksForNoGold) {
  silence();
  say(m_mirror_mining_info_toc{.miner_type = 2, .bless = 30});
  open(OPEN_CLOSE_MINE_VIEW);
  press(byKey("payWithItem"));
  press("提升品质");
  player::tapAgain(player::boundsOf(*find("提升品质")).center());
  // The second touch falls before any answer, as the server is silent, and must not pay again.
  ASSERT_EQ(sent<m_mirror_mining_upgrade_tos>().size(), 1u);
  EXPECT_TRUE(sent<m_mirror_mining_upgrade_tos>()[0].is_cost_item);
  // The text names the gain and not the total: 40 now less 30 before is 10.
  say(m_mirror_mining_upgrade_toc{.miner_type = 2, .bless = 40});
  EXPECT_TRUE(sees("提升品质失败，增加祝福值10"));
}

TEST_F(ArenaHub, TheQuestionBeforeAnUpgradeNamesBoundGoldAndGoesWithItsPrice) {
  say(m_mirror_mining_info_toc{.miner_type = 2});
  open(OPEN_CLOSE_MINE_VIEW);
  press("提升品质");
  EXPECT_TRUE(sees("绑定元宝？"));
  // The failed upgrade changes what the next one is about, so a question that is still open must
  // close and not be confirmed at the old price.
  say(m_mirror_mining_upgrade_toc{.miner_type = 2, .upgrade_times = 1, .bless = 10});
  EXPECT_FALSE(sees("确定花费"));
}

TEST_F(ArenaHub, AYieldWaitsForTheMineAndNamesItsFourthItem) {
  say(m_mirror_mining_info_toc{.miner_type = 4, .miner_status = 2});
  // The yield is ready while the player is elsewhere. The summary is held back until he reaches
  // the mine.
  say(m_mirror_mining_finish_toc{});
  EXPECT_FALSE(sees("掠夺情况:"));
  open(OPEN_CLOSE_MINE_REWARD_TIP);
  press("前往领取");
  arrive(720001);
  EXPECT_TRUE(sees(fmt::format("{}x1", GameUtil::getItemName(2061197))));
  EXPECT_TRUE(sees("恭喜你,你的矿工没有被掠夺"));
}

TEST_F(ArenaHub, TheWayToTheMineAsksBeforeItEndsAPaidFight) {
  // Taken from the tower's rules, so the test follows them if the map changes.
  const int tower = SanjieTowerModel::rules().map_id;
  say(m_mirror_mining_info_toc{.miner_type = 1, .miner_status = 2});
  putOn(*this, tower);
  open(OPEN_CLOSE_JING_JI_VIEW, {.index = 3});
  press("进入矿洞");
  press("取 消");
  close(OPEN_CLOSE_JING_JI_VIEW);
  open(OPEN_CLOSE_MINE_REWARD_TIP);
  press("前往领取");
  EXPECT_TRUE(sees("本次挑战机会"));
  pass(2);
  // The journey must wait for the answer, so the player is still in the tower until he confirms.
  EXPECT_EQ(currentMap(), tower);
  press("确 定");
  arrive(720001);
}

TEST_F(ArenaHub, AYieldThatWasCollectedDuringACutIsForgotten) {
  say(m_mirror_mining_info_toc{.miner_type = 1, .miner_status = 2});
  say(m_mirror_mining_finish_toc{});
  ASSERT_TRUE(MainUIModel::getInstance().hasPush(PushType::miningReward));
  // The finished yield was only said to the client, so what the server tells it after the new
  // login has none, and the hint must go.
  cutAndReconnect();
  EXPECT_FALSE(MainUIModel::getInstance().hasPush(PushType::miningReward));
  putOn(*this, 720001);
  EXPECT_FALSE(sees("掠夺情况:"));
}

// Built on the plain fixture, because the player has to enter below the gate of level 44.
TEST_F(GameTest, TheHubWaitsForItsLevelAndAsksForItsHintsOnReachingIt) {
  enter({.level = 43});
  open(OPEN_CLOSE_JING_JI_VIEW);
  EXPECT_TRUE(sees("竞技系统44级开启"));
  EXPECT_FALSE(sees("王者阶梯"));
  runCommand(*this, "level 45");
  runCommand(*this, "level 46");
  // Going from 43 to 45 passes the gate and asks once. Going from 45 to 46 doesn't pass it again,
  // so both counts stay at one.
  EXPECT_EQ(sent<m_mirror_race_info_tos>().size(), 1u);
  EXPECT_EQ(sent<m_pk_mirror_info_tos>().size(), 1u);
}

TEST_F(ArenaHub, PickedDropsCanFlyToThePlayerAtOnce) {
  int ends = 0;
  // The counter is declared first and so outlives the subscription, whose listener refers to it.
  const Subscription counting = Dispatcher::addEventListener(DROPS_PICK_EFF_PLAY_END, [&] { ++ends; });
  playDropsPickEff({GoodsModel(1011012)});
  pass(0.5);
  EXPECT_TRUE(sees(GameUtil::getItemName(1011012))) << "one item is enough, and no monster need die";
  pass(2);
  EXPECT_FALSE(sees(GameUtil::getItemName(1011012)));
  // The name is gone after 2.5, but the end is announced only later, before 3.5 is reached.
  EXPECT_EQ(ends, 0);
  pass(1);
  EXPECT_EQ(ends, 1);
}

TEST_F(ArenaHub, EachTabHasTheRedPointOfItsOwnFeature) {
  silence();
  open(OPEN_CLOSE_JING_JI_VIEW, {.index = 4});
  say(m_pk_mirror_info_toc{.pk_value = 100});
  say(m_mirror_race_info_toc{});
  EXPECT_FALSE(hasRedPoint("附近的人"));
  EXPECT_FALSE(hasRedPoint("王者阶梯"));
  EXPECT_TRUE(hasRedPoint("矿洞血战"));
  // The mine was the last tab with a red point. Once its hires are used up, the icon of the whole
  // hub must lose its notice too.
  say(m_mirror_mining_info_toc{.employ_times = 3});
  EXPECT_FALSE(MainIcons::isNotice("jingji"));
}

}  // namespace
