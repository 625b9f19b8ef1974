// The depot, and the fashions that travel in its messages.
#include "gamecore/proto/depot.h"

#include "gamecore/modules/items/depot/depot_events.h"
#include "gamecore/modules/items/depot/depot_model.h"
#include "gamecore/modules/items/fashion/fashion_events.h"
#include "gamecore/modules/items/fashion/role_fashion_model.h"
#include "gamecore/proto/fashion.h"
#include "gamecore/stores/my_role.h"
#include "practice/server.h"
#include "tests/modules/items/items_test.h"
#include "tests/support/player.h"

namespace {

using namespace itemType;
using testing::IsEmpty;

// Depot records get the id 500 + position, so cell 125 holds id 625 and can't clash with bag
// records, whose id is by default the bare position. The bag number is overwritten because
// inBagCell sets 1.
p_goods inDepotCell(int position, int typeId, double num = 1) {
  p_goods goods = inBagCell(position, typeId, num, 500 + position);
  goods.bagid = DepotModel::bagId;
  return goods;
}

struct Depot : ItemsTest {
  // Opens the bag window in its depot mode and then answers as the server. The list has to come
  // after the window is opened, for it is the reply to that opening.
  void openBesideBag(int cells, std::vector<p_goods> goods = {}) {
    open(EventType::OPEN_CLOSE_BAG_VIEW, {.type = openDepot});
    say(m_depot_info_toc{.depot_num = cells, .goods_lst = std::move(goods)});
    pass(0.2);
  }
};

// Two replies come first that must not fill the window: one for the fashion depot's id and one
// with an error code. The hint text may appear only after the depot's own list.
TEST_F(Depot, TheWindowWaitsForTheDepotsOwnContent) {
  open(EventType::OPEN_CLOSE_DEPOT_VIEW);
  EXPECT_EQ(sent<m_depot_info_tos>().at(0).npc_id, 10000217);
  say(m_depot_info_toc{.depot_id = fashionDepotId});
  say(m_depot_info_toc{.err_code = 4});
  EXPECT_FALSE(sees("点击道具放入/移出仓库"));
  // With 125 cells, 1 and 125 are the two ends of the valid range. Cell 300 lies beyond it and has
  // to be logged and left out without spoiling the rest of the list.
  say(m_depot_info_toc{
      .depot_num = 125,
      .goods_lst = {inDepotCell(1, ironOre), inDepotCell(125, goldBar), inDepotCell(300, potion)}});
  EXPECT_TRUE(logged("there is no cell 300"));
  // The bar lies in the last of 125 cells, so it must be scrolled into view before it can be
  // pressed.
  scrollTo(cellOf(goldBar));
  press(cellOf(goldBar));
  // The id 625 is 500 + 125 from inDepotCell. The item goes from container 6 to bag 1, and the
  // client itself names the target cell, 2.
  const m_depot_swap_tos request = sent<m_depot_swap_tos>().at(0);
  EXPECT_EQ(std::tuple(request.goodsid, request.fbagid, request.tbagid, request.position),
            std::tuple(625, 6, 1, 2));

  // A second list replaces the first instead of adding to it. Index 0 is cell 1, where the ore
  // was, and an empty cell is a model with id 0.
  say(m_depot_info_toc{.depot_num = 125, .goods_lst = {inDepotCell(125, goldBar)}});
  EXPECT_EQ(DepotModel::getInstance().getAllDepotModels()[0]->id, 0) << "the ore has gone meanwhile";
}

// Taking something out brings a record into the bag just as a gain does, but it must not raise the
// prompt for new items. The pack really has to arrive, or the missing prompt would prove nothing.
TEST_F(Depot, APackThatIsTakenOutIsNotOfferedForUse) {
  openBesideBag(125, {inDepotCell(1, newcomerPack)});
  p_goods pack = inDepotCell(1, newcomerPack), gone = pack;
  // Both records have the id 501. The one with num 0 empties the depot cell, while the other shows
  // the pack with bagid 1.
  gone.num = 0;
  pack.bagid = 1;
  say(m_depot_swap_toc{.goods1 = pack, .goods2 = gone});
  pass(1);
  // The check comes after the window has closed and more time has passed, so a prompt that was
  // only held back by the open bag would be caught too.
  close(EventType::OPEN_CLOSE_BAG_VIEW);
  pass(1);
  EXPECT_TRUE(held(newcomerPack));
  EXPECT_FALSE(sees("获得道具"));
}

// After an error reply the client doesn't know the number of cells. It must then neither offer a
// row for sale nor take the unknown depot for a full one.
TEST_F(Depot, OneThatWasNotListedSellsNoRowsAndIsNotCalledFull) {
  fillBag({inBagCell(1, ironOre)});
  open(EventType::OPEN_CLOSE_BAG_VIEW, {.type = openDepot});
  say(m_depot_info_toc{.err_code = 4});
  pass(2);
  // Drops the request made by the opening, so that the count of two below covers just the press on
  // the lock and the attempt to store.
  forgetSent();
  press(byPicture("#common/lock4.png"), beside(byKey("space")));
  EXPECT_FALSE(sees("开启此行"));
  raise(EventType::REQUEST_PUT_DEPOT, held(ironOre));
  EXPECT_FALSE(sees("仓库已满"));
  EXPECT_EQ(sent<m_depot_info_tos>().size(), 2u) << "each time it is asked for again";
}

// Fifteen cells are three rows of five. The field new_row names the row to reach and not a number
// of rows: the depot's own window asks for 4, the next row, while the lock pressed beside the bag
// asks for 5, which is two rows on.
TEST_F(Depot, BothWindowsBuyWholeRows) {
  const Target lock = byPicture("#common/lock4.png");
  openBesideBag(15, {inDepotCell(15, ironOre)});
  press(lock, beside(byKey("space")));
  EXPECT_TRUE(sees("是否花费400元宝开启此行"));
  press("确 定");
  close(EventType::OPEN_CLOSE_BAG_VIEW);

  open(EventType::OPEN_CLOSE_DEPOT_VIEW);
  press(lock, beside(byKey("tidyBtn")));
  EXPECT_TRUE(sees("立即扩展5格子,"));
  press("确 定");
  EXPECT_EQ(sent<m_depot_extend_tos>().at(0).new_row, 5);
  EXPECT_EQ(sent<m_depot_extend_tos>().at(1).new_row, 4);
  // Twenty cells are the four rows that were asked for last. This reply has to take the lock off
  // the screen.
  say(m_depot_extend_toc{.depot_num = 20});
  EXPECT_FALSE(sees(lock));
}

// The depot has just two cells, so the test can follow how cells are reserved for moves that have
// no answer yet.
TEST_F(Depot, OnlyTwoTapsOnOneItemStoreItAtOnce) {
  fillBag({inBagCell(1, ironOre), inBagCell(2, goldBar)});
  openBesideBag(2);
  server().mischief.stall = true;  // or a heartbeat would say that the moves have been dealt with
  // Two quick taps on different items are no double tap, so nothing may be sent. The button
  // pressed next belongs to the item tapped last, the gold bar with id 2.
  press(cellOf(ironOre));
  press(cellOf(goldBar));
  pass(0.4);
  EXPECT_THAT(sent<m_depot_swap_tos>(), IsEmpty());
  press("存入");
  // The point is measured once, before the taps, so both land on the same spot even if the first
  // one changes the screen.
  const Vec2 ore = player::boundsOf(*find(cellOf(ironOre))).center();
  player::tapAgain(ore);
  player::tapAgain(ore);
  pass(0.4);
  EXPECT_FALSE(sees("存入"));
  EXPECT_EQ(sent<m_depot_swap_tos>().at(0).goodsid, 2);
  EXPECT_EQ(sent<m_depot_swap_tos>().at(1).goodsid, 1);
  EXPECT_EQ(sent<m_depot_swap_tos>().at(0).position, 1);
  EXPECT_EQ(sent<m_depot_swap_tos>().at(1).position, 2) << "the first move is still under way";

  // The reply empties bag cell 2 and fills depot cell 1. Cell 2 of the depot is still reserved for
  // the ore, so both cells count as taken and a further attempt is told that the depot is full.
  say(m_depot_swap_toc{.goods1 = inBagCell(2, goldBar, 0), .goods2 = inDepotCell(1, goldBar)});
  raise(EventType::REQUEST_PUT_DEPOT, held(ironOre));
  EXPECT_TRUE(sees("仓库已满"));
  forgetSent();
  // With the stall over, the ore's move counts as dealt with although no reply moved anything. Its
  // reservation lapses, and the next attempt sends one request again.
  server().mischief.stall = false;
  pass(3);
  raise(EventType::REQUEST_PUT_DEPOT, held(ironOre));
  EXPECT_EQ(sent<m_depot_swap_tos>().size(), 1u) << "a refused move fills no cell";
}

// The depot is fetched when the level arrives at exactly 3, even from above (4 to 3), or passes it
// from below (2 to 5). A change from 3 to 4 or a fall from 5 to 2 fetches nothing.
TEST_F(Depot, ItIsFetchedFromAfarWhenTheVipLevelReachesThree) {
  pass(2);
  const std::tuple<int, int, bool> cases[] = {
      {2, 3, true}, {2, 5, true}, {4, 3, true}, {3, 4, false}, {5, 2, false}};
  for (const auto& [before, now, fetched] : cases) {
    forgetSent();
    // The role's own field is set before the event, so a listener that reads either the role or
    // the event sees the same new level.
    mainRole.super_vip_level = static_cast<std::uint8_t>(now);
    raise(EventType::ROLE_SUPER_VIP_LEVEL_CHANGE, {.newValue = 1.0 * now, .oldValue = 1.0 * before});
    pass(1);
    // Requests with npc_id 0 name no keeper. Comparing the count with a bool demands exactly one
    // request, or none.
    EXPECT_EQ(std::ranges::count(sent<m_depot_info_tos>(), 0, &m_depot_info_tos::npc_id), fetched)
        << before << now;
  }
}

using Fashions = ItemsTest;

TEST_F(Fashions, ThePageFollowsPushesAndTellsOfNewOnesAndLevels) {
  p_goods sword{.id = 1,
                .type = 501,
                .typeid_ = 5010001,
                .bagid = 9,
                .num = 1,
                .level = 1,
                .power = 100,
                .name = "青锋"};
  // State 1 marks the robe as worn, which is why its picture is later found twice. The sword has
  // no state and appears in the list alone.
  p_goods robe{.id = 2,
               .type = 502,
               .typeid_ = 5020001,
               .bagid = 9,
               .num = 1,
               .state = 1,
               .power = 50,
               .name = "青衫客"};
  // The message takes the deleted ids before the added records, the reverse of this helper's
  // parameters.
  const auto push = [this](std::vector<p_goods> added, std::vector<int> deleted = {}) {
    say(m_depot_goods_update_toc{fashionDepotId, std::move(deleted), std::move(added)});
  };
  say(m_depot_info_toc{.depot_id = fashionDepotId, .goods_lst = {sword}});
  open(EventType::OPEN_CLOSE_ROLE_FASHION_VIEW);
  push({robe});
  EXPECT_TRUE(sees("恭喜获得时装：青衫客"));
  EXPECT_EQ(count(cellOf(5020001)), 2) << "in the list and in its slot";
  // The id stays 1 while the level rises from 1 to 2. A known id is announced as a level gained
  // and not as a new fashion.
  sword.level = 2, sword.power = 300;
  push({sword});
  EXPECT_TRUE(sees("已有青锋，自动升一级"));
  // The power is the sum over all that is owned, worn or not: 300 for the sword and 50 for the
  // robe.
  EXPECT_EQ(RoleFashionModel::getInstance().power(), 350);

  press("全 部");
  // The filter hides the sword, but the robe can still be pressed because it is worn and so has
  // its slot.
  press("翅 膀");
  EXPECT_FALSE(sees(cellOf(5010001)));
  press(cellOf(5020001));
  press("卸 下");
  EXPECT_EQ(sent<m_fashion_unload_tos>().at(0).id, 2);
  // A deletion names the record's id, not its type. The robe's 50 leaves the total, so 350 becomes
  // 300.
  push({}, {2});
  EXPECT_FALSE(sees(cellOf(5020001)));
  EXPECT_EQ(RoleFashionModel::getInstance().power(), 300);
}

}  // namespace
