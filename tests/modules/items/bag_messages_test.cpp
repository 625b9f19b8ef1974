// What the server reports about the bag, and the operations on it.
#include "gamecore/common/summons.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/hud/mainUI/main_screen_events.h"
#include "gamecore/modules/hud/mainUI/main_ui_model.h"
#include "gamecore/proto/shop.h"
#include "gamecore/stores/my_role.h"
#include "tests/modules/items/items_test.h"

namespace {

using namespace itemType;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::Pair;

// Notes each gain shown as a pair of type and amount. The vector stands before the subscription
// whose listener writes to it, so it is built first and destroyed last.
struct BagMessages : ItemsTest {
  std::vector<std::pair<int, double>> gains;
  Subscription lines =
      EventType::MAINUI_ADD_TIPS.listen([this](const GainTip& tip) { gains.emplace_back(tip.id, tip.num); });
};

TEST_F(BagMessages, OnlyWhatAPushAddsIsAGain) {
  fillBag({inBagCell(1, ironOre, 5), inBagCell(2, goldOre, 5), inBagCell(3, goldBar, 4)});
  EXPECT_THAT(gains, IsEmpty());
  EXPECT_EQ(owned(smallPotion), 0) << "the list is complete";

  // Gains are differences to the list before: iron ore goes from 5 to 8 and counts 3, gold ore
  // falls and counts nothing. In cell 3 another type replaces the gold bar and counts in full.
  gain({inBagCell(1, ironOre, 8), inBagCell(2, goldOre, 3), inBagCell(3, potion, 4),
        inBagCell(4, forgingStone, 2)});
  EXPECT_THAT(gains, ElementsAre(Pair(ironOre, 3), Pair(potion, 4), Pair(forgingStone, 2)));
  EXPECT_EQ(owned(goldBar), 0);
}

TEST_F(BagMessages, RecordsLeaveByCountOrBagAndNeedACell) {
  fillBag({inBagCell(1, ironOre), inBagCell(2, goldOre), inBagCell(3, goldBar)});
  p_goods stored = inBagCell(2, goldOre);
  stored.bagid = 6;
  // A count of 0 removes the iron ore, and another bag id removes the gold ore. The gold bar stays
  // despite its count of 0, since cell 0 is no cell. The potions in cells 1001 and -1 don't get in
  // either.
  gain({inBagCell(1, ironOre, 0), stored, inBagCell(0, goldBar, 0, 3), inBagCell(1001, potion),
        inBagCell(-1, potion, 1, 7)});
  EXPECT_EQ(bag().getCurGoodsNum(), 1);
  EXPECT_EQ(owned(goldBar), 1);
  EXPECT_TRUE(logged("item 1001 skipped"));
}

TEST_F(BagMessages, AtMostTenIconsFlyForOnePush) {
  std::vector<p_goods> loot;
  for (int cell = 11; cell <= 25; ++cell) loot.push_back(inBagCell(cell, ironOre));
  gain(loot);
  EXPECT_EQ(gains.size(), 15u);
  int flown = 0;
  // Adds up how far the number of icons falls at each step: 4 followed by 3 adds one, while new
  // icons add nothing. The 70 steps cover 7 seconds.
  for (int before = 0, step = 0; step < 70; ++step, pass(0.1))
    flown += std::max(0, std::exchange(before, count(cellOf(ironOre))) - count(cellOf(ironOre)));
  EXPECT_EQ(flown, 10);
}

TEST_F(BagMessages, ATidyDropsAStackThatWasMergedWhereverItLay) {
  fillBag({inBagCell(1, ironOre, 2), inBagCell(5, ironOre, 3), inBagCell(9, mageStaff)});
  // The reply lists iron ore only under id 5, so id 1 was merged into it. The bag must hold 5 and
  // not 7, and cell 3 is the first free one.
  say(m_goods_tidy_toc{.bagid = 1, .goods = {inBagCell(1, mageStaff, 1, 9), inBagCell(2, ironOre, 5, 5)}});
  EXPECT_EQ(owned(ironOre), 5);
  EXPECT_EQ(bag().getEmptyItemPosition(), 3);
  EXPECT_EQ(bag().getAllBagGoodsByBagPosition()[0]->id, 9);
  EXPECT_THAT(gains, IsEmpty());
  EXPECT_TRUE(sees("位置整理成功"));
}

TEST_F(BagMessages, ASilencedQuestionStillProtectsOtherItems) {
  p_goods blessed = inBagCell(4, woodenSword);
  blessed.luck = 7;
  fillBag({inBagCell(1, woodenSword), inBagCell(2, woodenSword), inBagCell(3, goldOre), blessed});
  const auto discard = [&](int id) { raise(EventType::REQUEST_DELETE, bag().getBagGoodsById(id)); };
  discard(1);
  press("今日不再提示");
  press("确 定");
  // Sword 2 is like sword 1, so it goes without a question. Gold ore and the sword with luck 7
  // must still be asked about, and cancelling keeps the number of requests at 2.
  discard(2);
  EXPECT_EQ(std::ssize(sent<m_goods_destroy_tos>()), 2);
  for (const int other : {3, 4}) {
    discard(other);
    EXPECT_EQ(std::ssize(sent<m_goods_destroy_tos>()), 2);
    EXPECT_TRUE(sees("您将要丢弃")) << other;
    press("取 消");
  }
}

TEST_F(BagMessages, AQuestionActsOnTheItemThatItAskedAbout) {
  fillBag({inBagCell(1, ironOre), inBagCell(2, goldOre)});
  const GoodsPtr firstCell = bag().getAllBagGoodsByBagPosition()[0];
  raise(EventType::REQUEST_DELETE, firstCell);
  // The two items change places while the question is open. The request must name id 1, not the
  // item that now lies in the first cell.
  say(m_goods_swap_toc{
      .succ = true, .goods1 = inBagCell(2, ironOre, 1, 1), .goods2 = inBagCell(1, goldOre, 1, 2)});
  press("确 定");
  EXPECT_EQ(sent<m_goods_destroy_tos>().at(0).id, 1);

  raise(EventType::REQUEST_SELL_GOODS, held(goldOre));
  // The gold ore is replaced in its own cell by one with id 30, which must not be sold in its
  // stead.
  gain({inBagCell(1, goldOre, 0, 2), inBagCell(1, goldOre, 1, 30)});
  press("确 定");
  EXPECT_THAT(sent<m_shop_sale_tos>(), IsEmpty());
  EXPECT_TRUE(sees("该物品已不存在"));
}

TEST_F(BagMessages, SplittingNeedsAFreeCellAndACountThatTheWireCarries) {
  fillBag({inBagCell(1, ironOre, 90000), inBagCell(3, goldOre)});
  raise(EventType::REQUEST_SPLIT_GOODS, {*held(ironOre), 70000});
  raise(EventType::REQUEST_SPLIT_GOODS, {*held(ironOre), 3});
  ASSERT_EQ(sent<m_goods_divide_tos>().size(), 1u);
  EXPECT_EQ(sent<m_goods_divide_tos>()[0].bagposition, 2);

  say(m_goods_bag_content_toc{{.grid_number = 1}});
  raise(EventType::REQUEST_SPLIT_GOODS, {*held(ironOre), 3});
  EXPECT_TRUE(sees("背包已满"));
}

TEST_F(BagMessages, AnExtensionKeepsTheExtraCells) {
  say(m_goods_bag_content_toc{{.grid_number = 40, .ring_grid_num = 5}});
  // A reply with an error code changes nothing. After the good one the 5 extra cells are added
  // again, 60 + 5 = 65, and the message names the 20 cells gained.
  say(m_item_extend_bag_toc{.err_code = 4, .grid_number = 60});
  EXPECT_EQ(bag().getOpenedBagItemCount(), 45);
  say(m_item_extend_bag_toc{.grid_number = 60});
  EXPECT_EQ(bag().getOpenedBagItemCount(), 65);
  EXPECT_TRUE(sees("成功开启20个背包格子"));
}

TEST_F(BagMessages, WhatLiesInTheCellsOfALapsedCardCanStillBeUsed) {
  const auto cardCells = [this](std::int16_t cells) {
    say(m_goods_bag_content_toc{{.grid_number = 20, .yueka_grid_num = cells}});
  };
  cardCells(25);
  // With the card there are 20 + 25 cells, so cell 21 is open. Without it the item lies beyond the
  // 20 and isn't counted among them.
  fillBag({inBagCell(21, ironOre, 9)});
  cardCells(0);
  gain({inBagCell(21, ironOre, 12)});
  open(EventType::OPEN_CLOSE_BAG_VIEW);
  EXPECT_TRUE(sees("0/20")) << "it takes none of the open cells";
  scrollTo(cellOf(ironOre));
  EXPECT_TRUE(sees("12"));
  press(cellOf(ironOre));
  EXPECT_TRUE(sees("回 收"));
}

TEST_F(BagMessages, ASummonsIconLastsAsLongAsTheNewestCall) {
  const auto call = [this](int seconds, double caller = 1) {
    say(m_role2_call_toc{.type = 1,
                         .src_role_id = caller,
                         .map_id = 120001,
                         .timeout = static_cast<int>(GameGlobal.serverTime) + seconds});
  };
  int prompts = 0;
  const Subscription prompt = EventType::OPEN_CLOSE_ZHAOHUAN_COLL_VIEW.listen(
      [&](const OpenClose& how) { prompts += how.tag == OpenClose::open; });
  call(3);
  call(8);
  EXPECT_EQ(prompts, 1) << "the same caller does not ask again";
  call(8, 2);
  // Five seconds are past the first call's 3 but within the 8 of the later ones. After nine the
  // icon must be gone.
  pass(5);
  EXPECT_EQ(prompts, 2);
  EXPECT_TRUE(MainUIModel::getInstance().hasPush(PushType::teamSummons));
  pass(4);
  EXPECT_FALSE(MainUIModel::getInstance().hasPush(PushType::teamSummons));
}

TEST_F(BagMessages, TheIconForMissingPotionsCanBeSilencedForTheDay) {
  const auto shown = [] {
    BagController::updatePush_medicine();
    return MainUIModel::getInstance().hasPush(PushType::noPotions);
  };
  mainRole.level = 50;
  EXPECT_FALSE(shown());
  fillBag({});
  ASSERT_TRUE(shown());
  // Runs a copy of the callback, which stays whole even if the call takes its entry out of the
  // list.
  std::function(MainUIModel::getInstance().getPushList().back().callback)();
  press("今日不再提示");
  press("取消");
  EXPECT_FALSE(MainUIModel::getInstance().hasPush(PushType::noPotions));
  EXPECT_FALSE(shown());
}

}  // namespace
