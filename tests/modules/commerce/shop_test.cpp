/*
 * Plays the shop's client against replies written by hand and checks the model, the screen and the
 * requests that go out. The fixture enters the world, silences the server's own traffic and
 * forgets what was already sent, so each test starts from an empty record. Events open windows or
 * report sales, say() delivers a server message, and sent<>() tells what a press or a reply has
 * caused. Stock and sold goods are read back from the ShopModel singleton.
 */
#include "gamecore/modules/commerce/shop/shop.h"
#include "gamecore/common/item_ports.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/commerce/shop/shop_events.h"
#include "gamecore/modules/commerce/shop/shop_model.h"
#include "gamecore/modules/items/bag/bag_events.h"
#include "gamecore/scene/scene_events.h"
#include "tests/support/game_test.h"
#include "tests/support/player.h"

namespace {

using namespace EventType;

struct Shop : InWorld {
  Shop() : InWorld({.level = 80, .gold = 5000, .boundGold = 5000}) { silence(), forgetSent(); }

  // Reading also forgets everything sent so far, so a second call in the same test lists only the
  // requests made in between.
  std::vector<int> askedShops() {
    std::vector<int> ids;
    for (const auto& request : sent<m_shop_items_tos>()) ids.push_back(request.shop_id);
    forgetSent();
    return ids;
  }

  // At 13 with a discount of 80 one piece costs 10.4, a fraction that shows where the rounding
  // happens.
  static Shop2Row offerOf(int currency) {
    return {.goodsId = 7,
            .typeId = 1110041,
            .shopId = 1002,
            .currency = currency,
            .price = 13,
            .discount = 80,
            .goodName = "石头"};
  }

  static void sell(std::initializer_list<int> ids) {
    std::vector<p_goods> goods;
    for (const int id : ids) goods.push_back({.id = id, .typeid_ = 1110041, .num = 1});
    Dispatcher::dispatchEvent(SELL_GOODS_SUCC, goods);
  }

