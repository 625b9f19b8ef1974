/*
 * Plays the growth rules of the game through a client and a practice server: ranks, souls, inner
 * power, realm, war gods and stones. A test enters with a chosen player, changes the state by a
 * server command, a message, an event or a press, and then compares the models, the visible texts
 * and the requests that were sent. Refusals are checked twice where possible, by the text shown
 * and by the absence of a request.
 */
#include "practice/rules.h"
#include "gamecore/common/common_events.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/modules/commerce/exchangeShop/exchange_shop_model.h"
#include "gamecore/modules/growth/godStoneSys/god_stone_model.h"
#include "gamecore/modules/growth/godStoneSys/god_stone_sys_events.h"
#include "gamecore/modules/growth/guanWei/guan_wei_events.h"
#include "gamecore/modules/growth/guanWei/guan_wei_model.h"
#include "gamecore/modules/growth/lianHun/lian_hun_events.h"
#include "gamecore/modules/growth/neigong/neigong_events.h"
#include "gamecore/modules/growth/neigong/neigong_model.h"
#include "gamecore/modules/growth/realm/realm_events.h"
#include "gamecore/modules/growth/realm/realm_gate.h"
#include "gamecore/modules/growth/realm/realm_model.h"
#include "gamecore/modules/growth/zhanshen/zhanshen_events.h"
#include "gamecore/modules/growth/zhanshen/zhanshen_model.h"
#include "gamecore/proto/exchange.h"
#include "gamecore/proto/grade.h"
#include "gamecore/proto/guanwei.h"
#include "gamecore/proto/neigong.h"
#include "gamecore/proto/soul.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/stores/role_model.h"
#include "tests/support/game_test.h"
#include "tests/support/player.h"

