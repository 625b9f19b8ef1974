/*
 * Covers paying and what it opens: orders, VIP levels, cards, reward tiers and timed offers. The
 * tests on Paying leave the practice server running and record the order where it would go out to
 * the channel, through a recording SDK or Android side; the server's paid command settles it
 * afterwards, so that order, payment and gold can be told apart. The tests on Recharge silence the
 * server and feed the windows its messages by hand, in an order that matters where one builds on
 * another.
 */
#include "gamecore/common/common_events.h"
#include "gamecore/common/main_icons.h"
#include "gamecore/manager/channel.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/net_manager.h"
#include "gamecore/modules/commerce/recharge/privilege_model.h"
#include "gamecore/modules/commerce/recharge/recharge_controller.h"
#include "gamecore/modules/commerce/recharge/recharge_events.h"
#include "gamecore/modules/commerce/rechargePacks/recharge_packs_events.h"
#include "gamecore/modules/commerce/rechargePacks/recharge_packs_model.h"
#include "gamecore/modules/commerce/timerBuy/timer_buy_events.h"
#include "gamecore/modules/commerce/vip/vip_events.h"
#include "gamecore/modules/commerce/vip/vip_model.h"
#include "gamecore/modules/commerce/xianshiqianggou/xianshiqianggou_events.h"
#include "gamecore/modules/hud/mainUI/main_screen_events.h"
#include "gamecore/modules/hud/mainUI/main_ui_model.h"
#include "gamecore/platform/android/android_bridge.h"
#include "gamecore/platform/android/android_fusion_sdk.h"
#include "gamecore/platform/channel_sdk.h"
#include "gamecore/proto/payment.h"
#include "gamecore/proto/shop.h"
#include "gamecore/proto/tequan_vip.h"
#include "gamecore/proto/timer_buy.h"
#include "gamecore/proto/vip_shop.h"
#include "gamecore/proto/yuanbao_yueka.h"
#include "gamecore/stores/my_role.h"
#include "practice/server.h"
#include "tests/support/game_test.h"
#include "tests/support/player.h"
#include "tests/support/steps.h"

namespace {

using namespace EventType;

struct Paying : GameTest {
  struct Till : ChannelSdk {
    // Has the order fetched from the server first, so that pay receives its number and amount.
    bool isNeedOrderId() const override { return true; }
    void pay(const m_payment_request_toc& order, const Purchase& purchase) override {
      paid.push_back(fmt::format("{} gold for {} as kind {}", order.pay_gold, purchase.money,
                                 static_cast<int>(purchase.kind)));
      orderId = order.order_id;
    }
  };
  static inline std::vector<std::string> paid;
  static inline std::string orderId;