  static std::vector<int> soldIds() {
    std::vector<int> ids;
    for (const p_goods& goods : ShopModel::getInstance().getAllSoldGoods()) ids.push_back(goods.id);
    return ids;
  }
};

TEST_F(Shop, OnlyShopsWithAStockAreAskedAgainAfterAPurchase) {
  int successes = 0;
  const Subscription heard = RECV_BUY_SHOP_SUCCESS_TOC_1.listen([&] { ++successes; });
  for (const int shop : {1002, 1008, 1011, 1022, 2001, 6003, 6004, 7001, 8004, 8006, 9002})
    say(m_shop_buy_toc{.typeid_ = 1110041, .buy_num = 3, .shop_id = shop});
  // The replies named eleven shops; 1002, 1022, 6004, 7001 and 8004 lead to no new request.
  EXPECT_EQ(askedShops(), (std::vector{1008, 1011, 2001, 6003, 8006, 9002}));
  EXPECT_EQ(successes, 10);  // not the festival's
  EXPECT_TRUE(sees("已购买强化石*3"));

  ShopController::buyGoodsHandler(2001, 20010047, 1, true);
  // A refused purchase must not raise the success event, so the counter stays at 10.
  say(m_shop_buy_toc{.err_code = 4, .buy_itemid = 20010047, .shop_id = 2001});
  EXPECT_EQ(askedShops(), (std::vector{1008, 2001}));
  EXPECT_EQ(successes, 10);
}

TEST_F(Shop, GoodsGoToTheShopsOwnerOrElseIntoTheStore) {
  const ShopModel& model = ShopModel::getInstance();
  int handed = 0;
  Subscription route = ShopController::routeItems(555, [&](auto&) { ++handed; });
  for (const int shop : {555, 1008, 6004, 8001}) {
    say(m_shop_items_toc{.shop_id = shop});
    EXPECT_FALSE(model.hasShopData(shop)) << shop;
  }
  // The failed reply must not reach the handler: it is the second one for shop 555, yet the count
  // stays at 1.
  say(m_shop_items_toc{.err_code = 4, .shop_id = 555});
  EXPECT_EQ(handed, 1);
  // Once the route has ended, replies for 555 fall through to the model's store.
  route.end();
  say(m_shop_items_toc{.shop_id = 555});
  EXPECT_TRUE(model.hasShopData(555));

  say(m_shop_items_toc{.shop_id = 2001, .sale_list = {1, 2, 20010047}, .amount_list = {5, 0, 2}});
  // Two goods but only one amount: the mismatch is reported, and the stock of 2 stored for
  // 20010047 by the reply before stays.
  say(m_shop_items_toc{.shop_id = 2001, .sale_list = {1, 20010047}, .amount_list = {5}});
  EXPECT_TRUE(sees("商店数据有误"));
  EXPECT_EQ(model.getShopDataByTypeid(20010047), 2);
}

TEST_F(Shop, TheDialogConfirmsBoundIngotsWithTheRoundedTotalAndBuysOnce) {
  open(OPEN_CLOSE_GOODS_BUY_VIEW, {.data = GoodsOffer{.data = offerOf(5), .num = 2}});
  open(OPEN_CLOSE_GOODS_BUY_VIEW, {.data = GoodsOffer{.data = offerOf(1), .num = 9}});  // ignored
  // Raises the first offer's 2 to 3. The total is 13 * 3 * 0.8 = 31.2, rounded up once to 32;
  // rounding each piece first would give 33.
  press(byPicture("#common/add.png"));
  EXPECT_EQ(texts(byKey("total")), std::vector<std::string>{"32"});
  press("购 买");
  // With currency 5 the first press only asks for confirmation; the request goes out after the
  // second press.
  EXPECT_TRUE(sent<m_shop_buy_tos>().empty());
  EXPECT_TRUE(sees("确定花费32绑定元宝"));
  press("确 定");
  ASSERT_EQ(sent<m_shop_buy_tos>().size(), 1u);
  EXPECT_EQ(sent<m_shop_buy_tos>()[0].buy_num, 3);
  EXPECT_FALSE(sees("购买道具"));
}

TEST_F(Shop, TheTotalFollowsAQuantityWhileItIsTypedInPlaceOfTheOldOne) {
  open(OPEN_CLOSE_GOODS_BUY_VIEW, {.data = GoodsOffer{.data = offerOf(2), .limitNum = 50}});
  press(byKey("num"));
  // The first digit replaces the old quantity and later ones are appended: 1, 10 and 50 pieces
  // cost 10.4, 104 and 520. The third quantity would be 100, but limitNum holds it at 50.
  for (const auto& [key, total] : {std::pair{"1", "11"}, {"0", "104"}, {"0", "520"}}) {
    player::types(key);
    EXPECT_EQ(texts(byKey("total")), std::vector<std::string>{total});
  }
  press("购 买");
  EXPECT_EQ(sent<m_shop_buy_tos>().at(0).buy_num, 50);
}

TEST_F(Shop, AHandlerOfTheCallerReplacesTheShopAndPlayersGetNoShortcuts) {
  GameGlobal.isDebug = false;
  int bought = 0;
  open(OPEN_CLOSE_GOODS_BUY_VIEW,
       {.data = GoodsOffer{
            .data = offerOf(2), .num = 50, .limitNum = 4, .buyHandler = [&](int num) { bought += num; }}});
  EXPECT_FALSE(sees("买500个"));
  press("购 买");
  // The quantity of 50 is cut to the limit of 4 before the caller's handler gets it, and no
  // request goes to the shop.
  EXPECT_EQ(bought, 4);
  EXPECT_TRUE(sent<m_shop_buy_tos>().empty());
  open(OPEN_CLOSE_SHOP_VIEW);
  EXPECT_FALSE(sees("免费区搜索"));
}

TEST_F(Shop, EachBuyBackReplyRemovesItsOwnGoodsWithTheWindowClosed) {
  sell({1, 2, 3, 4, 5, 6, 7});
  sell({8, 9, 10});
  // The newest sale comes first and eight are kept, so the ten sales push out 1 and 2.
  EXPECT_EQ(soldIds(), (std::vector{10, 9, 8, 7, 6, 5, 4, 3}));
  for (const int id : {9, 5, 3, 4}) ShopController::requestBuyBackGoods(id);
  // The replies carry no id, so they are matched to the requests in order: 9 is removed, 5 stays
  // after its error, 3 is removed, and 4 goes because code 463011 counts as already bought back.
  say(m_shop_repo_toc{});
  say(m_shop_repo_toc{.err_code = 5});
  say(m_shop_repo_toc{});
  say(m_shop_repo_toc{.err_code = 463011});  // bought before, but the answer was lost
  EXPECT_EQ(soldIds(), (std::vector{10, 8, 7, 6, 5}));
}

TEST_F(Shop, TheMainShopStaysClosedOnItsForbiddenMapButCanBeLeftThere) {
  open(OPEN_CLOSE_SHOP_VIEW);
  open(OPEN_CLOSE_SHOP_VIEW);
  // Opening the window a second time while it is open asks for no stock again.
  EXPECT_EQ(askedShops(), std::vector{1008});
  GameGlobal.map.mapId = 12005;
  // The window was opened before the map changed. Closing has to work here, or its tab would still
  // be seen after the refused opening.
  close(OPEN_CLOSE_SHOP_VIEW);
  open(OPEN_CLOSE_SHOP_VIEW);
  EXPECT_TRUE(sees("地图中不能使用商店！"));
  EXPECT_FALSE(sees("常 用"));
}

}  // namespace