namespace {

using namespace EventType;

struct Growth : GameTest {
  // The short wait lets the effect of the command arrive before the caller checks it.
  void command(const std::string& line) {
    server().command(line);
    pass(0.2);
  }
};

TEST_F(Growth, ASealCountsAsReachedFromItsStepOn) {
  enter({.veteran = true});
  // The rows lie on both sides of the step: 1 9 is just below it and 1 10 is on it. 2 1 has a
  // smaller second number and must still count, so comparing that number alone would fail.
  for (const auto& [rank, reached] : {std::pair{"1 9", false}, {"1 10", true}, {"2 1", true}}) {
    command(fmt::format("rank {}", rank));
    EXPECT_EQ(GuanWeiModel::canWearSeal(), reached) << rank;
  }
}

TEST_F(Growth, ARiseNeedsPrestigeAndARankAbove) {
  enter({.level = 80});
  open(OPEN_CLOSE_GUANWEI_VIEW);
  EXPECT_TRUE(sees("暂无官位"));
  press("激 活");
  EXPECT_TRUE(sees("声望不足"));
  close(OPEN_CLOSE_GUANWEI_VIEW);

  // With this much prestige, the second refusal can't come from a lack of it. What is left is that
  // nothing lies above 15 10.
  practice::give(onServer(), {practice::score(ExchangeShopModel::SHENGWANG, 100'000'000)});
  command("rank 15 10");
  open(OPEN_CLOSE_GUANWEI_VIEW);
  press("升 级");
  EXPECT_TRUE(sees("当前已是满级"));
  EXPECT_FALSE(GuanWeiModel::canRise());
  EXPECT_TRUE(sent<m_guanwei_level_up_tos>().empty());
}

TEST_F(Growth, TheLastSoulLevelIsNotRefined) {
  enter({.level = 110, .dormant = true});
  command("soul 36");
  open(OPEN_CLOSE_LIAN_HUN_VIEW);
  EXPECT_TRUE(sees("已满级"));
  EXPECT_FALSE(sees("0-0"));
  press("修 炼");
  press("获得魂力");
  press("兑换");
  // The player entered at level 110, one short of the level in the text.
  EXPECT_TRUE(sees("角色不足111级，无法兑换"));
  EXPECT_TRUE(sent<m_soul_level_up_tos>().empty());
  EXPECT_TRUE(sent<m_soul_exchange_tos>().empty());
}

TEST_F(Growth, TheListOfInnerPowerRefreshesTheOpenWindow) {
  enter({.veteran = true});
  open(OPEN_CLOSE_NEIGONG_VIEW);
  silence();
  // The second entry carries another hero_seq and a level far from the first, so a mix-up of the
  // two would show in the checks below.
  say(m_neigong_list_toc{{{.level = 10}, {.hero_seq = 1, .level = 999}}});
  EXPECT_TRUE(sees("100000/100000"));
  EXPECT_EQ(NeigongModel::getInstance().getInfo(2).level, 0);
  press("升 级");
  EXPECT_EQ(sent<m_neigong_levelup_tos>().at(0).type, 1);
}

TEST_F(Growth, TheExchangesLeftAreTheServersCountWithTheWindowClosedToo) {
  enter({.level = 80});
  EXPECT_TRUE(RealmModel::getInstance().hasNotice());
  // No realm window has been opened yet, so the model has to take in the count by itself and drop
  // its notice at zero.
  say(m_grade_convert_toc{0});
  EXPECT_EQ(RealmModel::getInstance().getRealmConversionTime(), 0);
  EXPECT_FALSE(RealmModel::getInstance().hasNotice());

  open(OPEN_CLOSE_REALM_VIEW);
  press("兑换修为");
  EXPECT_TRUE(sees("81级可兑换"));
  EXPECT_TRUE(sent<m_grade_convert_tos>().empty());
}

TEST_F(Growth, ALevelIsGivenAwayAfterAQuestionAndANewDayAsksForItsExchanges) {
  enter({.level = 85});
  open(OPEN_CLOSE_REALM_VIEW);
  press("兑换修为");
  // The question names both levels, and asking costs nothing: the level is still 85 here and falls
  // to 84 after the confirmation.
  EXPECT_TRUE(sees("85级") && sees("84级") && sees("经验"));
  EXPECT_EQ(myRole.level, 85);
  press("确 定");
  EXPECT_EQ(myRole.level, 84);

  // The count is put to zero by hand first, so a number above zero afterwards must come from what
  // the client does at SYSTEM_ZERO_TIME.
  say(m_grade_info_toc{0});
  Dispatcher::dispatchEvent(SYSTEM_ZERO_TIME);
  pass(0.2);
  EXPECT_GT(RealmModel::getInstance().getRealmConversionTime(), 0);
}

TEST_F(Growth, EveryTapDrinksAPotionAndNoneBuysTheNext) {
  enter({.level = 100, .gold = 20000, .items = {{22700101, 4}}});
  open(OPEN_CLOSE_REALM_VIEW);
  // The point is taken once and tapped nine times, whatever the button there has become. Four taps
  // use up the potions, and the other five must leave the gold at 20000.
  const Vec2 button = player::boundsOf(*find("使 用")).center();
  for (int taps = 0; taps < 9; ++taps) player::tapAgain(button), pass(0.3);
  EXPECT_EQ(BagModel::getInstance().getBagGoodsNumByTypeid(22700101), 0);
  EXPECT_EQ(myRole.gold, 20000);
}

TEST_F(Growth, TheLastGradeTakesNoLevelsPotionsOrIngotsForCultivation) {
  enter({.level = 120, .gold = 20000, .items = {{22700101}}});
  command("grade 12");
  open(OPEN_CLOSE_REALM_VIEW);
  for (const char* button : {"兑换修为", "使 用", "购买并使用"}) {
    press(button);
    EXPECT_FALSE(sees("确 定")) << button;
    EXPECT_GE(count("已满级"), 2) << button << ": a refusal beside the page's own text";
    // The refusal needs time to go, or it could be counted again for the next button.
    pass(4);
  }
  EXPECT_EQ(myRole.level, 120);
  EXPECT_EQ(myRole.gold, 20000);
  EXPECT_EQ(BagModel::getInstance().getBagGoodsNumByTypeid(22700101), 1);
}

TEST_F(Growth, RebirthWaitsForLevel80) {
  // The potion is in the bag from the start, so the level is the one thing missing, and 79 to 80
  // is the exact step.
  enter({.level = 79, .items = {{22700101}}});
  EXPECT_FALSE(RealmModel::getInstance().hasNotice());
  EXPECT_FALSE(RealmGate::checkOpen());
  command("level 80");
  EXPECT_TRUE(RealmModel::getInstance().hasNotice());
  EXPECT_TRUE(RealmGate::checkOpen());
}

TEST_F(Growth, ACultivationPotionIsBoughtAndThenUsed) {
  enter({.level = 85, .gold = 1000});
  open(OPEN_CLOSE_REALM_VIEW);
  press("购买并使用", beside("高级修为药水"));
  pass(1);
  // A second has passed since the press and nothing is paid: the purchase waits for the answer to
  // its question. Then 1000 - 998 leaves the 2 that is awaited below.
  EXPECT_EQ(myRole.gold, 1000);
  press("确 定", beside("确定花费 998 元宝？"));
  ASSERT_TRUE(until([] { return myRole.gold == 2; }));
  press("使 用", beside("拥有：1个"));
  EXPECT_TRUE(until([] { return myRole.cur_cultivation == 2000; }));
}

TEST_F(Growth, WarGodsAreOpenedByDaysVipIngotsOrTheOneBefore) {
  enter({.level = 60, .vip = 1});
  silence();
  const ZhanshenModel& model = ZhanshenModel::getInstance();
  EXPECT_TRUE(model.checkCanActivate(100002).isFree());
  EXPECT_FALSE(model.checkCanActivate(100003).possible);
  EXPECT_EQ(model.checkCanActivate(100005).gold, 8888);
  // Between this message and the next, the second number of 100005 goes from 9 to 10 and nothing
  // else changes. That step alone has to open 100006.
  say(m_zhanshen_list_toc{.list = {{100005, 9, 5}}});
  EXPECT_FALSE(model.checkCanActivate(100006).possible);
  say(m_zhanshen_uplevel_toc{{100005, 10, 5}});
  EXPECT_TRUE(model.checkCanActivate(100006).isFree());
}

TEST_F(Growth, ASecondRingFromTheTipTakesTheFreePlace) {
  constexpr int poor = 11070001, fine = 11070002, best = 11070003;
  enter({.level = 60, .items = {{fine}, {poor}, {best}}});
  const ZhanshenModel& model = ZhanshenModel::getInstance();
  // The best ring comes last, when fine is already worn. It must end at 1108 and leave fine at
  // 1107; poor is the one found in the bag.
  for (const int ring : {fine, poor, best}) {
    Dispatcher::dispatchEvent(REQUEST_ZHANSHEN_EQUIP_LOAD,
                              BagModel::getInstance().getBagGoodsByTypeid(ring).at(0));
    pass(0.2);
  }
  // This has to be an ASSERT: the lines below dereference the rings at both places, which needs
  // two worn.
  ASSERT_EQ(model.getZhanshenEquipTaoInfo().worn, 2);
  EXPECT_EQ(model.getEquipsByLoadPosition(1107)->typeid_, fine);
  EXPECT_EQ(model.getEquipsByLoadPosition(1108)->typeid_, best);
  EXPECT_EQ(BagModel::getInstance().getBagGoodsNumByTypeid(poor), 1);
  EXPECT_EQ(BagModel::getInstance().getBagGoodsNumByTypeid(best), 0);
}

TEST_F(Growth, TheBestStoneOfAKindDecidesItsExchange) {
  enter({.veteran = true, .items = {{810006}, {820009}}});
  command("essences 100000");
  // This stone goes straight into the worn equipment and is weaker than 810006 in the bag. The
  // better one counts, so the first row offers 810007, while the kind without a stone starts at
  // 830001.
  RoleModel::getInstance().loadEquip({.id = 77, .typeid_ = 810004, .loadposition = 128, .num = 1});
  const auto rows = GodStoneModel::getStoneMax();
  EXPECT_EQ(rows[0].typeId, 810007);
  EXPECT_TRUE(rows[1].isMax);
  EXPECT_EQ(rows[2].typeId, 830001);
  open(OPEN_CLOSE_GOODS_EXCHANGE_STONE_VIEW);
  EXPECT_TRUE(sees("宝石已达到最高等级"));
  press(byPicture("#common/exchange.png"), beside("7级红宝石"));
  EXPECT_TRUE(sees("神石只有在背包，才能兑换"));
  EXPECT_TRUE(sent<m_exchange_npc_deal_tos>().empty());
}

// TheLastSoulLevelIsNotRefined opens one of these windows after entering with dormant set. Here it
// is left out, and the same event must show nothing.
TEST_F(Growth, DormantWindowsStayShut) {
  enter({.veteran = true});
  for (WindowEvent* window :
       {&OPEN_CLOSE_GOD_STONE_VIEW, &OPEN_CLOSE_ZHANSHEN_VIEW, &OPEN_CLOSE_LIAN_HUN_VIEW})
    open(*window);
  for (const char* text : {"一键购买", "获取金币", "修炼魂力"}) EXPECT_FALSE(sees(text)) << text;
}

}  // namespace