  static void useAPhone() {
    GameGlobal.isWindows = false;
    Channel::setIdentifier("velnor_velnor_pemw");
    Sdk::setMaker([] { return std::make_unique<Till>(); });
  }
};

TEST_F(Paying, OnAPhoneEachOrderIsPaidAtItsOwnPriceAndGoldComesOnlyAfterwards) {
  enter({.gold = 0});
  useAPhone();
  Dispatcher::dispatchEvent(REQUEST_PAY_BUY_VIPCARD, {1, 8800});
  Dispatcher::dispatchEvent(REQUEST_PAY_BUY_VIPCARD, {2, 2500});
  Dispatcher::dispatchEvent(REQUEST_PAY_BUY_GOLD, {128, 12800});
  pass(1);
  // Three orders are under way together, and none may take the price of another: each is charged
  // one unit of money for 100 gold, with the kind that belongs to it.
  EXPECT_THAT(paid, testing::ElementsAre("8800 gold for 88 as kind 3", "2500 gold for 25 as kind 2",
                                         "12800 gold for 128 as kind 1"));
  EXPECT_TRUE(sent<m_payshop_testbuy_tos>().empty());
  EXPECT_FALSE(logged(orderId));
  EXPECT_EQ(myRole.gold, 0);
  // Settles all three orders, yet only the package of 12800 brings gold.
  server().command("paid");
  EXPECT_TRUE(until([] { return myRole.gold == 2 * 12800; })) << "the carnival doubles the first";
}

TEST_F(Paying, OneTouchOnAPackageHandsOneOrderToTheAndroidSide) {
  enter({.level = 80, .vip = 1, .gold = 0});
  useAPhone();
  AndroidBridge::setSide([](const AndroidBridge::Call& call) {
    if (call.method == "pay") paid.push_back(std::get<std::string>(call.arguments.at(0)));
    return AndroidBridge::Answer();
  });
  // Replaces the till that useAPhone has set, so it has to come after it.
  Sdk::setMaker([] { return std::make_unique<AndroidFusionSdk>(); });
  open(OPEN_CLOSE_RECHARGE_VIEW);
  press("￥128");
  EXPECT_THAT(paid, testing::ElementsAre(testing::HasSubstr(R"("pay_money":"128")")));
  EXPECT_EQ(myRole.gold, 0);
  server().command("paid");
  EXPECT_TRUE(until([] { return myRole.gold >= 12800; }));
}

TEST_F(Paying, APaymentMadeWhileTheLineWasCutShowsInTheOpenWindow) {
  enter({.gold = 0});
  useAPhone();
  open(OPEN_CLOSE_FIRST_RECHARGE_VIEW);
  press("6元得");
  // From here the server's messages do not arrive: the payment is booked there while the open
  // window still makes its old offer.
  silence();
  server().command("paid");
  pass(0.5);
  ASSERT_TRUE(sees("6元得"));
  server().command("cut");
  pass(0.1);
  // Messages must flow again before the reconnect, or the record it brings would be lost too.
  silence(false);
  NetManager::startreconnect();
  EXPECT_TRUE(until([] { return myRole.gold == 2 * 600; })) << "the first payment counts twice";
  EXPECT_TRUE(comesToSee(byKey("funBtn"))) << "the reward can be claimed";
  EXPECT_FALSE(sees("6元得")) << "and no second double is promised";
}

TEST_F(Paying, OnlyDevelopersPayATenthForTenThousand) {
  enter();
  useAPhone();
  for (const bool developer : {true, false}) {
    // The flag changes the money alone, 0.1 instead of 10000; the gold stays at 1000000.
    GameGlobal.isDebug = developer;
    RechargeController::m_payment_request_tos(10000, 1000000);
    pass(1);
  }
  EXPECT_THAT(paid,
              testing::ElementsAre("1000000 gold for 0.1 as kind 1", "1000000 gold for 10000 as kind 1"));
}

TEST_F(Paying, TheSouthAsianEditionChargesThePriceItShows) {
  enter();
  useAPhone();
  DataGlobal.manualSelectPlatform = "dnyvelnor_iosappstore_kvgx";
  ASSERT_TRUE(Channel::isSouthAsiaGooglePlatform());
  open(OPEN_CLOSE_FIRST_RECHARGE_VIEW);
  // 600 gold at the usual 100 to one would cost 6; this edition must charge the 0.6 on its button.
  press("$0.6得");
  EXPECT_THAT(paid, testing::ElementsAre("600 gold for 0.6 as kind 1"));
}

// The tests below count on these values: 9000 ingots are too few for one of the rush items, and
// day 15 is one short of the daily offer. The sent list is emptied so that at(0) is a test's own
// first request.
struct Recharge : InWorld {
  Recharge() : InWorld({.level = 80, .vip = 3, .gold = 9000, .serverDay = 15, .dormant = true}) {
    silence(), forgetSent();
  }
};

TEST_F(Recharge, TheProgressLineCountsTheTrialAsNoLevelAndEndsAtTheTop) {
  open(OPEN_CLOSE_RECHARGE_VIEW);
  // 600 of 5000 leaves 4400 to VIP2. Level 99 is the trial and is handled as no level, so the line
  // starts at 0/1 towards VIP1.
  const std::tuple<int, int, std::vector<const char*>> cases[] = {{1, 600, {"4400元宝", "VIP2", "600/5000"}},
                                                                  {99, 0, {"1元宝", "VIP1", "0/1"}},
                                                                  {12, 3000001, {"已达到最高VIP等级"}}};
  for (const auto& [level, charge, shown] : cases) {
    say(m_super_vip_info_toc{.super_vip_level = level, .total_charge = charge});
    for (const char* text : shown) EXPECT_TRUE(sees(text)) << text;
  }
}

TEST_F(Recharge, GiftsMarkTheirTabAndTheHeadButDailyDiscountsOnlyTheirTab) {
  say(m_super_vip_info_toc{.super_vip_level = 3});
  open(OPEN_CLOSE_RECHARGE_VIEW, {.index = 2});
  say(m_vip_shop_info_toc{{{.goods_id = 1, .buy_times = 1}}});
  EXPECT_TRUE(hasRedPoint("每日折扣"));
  EXPECT_FALSE(MainIcons::isNotice("vip"));
  EXPECT_TRUE(isGrey("购买礼包"));

  say(m_super_vip_request_toc{{3, 1}});
  EXPECT_TRUE(MainIcons::isNotice("vip"));
  press("购买礼包");
  // Gifts 3 and 1 are open, in that order, and the lower one is bought first.
  EXPECT_EQ(sent<m_super_vip_request_tos>().at(0).level_gift, 1);
  Dispatcher::dispatchEvent(VIP_NOTIFY_RED_TIP, {6, 1});
  EXPECT_TRUE(hasRedPoint("转生礼包"));
  EXPECT_EQ(CheckController::hasNotify(), 2);
}

TEST_F(Recharge, TheVipListStandsAtTheLevelThatIsShown) {
  say(m_super_vip_info_toc{.super_vip_level = 3, .level_gift = {1}});
  open(OPEN_CLOSE_RECHARGE_VIEW, {.index = 2});
  scrollTo("VIP6");
  // Makes sure that the list has really moved; otherwise the last check would hold without any
  // return to the shown level.
  ASSERT_NE(texts(byKey("levels")).front(), "VIP1");
  press("每日折扣");
  press("VIP");
  pass(0.2);
  EXPECT_EQ(texts(byKey("levels")).front(), "VIP1");
}

TEST_F(Recharge, TappingOnDoesNotBuyTheGiftThatIsSelectedNext) {
  say(m_super_vip_info_toc{.super_vip_level = 3, .level_gift = {1, 2}});
  open(OPEN_CLOSE_RECHARGE_VIEW, {.index = 2});
  const Vec2 button = player::boundsOf(*find("购买礼包")).center();
  player::tap(button);
  say(m_super_vip_request_toc{{2}});
  // These taps span 2.1 seconds and buy nothing, while 1.6 seconds of rest are enough afterwards,
  // so the waiting time starts anew with each tap.
  for (int taps = 0; taps < 3; ++taps) pass(0.7), player::tapAgain(button);
  EXPECT_EQ(sent<m_super_vip_request_tos>().size(), 1u);
  pass(1.6);
  player::tapAgain(button);
  EXPECT_EQ(sent<m_super_vip_request_tos>().at(1).level_gift, 2);
}

TEST_F(Recharge, ADailyDiscountSaysWhatThePlayerCanDo) {
  open(OPEN_CLOSE_RECHARGE_VIEW, {.index = 5});
  // The level decides what a count of 0 says: VIP 3 is pointed to VIP4, while 12 and the trial
  // level 99 have no better level to buy and are told to come back tomorrow.
  const std::tuple<std::uint8_t, int, const char*> cases[] = {{0, 1, "办理VIP后可购买"},
                                                              {3, 2, "今日可买2次"},
                                                              {3, 0, "VIP4可购买"},
                                                              {12, 0, "明日再买"},
                                                              {99, 0, "明日再买"}};
  for (const auto& [level, left, text] : cases) {
    mainRole.super_vip_level = level;
    say(m_vip_shop_info_toc{{{.goods_id = 1, .buy_times = left}}});
    EXPECT_TRUE(sees(text)) << text;
  }
  say(m_vip_shop_info_toc{});
  EXPECT_TRUE(sees("售罄"));
}

TEST_F(Recharge, ARefusedDailyRewardOfThePrivilegeCardStaysClaimable) {
  say(m_yueka_vip_daily_reward_toc{.op_type = 1, .state = 1});
  // An error code leaves the reward open; only the reply without one clears the mark.
  say(m_yueka_vip_daily_reward_toc{.err_code = 7, .op_type = 2});
  EXPECT_TRUE(PrivilegeModel::getInstance().checkHasNotify());
  say(m_yueka_vip_daily_reward_toc{.op_type = 2});
  EXPECT_FALSE(PrivilegeModel::getInstance().checkHasNotify());
}

TEST_F(Recharge, ACardRemindsOnceOfItsLastDayHoweverOftenItsRecordComes) {
  // The reminder is due when one day is left, here after 5 seconds: not yet seen after 2, there
  // after 8.
  const m_tequan_vip_info_toc card{.end_time = inSeconds(86400 + 5)};
  say(card);
  say(card);
  pass(2);
  EXPECT_FALSE(sees("到期提示"));
  pass(6);
  press("前 往");
  EXPECT_TRUE(sees("88元马上购买"));
  say(card);
  pass(3);
  EXPECT_FALSE(sees("到期提示"));
}

TEST_F(Recharge, TheIngotCardsBenefitsAreAnnouncedOnlyWhenItWasBought) {
  open(OPEN_CLOSE_RECHARGE_VIEW, {.index = 4});
  press("25元抢购!");
  EXPECT_EQ(sent<m_payshop_testbuy_tos>().at(0).pay_gold, 2500);
  // A record without an end time means no card. The one text found is that of the page itself; the
  // second, further down, is the announcement.
  say(m_yuanbao_yueka_info_toc{});
  EXPECT_EQ(count("背包容量增加25格"), 1);
  EXPECT_FALSE(sees("领取奖励"));
  say(m_yuanbao_yueka_info_toc{.end_time = inSeconds(30 * 86400), .reward_status = 1});
  EXPECT_TRUE(until([] { return count("背包容量增加25格") == 2; }, 3));
}

TEST_F(Recharge, AClaimLeadsToTheNextOffer) {
  const auto daily = byPicture("#firstRecharge/2.png");
  say(m_pay_rebate_fetch_toc{.pay_type = 3});
  EXPECT_FALSE(sees(daily));  // not before day 16
  // Moves the opening back by a day, which turns day 15 into day 16.
  GameGlobal.openedTime2 -= 86400;
  say(m_pay_rebate_fetch_toc{.pay_type = 3});
  EXPECT_TRUE(sees(daily));

  say(m_pay_rebate_info_toc{.pay_type = 2, .can_fetch_list = {3, 4}});
  press(byKey("funBtn"));
  EXPECT_EQ(sent<m_pay_rebate_fetch_tos>().at(0).pay_id, 3);
  say(m_pay_rebate_fetch_toc{.pay_type = 2});
  EXPECT_TRUE(sees(daily));
  // Before, two rewards were open, so a claim left one and the window stayed; now the claim takes
  // the last and the window goes.
  say(m_pay_rebate_info_toc{.pay_type = 2, .can_fetch_list = {4}});
  say(m_pay_rebate_fetch_toc{.pay_type = 2});
  EXPECT_FALSE(sees(daily));
}

TEST_F(Recharge, TheRecommendedPackCountsDownAndGoesWhenClaimed) {
  open(OPEN_CLOSE_BAFUBIBEI_VIEW);
  say(m_pay_recommend_info_toc{.pay_id = 1, .over_time = inSeconds(3), .reward_status = 1});
  // Cut before the last digit, so that the check holds for whatever second is showing.
  EXPECT_TRUE(sees("剩余时间:00:00:0"));
  EXPECT_TRUE(MainIcons::isNotice("bafubibei"));
  pass(4);
  EXPECT_TRUE(sees("已结束"));
  say(m_pay_recommend_fetch_toc{.pay_id = 1, .is_finish = true});
  EXPECT_FALSE(sees("已结束"));
  EXPECT_FALSE(MainIcons::isNotice("bafubibei"));
}

TEST_F(Recharge, TheRecommendedPackOpensOnceWhenItIsEarned) {
  m_pay_recommend_info_toc pack{.pay_id = 1, .over_time = inSeconds(60)};
  say(pack);
  EXPECT_FALSE(sees("剩余时间"));
  pack.reward_status = 1;
  say(pack);
  EXPECT_TRUE(sees("剩余时间"));
  close(OPEN_CLOSE_BAFUBIBEI_VIEW);
  // The window opened on the change to a claimable reward, so a repeat of the same record must
  // leave it closed.
  say(pack);
  EXPECT_FALSE(sees("剩余时间"));
}

TEST_F(Recharge, TheVipWindowKeepsTheChosenPageForTheFirstRecordOnly) {
  open(OPEN_CLOSE_VIP_VIEW, {.index = 5});
  say(m_super_vip_info_toc{.super_vip_level = 2, .total_charge = 6000});
  EXPECT_TRUE(sees(byPicture("#vip/vip5.png")));
  say(m_super_vip_info_toc{.super_vip_level = 13, .total_charge = 6000000});
  // From page 5 one step to the right would show page 6; 13 proves that the second record has
  // moved the window.
  press(byKey("rightBtn"));
  EXPECT_TRUE(sees(byPicture("#vip/vip13.png")));
  EXPECT_TRUE(sees("已达最高等级"));

  // The kind stands before the comma, then name, x and y divided by #; the offset -20 has to keep
  // its sign.
  const VipModel::ShowPiece piece = VipModel::showPieceOf("3,fire#10#-20|ice", 3);
  EXPECT_EQ(std::tie(piece.kind, piece.name, piece.x, piece.y),
            std::tuple(3, std::string_view("fire"), 10, -20));
}

TEST_F(Recharge, TheExclusiveContactIsAWeChatIdWhereThereIsNoQQ) {
  for (const auto& [contact, text] : {std::pair{"0|wx", "微信: wx"}, {"abc|wx", "QQ号: abc"}}) {
    say(m_get_frechangeinfo_toc{.vip_qq = contact});
    open(OPEN_SUPER_VIP_VIEW);
    EXPECT_TRUE(sees(text)) << text;
    close(OPEN_SUPER_VIP_VIEW);
  }
}

TEST_F(Recharge, TheRushWindowIgnoresUselessRepliesAndClosesWithItsOffer) {
  open(OPEN_CLOSE_XIANSHIQIANGGOU_VIEW, {.type = 2080});
  // Neither a reply for another shop nor an error counts as stock, so pressing buy still reports
  // the network.
  say(m_shop_items_toc{.shop_id = 9002, .sale_list = {9002001}, .amount_list = {5}, .time_list = {0}});
  say(m_shop_items_toc{.err_code = 1, .shop_id = 9001});
  press(byKey("buyBtn"));
  EXPECT_TRUE(sees("网络有问题"));
  say(m_shop_items_toc{.shop_id = 9001});
  EXPECT_TRUE(sees("剩余购买数量:0"));

  // The reply lists 9001002 first, but the first tab belongs to 9001001, so amounts have to be
  // found by number: 2, not 1.
  say(m_shop_items_toc{
      .shop_id = 9001, .sale_list = {9001002, 9001001}, .amount_list = {1, 2}, .time_list = {5, 5}});
  EXPECT_TRUE(sees("剩余购买数量:2"));
  press(byKey("buyBtn"));
  press(byPicture("#xianshiqianggou/yeqian2.png"));
  press(byKey("buyBtn"));  // too dear
  EXPECT_TRUE(sees("尊贵特权"));
  ASSERT_EQ(sent<m_shop_buy_tos>().size(), 1u);
  EXPECT_EQ(sent<m_shop_buy_tos>()[0].buy_itemid, 9001001);
  close(OPEN_CLOSE_RECHARGE_VIEW);
  pass(6);
  EXPECT_FALSE(sees("剩余购买数量"));
}

TEST_F(Recharge, ATimedOfferKeepsOnePushWhileItRuns) {
  say(m_timer_buy_info_toc{.show_id = 5});
  // Show 6 takes the place of show 5 instead of adding a second push.
  say(m_timer_buy_info_toc{.show_id = 6});
  EXPECT_EQ(MainUIModel::getInstance().getTuiSongNumByType(PushType::timedOffer), 1);
  say(m_timer_buy_info_toc{});
  EXPECT_FALSE(MainUIModel::getInstance().hasPush(PushType::timedOffer));
}

}  // namespace
