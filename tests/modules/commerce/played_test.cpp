// The district's main paths, played against the practice server.
#include "gamecore/common/common_events.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/modules/commerce/exchangeShop/exchange_shop_model.h"
#include "gamecore/modules/commerce/findTreasure/find_treasure_events.h"
#include "gamecore/modules/commerce/findTreasure/find_treasure_model.h"
#include "gamecore/modules/commerce/rechargePacks/recharge_packs_events.h"
#include "gamecore/modules/commerce/shop/shop_events.h"
#include "gamecore/modules/commerce/stall/stall_controller.h"
#include "gamecore/modules/commerce/stall/stall_events.h"
#include "gamecore/modules/commerce/stall/stall_model.h"
#include "gamecore/modules/commerce/totalRecharge/total_recharge_events.h"
#include "gamecore/modules/commerce/totalRecharge/total_recharge_model.h"
#include "gamecore/modules/commerce/xianshiqianggou/xianshiqianggou_events.h"
#include "gamecore/modules/items/bag/bag_events.h"
#include "gamecore/modules/items/bag/use/quick_use_panel.h"
#include "gamecore/modules/social/chat/chat_model.h"
#include "gamecore/proto/exchange.h"
#include "gamecore/scene/scene_events.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/my_role.h"
#include "practice/items.h"
#include "practice/rules.h"
#include "practice/server.h"
#include "tests/support/game_test.h"
#include "tests/support/player.h"

namespace {

using namespace EventType;

// The practice server answers here, so the tests see the whole way from a press through the
// server's rules back to the client's stores and windows.
struct CommercePlayed : GameTest {
  static double inBag(int typeId) { return BagModel::getInstance().getBagGoodsNumByTypeid(typeId); }

