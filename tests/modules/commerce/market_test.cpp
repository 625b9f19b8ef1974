/*
 * Drives the market window through buying, listing and relisting, with the server silenced and its
 * replies written out by hand. The tests open a page, feed it listings, press what they find by
 * its text and then read the last request or the tip on the screen. Listings are picked by their
 * price, so the prices within one reply differ. Sent requests pile up until forgetSent, so their
 * counts run on through a test.
 */
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/commerce/stall/stall_events.h"
#include "gamecore/proto/common.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/my_role.h"
#include "tests/support/game_test.h"
#include "tests/support/player.h"

namespace {

struct Market : InWorld {
  Market() : InWorld({.veteran = true}) { silence(), forgetSent(); }

  /// Of a sword with the recommended price 70, unless another type is given.
  static p_stall_goods listing(int id, double price, int secondsLeft = 3600, int typeId = 1011007) {
    return {.id = id,
            .num = 1,
            .price = price,
            .expiration = static_cast<int>(GameGlobal.serverTime) + secondsLeft,
            .owner_id = 77,
            .detail = {.typeid_ = typeId, .num = 1}};
  }

  void openOwnListing(const p_stall_goods& own) {
    open(EventType::OPEN_CLOSE_STALL_VIEW, {.index = 2});
    say(m_stall_mystall_toc{{own}});
    press(std::to_string(static_cast<int>(own.price)));
  }

  auto lastSearch() {
    const m_stall_search_tos search = sent<m_stall_search_tos>().back();
    return std::tuple<int, int, int, int, bool>(search.item_type, search.category_filter, search.grade_filter,
                                                search.page, search.is_reverse);
  }
};

TEST_F(Market, ItsGatesNameWhatIsMissingAndNeverTrapTheWindow) {
  open(EventType::OPEN_CLOSE_STALL_VIEW);
  // The grade drops while the window is open; the gate must stop only the next opening, not the
  // closing.
  mainRole.grade = 0;
  close(EventType::OPEN_CLOSE_STALL_VIEW);
  open(EventType::OPEN_CLOSE_STALL_VIEW);
  EXPECT_TRUE(sees("1转80级开启"));
  GameGlobal.openedTime2 = GameGlobal.serverTime - 5 * 86400;
  open(EventType::OPEN_CLOSE_STALL_VIEW);
  EXPECT_TRUE(sees("开服7天后开启"));
  EXPECT_FALSE(sees("我要购买"));
}

TEST_F(Market, FiltersOrderAndPageAddUpUntilTheCategoryChanges) {
  open(EventType::OPEN_CLOSE_STALL_VIEW);
  EXPECT_EQ(sent<m_stall_search_tos>().size(), 1u);
  press("装备");
  press("价格");
  press("职业");
  press("侠客");
  press(byKey("gradeBtn"));
  press("9转-10转");
  say(m_stall_search_toc{.total_page = 3, .cur_page = 1, .goods_list = {listing(1, 111)}});
  press(byPicture("#common/arrow_right.png"));
  // Category 101, occupation 1, grades from 9, page 2, and the order turned round by one press on
  // the price.
  EXPECT_EQ(lastSearch(), std::tuple(101, 1, 9, 2, true));

  press("药品");
  press("装备");
  EXPECT_EQ(lastSearch(), std::tuple(101, -1, -1, 1, false));
  EXPECT_FALSE(sees("侠客"));
}

TEST_F(Market, OnlyAListingThatIsStillShownCanBeBought) {
  open(EventType::OPEN_CLOSE_STALL_VIEW);
  say(m_stall_search_toc{1, 1, {listing(1, 111), listing(2, 222)}});
  press("222");
  // Listing 2 was selected and is gone from this reply, so the selection must go with it instead
  // of passing to listing 3, which took its place.
  say(m_stall_search_toc{1, 1, {listing(1, 111), listing(3, 333)}});
  press("购 买");
  EXPECT_TRUE(sees("请选择物品再购买"));

  press("333");
  press("购 买");
  EXPECT_TRUE(sees("是否花费333元宝"));
  press("确 定");
  ASSERT_EQ(sent<m_stall_buy_goods_tos>().size(), 1u);
  EXPECT_EQ(sent<m_stall_buy_goods_tos>()[0].id, 3);

  // Another seller's listing may have the same number.
  auto stack = listing(3, 444), others = listing(3, 555);
  stack.num = 20;
  stack.owner_id = 78;
  say(m_stall_search_toc{1, 1, {others, stack}});
  press("444");
  press("购 买");
  EXPECT_TRUE(sees("×20"));
  press("确 定");
  ASSERT_EQ(sent<m_stall_buy_goods_tos>().size(), 2u);
  // The number 3 alone would fit both sellers, so the request has to carry owner 78.
  EXPECT_EQ(sent<m_stall_buy_goods_tos>()[1].role_id, 78);

  // Somebody else was quicker.
  forgetSent();
  for (int refusals = 0; refusals < 2; ++refusals) say(m_common_error_toc{.error_code = 462011});
  EXPECT_EQ(sent<m_stall_search_tos>().size(), 1u);
}

TEST_F(Market, AListingThatEndsWhileTheQuestionIsOpenIsNotBought) {
  open(EventType::OPEN_CLOSE_STALL_VIEW);
  say(m_stall_search_toc{1, 1, {listing(3, 11, 5)}});
  press("11");
  press("购 买");
  pass(6);
  // Same number and seller as the listing in the question, but a price of 400000 instead of 11, so
  // the open question must not be carried over to it.
  say(m_stall_search_toc{1, 1, {listing(3, 400000)}});
  press("确 定");
  EXPECT_TRUE(sent<m_stall_buy_goods_tos>().empty());
  EXPECT_TRUE(sees("该物品已售出或下架"));
}

TEST_F(Market, ThePriceOfAStackFollowsItsCountUntilThePlayerTypesOne) {
  BagModel::getInstance().addGoods({.id = 9, .typeid_ = 23500603, .bagid = 1, .position = 30, .num = 363},
                                   {.isFill = true});
  open(EventType::OPEN_CLOSE_STALL_VIEW, {.index = 2});
  const auto list = [this](const char* count, const char* price) {
    press("363");
    if (count) type(byKey("count"), count);
    if (price) type(byKey("price"), price);
    if (price) press(byKey("minusBtn"));
    press("上架");
    return sent<m_stall_add_goods_tos>().back().price;
  };
  EXPECT_EQ(list(nullptr, nullptr), 363 * 500);
  EXPECT_EQ(list("2", nullptr), 2 * 500);
  EXPECT_EQ(list("3", "800"), 800);
  // Three may cost up to 3 * 2 * 500 = 3000, so 2900 is accepted; the minus button leaves two,
  // whose limit of 2000 then lowers the price.
  EXPECT_EQ(list("3", "2900"), 2 * 2 * 500) << "the most for the two that are left";
}

TEST_F(Market, ATypedPriceMovesToTheNearestEndOfTheRecommendedRange) {
  const std::pair<const char*, int> cases[] = {
      {"21", 21}, {"20", 21}, {"-5", 21}, {"141", 140}, {"99999999999999999999", 140}};
  for (const auto& [typed, price] : cases) {
    openOwnListing(listing(5, 111, 1));
    type(byKey("price"), typed);
    // A price of 21 gives 420 and pays the minimum of 1000; 140 gives 2800.
    EXPECT_TRUE(sees(fmt::format("手续费：{}绑金", std::max(1000, price * 20))));
    press("重新上架");
    EXPECT_EQ(sent<m_stall_add_again_tos>().back().price, price) << typed;
  }
}

TEST_F(Market, TheTouchThatCorrectsAPriceDoesNotListAtIt) {
  openOwnListing(listing(5, 111, 1));
  press(byKey("price"));
  player::types("00");
  // The field held the recommended 70, so two more zeros make 7000, and 7000 * 20 is 140000.
  EXPECT_TRUE(sees("手续费：140000绑金"));
  // This press corrects the price to 140 as it leaves the field and is spent on that, so the
  // player sees the new price before listing at it.
  press("重新上架");
  EXPECT_TRUE(sent<m_stall_add_again_tos>().empty());
  EXPECT_TRUE(sees("已调整到允许的范围"));
  press("重新上架");
  EXPECT_EQ(sent<m_stall_add_again_tos>().at(0).price, 140);
}

TEST_F(Market, WhatIsNoPriceIsNeverSent) {
  openOwnListing(listing(5, 111, 0, 20000401));  // without a recommended price
  // 2147483648 is one more than the largest signed 32-bit number; here a bad price is refused
  // instead of being moved into a range.
  for (const auto& [typed, tip] :
       {std::pair{"12.5", "请输入整数"}, {"2147483648", "价格须在"}, {"0", "价格须在"}}) {
    type(byKey("price"), typed);
    EXPECT_TRUE(sees(tip)) << typed;
    press("重新上架");
    EXPECT_TRUE(sees("输入价格不正确"));
  }
  EXPECT_TRUE(sent<m_stall_add_again_tos>().empty());
}

TEST_F(Market, AListingOnSaleShowsItsOwnPriceAndCanBeTakenDown) {
  openOwnListing(listing(5, 111));
  EXPECT_TRUE(sees("手续费：2220绑金"));
  press("下架");
  EXPECT_EQ(sent<m_stall_del_goods_tos>().at(0).id, 5);
  EXPECT_FALSE(sees("道具上架"));
}

}  // namespace