  /// What was gained is offered for quick use, over the window in which the play goes on.
  void pressAndDecline(const Target& target, const Beside& neighbour = {}) {
    press(target, neighbour);
    // Counts down because removing a child moves the later ones, which would make an upward loop
    // skip an offer.
    for (std::size_t i = LayerManager::windowLayer->getChildrenCount(); i-- > 0;)
      if (auto* offer = dynamic_cast<QuickUsePanel*>(&LayerManager::windowLayer->childAt(i)))
        offer->removeFromParent();
  }
};

TEST_F(CommercePlayed, FromTheFirstRechargeToVipGiftsDiscountsAndAMonthCard) {
  enter({.level = 80, .gold = 0, .boundGold = 0});
  open(OPEN_CLOSE_RECHARGE_VIEW);
  // Before the first payment this event shows the first recharge offer instead of the privilege
  // window.
  EXPECT_FALSE(sees("尊贵特权"));
  press("98元得", beside("30元得"));
  // The first payment counts twice: 98 yuan is 9800 ingots, and 19600 arrive.
  EXPECT_EQ(myRole.gold, 2 * 9800);
  EXPECT_EQ(myRole.super_vip_level, 2);
  pressAndDecline(byPicture("#firstRecharge/13.png"));
  EXPECT_EQ(inBag(1110041), 100);
  EXPECT_TRUE(sees(byPicture("#firstRecharge/2_3.png")));
  close(OPEN_CLOSE_SECOND_RECHARGE_VIEW);

  open(OPEN_CLOSE_RECHARGE_VIEW);
  // Progress counts what was paid, 9800, and not the 19600 received.
  EXPECT_TRUE(sees("9800/20000"));
  EXPECT_EQ(count(byPicture("#goldBuy/mutiple_tag2.png")), 4);
  press(byKey("badge"));
  pressAndDecline("购买礼包");
  EXPECT_EQ(myRole.gold, 19600 - 698);
  EXPECT_EQ(inBag(1110041), 200);

  press("每日折扣");
  pressAndDecline("购买", beside("200"));
  EXPECT_EQ(myRole.gold, 19600 - 698 - 200);
  EXPECT_TRUE(sees("今日可买1次"));

  press("元宝月卡");
  press("25元抢购!");
  EXPECT_TRUE(hasRedPoint("元宝月卡"));
  // Read after the card was bought, so that what the purchase itself brings does not count as
  // reward.
  const auto bound = myRole.gold_bind;
  press("领取奖励");
  EXPECT_EQ(myRole.gold_bind, bound + 888);
  EXPECT_TRUE(isGrey("领取奖励"));
  // A day later on the server's clock the reward is due again, without the window being reopened.
  server().command("skip 86400");
  EXPECT_TRUE(until([] { return !isGrey("领取奖励"); }));
}

TEST_F(CommercePlayed, TheGoldPageMarksFromTheLoginOnWhatTheSecondRechargeDoubles) {
  enter({.level = 80, .vip = 1});
  open(OPEN_CLOSE_RECHARGE_VIEW);
  // No payment is made in this test, so the four marks have to come from what the login tells.
  EXPECT_EQ(count(byPicture("#goldBuy/mutiple_tag2.png")), 4);
}

TEST_F(CommercePlayed, MonthCardsBringWhatTheirPagesPromiseUntilTheyEnd) {
  enter({.level = 80, .vip = 1});
  const auto cells = [] { return BagModel::getInstance().getOpenedBagItemCount(); };
  // The client's opened cells and the server's free places are counted apart, so both are noted: a
  // card that enlarges only one of them would be caught.
  const int cellsBefore = cells(), placesBefore = practice::freePlaces(onServer());
  open(OPEN_CLOSE_RECHARGE_VIEW, {.index = 4});
  press("25元抢购!");
  EXPECT_EQ(myRole.yueka_vip, 1);
  press("至尊月卡");
  press("88元马上购买");
  EXPECT_EQ(myRole.tequan_vip, 1);
  EXPECT_EQ(cells(), cellsBefore + 50);
  EXPECT_EQ(practice::freePlaces(onServer()), placesBefore + 50);

  // Stops one minute before the thirty days are over; the two seconds that follow leave the cards
  // running.
  server().command(fmt::format("skip {}", 30 * 86400 - 60));
  pass(2);
  EXPECT_EQ(myRole.yueka_vip, 1);
  server().command("skip 120");  // they end in the middle of a day
  EXPECT_TRUE(until([] { return myRole.yueka_vip == 0 && myRole.tequan_vip == 0; }, 3));
  EXPECT_EQ(BagModel::getInstance().getSpecialBagGridNum(), 0);
  EXPECT_FALSE(hasRedPoint("元宝月卡"));
}

TEST_F(CommercePlayed, AnUnclaimedDailyTierLapsesAtMidnightInTheOpenWindow) {
  enter({.veteran = true});
  server().command("recharge 9800");
  open(OPEN_CLOSE_DAILY_RECHARGE_VIEW);
  const auto claim = byPicture("#firstRecharge/13.png");
  ASSERT_TRUE(sees(claim));
  // The window is not opened again after the day changes, so it has to drop the tier by itself.
  server().command("skip 86400");
  EXPECT_TRUE(until([&] { return !sees(claim); }, 3));
}

TEST_F(CommercePlayed, TheMainScreenLeadsToTheShopAndTheHunt) {
  enter({.veteran = true});
  press(byPicture("#mainui/mainui_shop.png"));
  EXPECT_TRUE(sees("常 用"));
  close(OPEN_CLOSE_SHOP_VIEW);
  press(byPicture("#mainui/mainui_baozang.png"));
  EXPECT_TRUE(sees("寻宝10次"));
}

TEST_F(CommercePlayed, AVisitShowsOneSellersListings) {
  enter({.veteran = true, .dormant = true});
  open(OPEN_CLOSE_STALL_VIEW);
  const auto& shown = StallModel::getInstance().getOthersGoodsList();
  // The list above is a reference to the model's own, which the visit's reply refills; the seller
  // is copied first so that it survives that.
  const double seller = shown.at(0).owner_id;
  StallController::requestVisitStall(seller);
  pass(1);
  EXPECT_THAT(shown, testing::Each(testing::Field(&p_stall_goods::owner_id, seller)));
  // Each also holds for an empty list, so this check keeps the one above from passing on nothing.
  EXPECT_FALSE(shown.empty());
}

TEST_F(CommercePlayed, APriceInBoundIngotsTakesNoOthers) {
  enter({.level = 80, .gold = 5000, .boundGold = 10});
  open(OPEN_CLOSE_SHOP_VIEW);
  press("绑 元");
  // One costs 30 bound ingots, as the purchase of two for 60 in a later test shows, so 10 are too
  // few while 5000 unbound ones lie ready.
  press("购 买", beside("强化石"));
  press(byKey("buyBtn"));
  press("确 定");
  EXPECT_TRUE(sees("绑定元宝不足"));
  EXPECT_EQ(std::pair(myRole.gold, myRole.gold_bind), std::pair(5000, 10));
}

TEST_F(CommercePlayed, AnExchangedWeaponKeepsItsLuckAndTakesThePlaceOfTheOldOne) {
  enter({.level = 120});
  practice::Player& player = onServer();
  practice::setAttribute(player, practice::Change::grade, 9);
  practice::give(player, {practice::score(2, 600), practice::item(1011013, 2)});
  // back() is the last of the weapons just given, so only that one has luck, and taking the first
  // match would exchange the wrong one.
  practice::bagOf(player).goods.back().luck = 7;
  // Fills every free place, so the new weapon can only go where the old one lay.
  practice::giveItem(player, 1011001, practice::freePlaces(player));
  player.ask(m_exchange_npc_deal_tos{.deal_id = 1011014, .deal_amount = 1});
  const auto& bag = practice::bagOf(player).goods;
  const auto weapon = std::ranges::find(bag, 1011014, &p_goods::typeid_);
  ASSERT_NE(weapon, bag.end());
  EXPECT_EQ(weapon->luck, 7) << "of two, the better one is exchanged";
  EXPECT_EQ(practice::countInBag(player, 1011013), 1);
}

TEST_F(CommercePlayed, ArmourIsExchangedWithinItsSexAndSwappedBothWays) {
  constexpr int mans = 1021014, womans = 10210142, womansBefore = 10210132;
  enter({.level = 120});
  practice::Player& player = onServer();
  practice::setAttribute(player, practice::Change::grade, 9);
  practice::give(player, {practice::score(2, 600), practice::item(womansBefore)});
  practice::bagOf(player).goods.back().zhuling = 5;
  // Each round hands in the piece that the round before delivered, the last one going back to the
  // woman's, and the 600 points have to last for all three.
  for (const auto& [given, wanted] : {std::pair(womansBefore, womans), {womans, mans}, {mans, womans}}) {
    // The woman's piece can be had for its forerunner and for the man's, so the deal is chosen by
    // both what is wanted and what is given.
    const auto offer = std::ranges::find_if(gameconfig::npcExchange, [&](const NpcExchangeRow& row) {
      return ExchangeShopModel::getItemInfo(row.exchangeId)->typeid_ == wanted &&
             ExchangeShopModel::equipmentFor(row) == given;
    });
    ASSERT_NE(offer, gameconfig::npcExchange.end()) << given;
    player.ask(m_exchange_npc_deal_tos{.deal_id = offer->exchangeId, .deal_amount = 1});
    const auto& bag = practice::bagOf(player).goods;
    const auto piece = std::ranges::find(bag, wanted, &p_goods::typeid_);
    ASSERT_NE(piece, bag.end()) << wanted;
    EXPECT_EQ(piece->zhuling, 5);
  }
}

TEST_F(CommercePlayed, ARefusedBuyBackTakesNothingOffTheList) {
  enter({.level = 80, .silver = 1e6});
  for (const int item : {1110040, 1110041}) {
    practice::giveItem(onServer(), item, 1);
    // The client learns of the new item only by message; until that has come, at(0) below would
    // find nothing.
    pass(0.5);
    Dispatcher::dispatchEvent(REQUEST_SELL_GOODS, BagModel::getInstance().getBagGoodsByTypeid(item).at(0));
    press("确 定");
  }
  open(OPEN_CLOSE_ROLE_SHOP_VIEW, {.index = 3});
  const auto fill = [this](double coins) {
    practice::setAttribute(onServer(), practice::Change::silver, coins);
    pass(0.5);
  };
  fill(0);
  // Measured once, so the second tap goes to the same spot: had the refused row left the list,
  // that tap would hit whatever moved up.
  const Vec2 refused = player::boundsOf(*find("回购", beside("强化石"))).center();
  player::tap(refused);
  player::tapAgain(refused);
  pass(0.5);
  fill(1e6);
  press("回购", beside("注灵石"));
  // 1110040 is back in the bag, and 1110041, refused for lack of coins, is still with the shop.
  EXPECT_EQ(std::pair(inBag(1110040), inBag(1110041)), std::pair(1.0, 0.0));
  EXPECT_TRUE(sees("强化石"));
  EXPECT_EQ(count("回购"), 2) << "the tab, and what was refused";
}

TEST_F(CommercePlayed, BuyingInThreeShopsThenSellingAndBuyingBack) {
  enter({.level = 80, .gold = 5000, .boundGold = 100, .silver = 1e6, .boundSilver = 1000, .dormant = true});
  open(OPEN_CLOSE_SHOP_VIEW);
  press("绑 元");
  press("购 买", beside("强化石"));
  press(byPicture("#common/add.png"));
  press(byKey("buyBtn"));
  pressAndDecline("确 定");
  EXPECT_EQ(std::pair(inBag(1110041), myRole.gold_bind), std::pair(2.0, 40));
  EXPECT_TRUE(BagModel::getInstance().getBagGoodsByTypeid(1110041).at(0)->bind);
  close(OPEN_CLOSE_SHOP_VIEW);

  Dispatcher::dispatchEvent(REQUEST_SELL_GOODS, BagModel::getInstance().getBagGoodsByTypeid(1110041).at(0));
  press("确 定");
  open(OPEN_CLOSE_ROLE_SHOP_VIEW, {.index = 3});
  EXPECT_EQ(inBag(1110041), 0);
  press("回购", beside("强化石"));
  EXPECT_EQ(inBag(1110041), 2);
  EXPECT_EQ(count("回购"), 1);  // the tab

  // Noted after the sale and the buy-back, so that only the purchase for 500 shows in the
  // difference.
  const double coins = myRole.silver_bind;
  press("杂货");
  press("购买", beside("500"));
  pressAndDecline(byKey("buyBtn"));
  EXPECT_EQ(myRole.silver_bind, coins - 500);
  close(OPEN_CLOSE_ROLE_SHOP_VIEW);

  server().command("rush 1");
  open(OPEN_CLOSE_XIANSHIQIANGGOU_VIEW);
  pressAndDecline(byKey("buyBtn"));
  // The earlier purchases were paid in bound ingots and coins, so the 5000 are whole until this
  // one.
  EXPECT_EQ(myRole.gold, 5000 - 4400);
  EXPECT_TRUE(sees("剩余购买数量:0"));
}

TEST_F(CommercePlayed, TenHuntsFillTheDepotAndTheirScoreBuysMaterials) {
  enter({.level = 80, .gold = 1700, .items = {{FindTreasureModel::ITEM1, 2}}});
  const FindTreasureModel& hunt = FindTreasureModel::getInstance();
  open(OPEN_CLOSE_FIND_TREASURE_VIEW);
  EXPECT_TRUE(sees("暂无记录"));
  press("寻宝10次");
  EXPECT_FALSE(sees("暂无记录"));
  // Two of the ten hunts are paid with the two items, the other eight at 200 each, which leaves
  // 100, too little for one more hunt.
  EXPECT_EQ(myRole.gold, 1700 - 8 * 200);
  press("寻宝1次");
  EXPECT_TRUE(sees("元宝不足"));
  EXPECT_EQ(hunt.getDepotGoodsNum(), 10);
  EXPECT_TRUE(hasRedPoint("宝藏仓库"));

  const int found = hunt.getHuntDepotBagData().at(0).typeid_;
  press("宝藏仓库");
  pressAndDecline("一键提取");
  EXPECT_EQ(hunt.getDepotGoodsNum(), 0);
  EXPECT_GT(inBag(found), 0);

  press("积分兑换");
  press(byPicture("#findTreasure/26.png"));
  scrollTo("强化石");
  press("兑 换", beside("强化石"));
  // The ten hunts brought 100 points and this exchange costs 20.
  EXPECT_EQ(ExchangeShopModel::getInstance().getScoreByType(2), 100 - 20);
  scrollTo("今日可兑换9次");
  EXPECT_TRUE(sees("兑换了:"));
}

TEST_F(CommercePlayed, ACompanionBuysAListingAndThePlayerBuysFromTheMarket) {
  enter({.veteran = true, .items = {{23500603, 777}}, .dormant = true});
  const int gold = myRole.gold;
  const double coins = myRole.silver_bind;
  open(OPEN_CLOSE_STALL_VIEW, {.index = 2});
  press("777");
  type(byKey("count"), "7");
  type(byKey("price"), "1200");
  press("上架");
  EXPECT_TRUE(sees("出售税率：8%"));
  press("确 定");
  // The fee is 20 coins for each ingot of the price: 1200 * 20 = 24000.
  EXPECT_EQ(myRole.silver_bind, coins - 1200 * 20);
  EXPECT_TRUE(sees("770"));
  StallController::requestStallBroadcast(StallModel::getInstance().getMyStallGoodsList().at(0).id);
  pass(0.5);
  EXPECT_THAT(ChatModel::getInstance().getRecord(CHAT_CHANNEL::SYSTEM).back()->contentmsg.string(),
              testing::HasSubstr("寄售了"));

  // At the lower price a companion buys the stack, which shows as an empty list.
  StallController::requestModifyPrice(StallModel::getInstance().getMyStallGoodsList().at(0).id, 500);
  ASSERT_TRUE(until([] { return StallModel::getInstance().getMyStallGoodsList().empty(); }, 40));
  open(OPEN_CLOSE_STALL_RECORD_VIEW);
  press("领取收益");
  // The stack went for 500, of which the 8% tax keeps 40.
  EXPECT_EQ(myRole.gold, gold + 460);
  close(OPEN_CLOSE_STALL_RECORD_VIEW);

  press("我要购买");
  // A copy, because the purchase changes the list it comes from.
  const p_stall_goods cheapest = StallModel::getInstance().getOthersGoodsList().at(0);
  const double before = inBag(cheapest.detail.typeid_);
  // Touches a fixed point inside the results, which has to lie on the row of the first listing,
  // since that one was noted above.
  touch(find(byKey("results"))->convertToWorldSpace({300, 340}));
  press("购 买");
  press("确 定");
  EXPECT_EQ(myRole.gold, gold + 460 - cheapest.price);
  EXPECT_EQ(inBag(cheapest.detail.typeid_), before + cheapest.num);
}

TEST_F(CommercePlayed, AClaimedTierOfTheCumulativeRechargeMovesToTheEnd) {
  enter({.level = 80, .vip = 2, .dormant = true});
  open(OPEN_CLOSE_TOTAL_RECHARGE_VIEW);
  EXPECT_EQ(count(byPicture("#totalRecharge/font_kelingjiang.png")), 2);
  EXPECT_TRUE(sees("15000"));
  press(byKey("claimBtn"));
  EXPECT_EQ(inBag(1091009), 1);
  EXPECT_EQ(TotalRechargeModel::getInstance().getTotalRechargeInfo().back()->payId, 1);
  // 15000 and 5000 more make the 20000 that the open window has to show.
  server().command("recharge 5000");
  pass(0.2);
  EXPECT_TRUE(sees("20000"));
}

}  // namespace
