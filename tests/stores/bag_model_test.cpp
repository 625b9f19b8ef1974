/*
 * Drives the one shared bag with messages shaped like the server's and checks what its readers
 * then see: cells, totals per type, the full flag, events and packed views. The fixture opens 45
 * cells before each test. Afterwards it renews the stores and empties the ports, because all of
 * these outlive a test. Items are picked from the shipped table by their properties, so no test
 * depends on a particular type id. Many tests record what listeners hear and compare the whole
 * sequence at the end, so order counts as much as content.
 */
#include "gamecore/stores/bag_model.h"

#include <gmock/gmock.h>

#include "gamecore/manager/data_global.h"
#include "gamecore/stores/role_model.h"
#include "gamecore/stores/store_events.h"
#include "gamecore/stores/store_ports.h"

using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;

namespace {

/// Any item of the table that serves the test.
int typeWith(const std::function<bool(const ItemVoRow&)>& wanted) {
  // The first match in table order wins, so the same condition gives the same type each time. A
  // second, different type needs a condition that excludes the first.
  for (const ItemVoRow& row : gameconfig::itemVO)
    if (wanted(row)) return row.typeid_;
  throw std::logic_error("no item of the table serves this test");
}

struct Bag : testing::Test {
  static bool isPlain(const ItemVoRow& row) {
    // Without an open frame such an item is not offered on arrival, which keeps extra events out
    // of the tests that count them.
    return row.type == 2 && !row.isOpenFrame && row.category_limit == 0 && row.sex == 0 && row.kind != 211 &&
           !GoodsModel(row.typeid_).isEquipGoods();
  }
  const int plain = typeWith(isPlain);
  // Reads plain, so it must stay declared below it: members are initialised in the order of their
  // declaration.
  const int other = typeWith([this](auto& row) { return isPlain(row) && row.typeid_ != plain; });
  const int sword =
      typeWith([](auto& row) { return row.type == 1 && row.kind == 101 && row.category_limit == 1; });

  // A typeId of 0 stands for plain, so an item whose type really is 0 cannot be made here. The
  // bagid matches the bag_id that open() sends.
  p_goods item(int id, int position, int typeId = 0, double num = 1) const {
    return {.id = id,
            .typeid_ = typeId ? typeId : plain,
            .bagid = 1,
            .position = static_cast<std::int16_t>(position),
            .num = num};
  }

  // 45 is no multiple of the page size of 20, so open cells and existing cells differ: 45 are
  // open, 60 exist.
  void SetUp() override { open(45); }
  void TearDown() override {
    renewStores();
    // The ports may hold lambdas that refer to a finished test's local variables, so they must not
    // reach the next test.
    storePorts = {};
  }
  void open(int cells) {
    const p_bag_content content{.bag_id = 1, .grid_number = static_cast<std::int16_t>(cells)};
    bag.setBagGrid({&content, 1});
  }
  std::vector<int> cellsHolding() const {
    std::vector<int> held;
    // Walks the cells in order, so the result shows order as well as content. Item 2 in cell 44
    // reads as 244; positions must stay below 100 for this to be unambiguous.
    for (const GoodsPtr& cell : bag.getAllBagGoodsByBagPosition())
      if (cell->id) held.push_back(cell->id * 100 + cell->position);
    return held;
  }
  BagModel& bag = BagModel::getInstance();
};

}  // namespace

TEST_F(Bag, CellsComeInWholePages) {
  EXPECT_EQ(bag.getBagGridNum(), 60);
  EXPECT_EQ(bag.getNowPageNum(), 3);
  // Cell 46 has a record, since the third page is whole, but it is not open.
  EXPECT_FALSE(bag.isBagItemOpen(46));

  int redrawn = 0, windows = 0;
  // Positions count from 1 and the list from 0, so index 45 is cell 46, the first closed one. It
  // is told once when 61 cells open.
  auto cell = bag.getAllBagGoodsByBagPosition()[45]->changed.listen([&] { ++redrawn; });
  auto window = bag.bagOpenNum.watch([&] { ++windows; });
  bag.bagGridChanged(61);
  EXPECT_THAT(bag.getAllBagGoodsByBagPosition(), SizeIs(80));
  EXPECT_EQ(redrawn, 1);
  bag.bagGridChanged(40);
  EXPECT_THAT(bag.getAllBagGoodsByBagPosition(), SizeIs(40));
  // The special cells add to the base: 40 + 3 + 5 = 48 open, 8 of them special. The base stays at
  // 40, yet the open number changes, which makes the third call of the window's watcher after 61
  // and 40.
  bag.bagGridChangedBySpecial({.grid_number = 40, .ring_grid_num = 3, .yueka_grid_num = 5});
  EXPECT_EQ(bag.getOpenedBagItemCount(), 48);
  EXPECT_EQ(bag.getSpecialBagGridNum(), 8);
  EXPECT_EQ(windows, 3);
}

TEST_F(Bag, TotalsAndPlaceholdersComeAlive) {
  const GoodsPtr total = bag.getKindOfGoodsModelByTypeid(plain);
  ASSERT_THAT(bag.getBagGoodsByTypeid(plain), SizeIs(1)) << "one stands for those to come";
  const GoodsPtr first = bag.getBagGoodsByTypeid(plain)[0];
  std::vector<double> seen;
  auto watching = total->changed.listen([&] { seen.push_back(total->num); });

  // The first arrival fills the placeholder instead of making a new record, so a view that already
  // holds the pointer comes alive.
  EXPECT_EQ(bag.addGoods(item(7, 1, plain, 5)), first);
  bag.addGoods(item(8, 2, plain, 2));
  bag.updateGoods(item(7, 1, plain, 3));
  // The stack changes its type, so its old total loses 2 and the total of the other type gains 4.
  bag.updateGoods(item(8, 2, other, 4));
  EXPECT_EQ(bag.getBagGoodsNumByTypeid(other), 4);
  bag.removeGoods(7);
  // Step by step: 5 arrive, 2 more make 7, the first stack drops to 3 and leaves 5, the second
  // turns into another type and leaves 3, and the removal leaves 0.
  EXPECT_THAT(seen, ElementsAre(5, 7, 5, 3, 0));
  EXPECT_EQ(first->id, 0);
  EXPECT_THAT(bag.getBagGoodsByTypeid(plain), IsEmpty());
  EXPECT_EQ(bag.addGoods(item(9, 3, plain)), first) << "whoever showed the old stack shows the new one";
  EXPECT_EQ(total->num, 1);
}

TEST_F(Bag, AnItemThatMovesLeavesItsOldCell) {
  bag.addGoods(item(1, 1));
  bag.addGoods(item(2, 2));
  bag.updateGoods(item(1, 5), {.isSwapOrTidy = true});
  EXPECT_THAT(cellsHolding(), ElementsAre(202, 105));
  EXPECT_EQ(bag.getEmptyItemPosition(), 1);

  // Two that change places arrive one after the other.
  bag.updateGoods(item(1, 2), {.isSwapOrTidy = true});
  // Item 1 already sits in cell 2 when item 2 leaves it. Leaving may clear a cell only if it still
  // holds the item that goes, or item 1 would vanish here.
  bag.updateGoods(item(2, 5), {.isSwapOrTidy = true});
  EXPECT_THAT(cellsHolding(), ElementsAre(102, 205));
}

TEST_F(Bag, ACardThatRunsOutHidesNothing) {
  bag.addGoods(item(1, 1));
  bag.addGoods(item(2, 44));
  bag.bagGridChanged(2);
  EXPECT_THAT(cellsHolding(), ElementsAre(101, 244)) << "the pages reach to the last item";
  // Only open cells count: of cells 1 and 2 one is free, and the item in cell 44 takes up neither.
  EXPECT_EQ(bag.getRemainingSpace(), 1);
  bag.addGoods(item(3, 2));
  EXPECT_TRUE(bag.isBagFull()) << "no open cell is free";
  bag.removeGoods(2);
  // The item that left lay in a closed cell, so its departure frees no open one.
  EXPECT_TRUE(bag.isBagFull());

  renewStores();
  open(2);
  // Here the size is known before the item comes, so the arrival itself must extend the cells as
  // far as 44.
  bag.addGoods(item(2, 44), {.isFill = true});
  EXPECT_THAT(cellsHolding(), ElementsAre(244)) << "after the next login";
}

TEST_F(Bag, EveryChangeIsToldInOrder) {
  std::vector<std::string> told;
  auto changes = bag.changed.listen([&](const BagChange& change) {
    const auto text = [](const GoodsModel* goods) {
      return goods ? fmt::format("{}x{:g}", goods->id, goods->num) : "-";
    };
    told.push_back(text(change.before) + ">" + text(change.after));
    // Listeners are told after the bag has changed: the id is found when there is an after, and no
    // longer found when there is none.
    EXPECT_EQ(bag.getBagGoodsById(change.after ? change.after->id : change.before->id) != nullptr,
              change.after != nullptr);
  });
  auto added = Dispatcher::addEventListener(
      EventType::BAG_GOODS_ADD, [&](auto& goods) { told.push_back(fmt::format("add {}", goods.id)); });
  auto removed = Dispatcher::addEventListener(
      EventType::BAG_GOODS_REMOVE, [&](int typeId) { told.push_back(typeId == plain ? "remove" : "?"); });
  // Filling tells the change but sends no BAG_GOODS_ADD, hence no "add 1" below.
  bag.addGoods(item(1, 1), {.isFill = true});
  bag.addGoods(item(2, 2, plain, 4));
  bag.updateGoods(item(2, 2, plain, 6));
  EXPECT_FALSE(bag.updateGoods(item(3, 3)));
  bag.removeGoods(3);
  const p_goods complete[] = {item(2, 2)};
  // Whatever the complete list lacks is removed, here item 1. Item 2 stays without a change being
  // told, although the list gives it another number.
  bag.removeInvalidGoodsByComp(complete);
  EXPECT_THAT(told, ElementsAre("->1x1", "->2x4", "add 2", "2x4>2x6", "1x1>-", "remove"));
}

TEST_F(Bag, TheFullFlagFollowsArrivalsAndDepartures) {
  open(2);
  bag.addGoods(item(1, 1));
  EXPECT_FALSE(bag.isBagFull());
  bag.addGoods(item(2, 2));
  EXPECT_TRUE(bag.isBagFull());
  EXPECT_EQ(bag.getRemainingSpace(), 0);
  EXPECT_EQ(bag.getEmptyItemPosition(), std::nullopt);
  bag.bagGridChanged(3);
  EXPECT_FALSE(bag.isBagFull()) << "or loot could not be picked up after buying cells";
  bag.addGoods(item(3, 3));
  EXPECT_TRUE(bag.isBagFull());
  bag.removeGoods(1);
  EXPECT_FALSE(bag.isBagFull());
}

TEST_F(Bag, SomeItemsAreUsedAtOnceAndSomeAreOffered) {
  // No shipped item is used by itself, and none that is offered asks for a level.
  const auto change = [](int typeId) -> ItemVoRow& {
    // The table is shared by the whole process, so both rows are copied before they are altered
    // and put back at the end. The checks between are EXPECT, so a failed one still reaches that
    // restoration.
    return const_cast<ItemVoRow&>(*gameconfig::itemVO[typeId]);
  };
  const int autoUsed = plain, offered = other;
  const int worn = typeWith([](auto& row) { return row.isOpenFrame && row.type == 1; });
  const ItemVoRow before[] = {change(autoUsed), change(offered)};
  change(autoUsed).isAutoUse = true;
  change(offered).isOpenFrame = true;
  change(offered).levelNeed = 50;
  std::vector<std::string> happened;
  storePorts.useWholeStack = [&](auto& goods) { happened.push_back(fmt::format("use {}", goods.id)); };
  // The same answer for every piece, so that items 8 and 9 differ only in noEquipOffer.
  storePorts.isHaveBestEquip = [](auto&) { return true; };
  auto offers = Dispatcher::addEventListener(
      EventType::OPEN_CLOSE_QUICK_USE_PANEL,
      [&](const OpenClose& how) { happened.push_back(fmt::format("offer {}", how.get<GoodsModel>()->id)); });
  auto updates =
      Dispatcher::addEventListener(EventType::BAG_GOODS_UPDATE, [&] { happened.push_back("update"); });

  bag.addGoods(item(1, 1, autoUsed), {.isFill = true});
  bag.addGoods(item(2, 2, autoUsed));
  bag.updateGoods(item(2, 2, autoUsed, 2));
  bag.updateGoods(item(2, 3, autoUsed, 2), {.isSwapOrTidy = true});
  // Item 2 is used when it arrives and when its stack grows, but not for a mere move. Item 1 came
  // by filling and is left alone.
  EXPECT_THAT(happened, ElementsAre("use 2", "use 2", "update"));

  happened.clear();
  bag.addGoods(item(4, 4, offered));
  mainRole.level = 50;
  bag.addGoods(item(5, 5, offered), {.isFill = true});
  bag.addGoods(item(6, 6, offered), {.isSwapOrTidy = true});
  bag.addGoods(item(7, 7, offered));
  bag.addGoods(item(8, 8, worn));
  bag.addGoods(item(9, 9, worn), {.noEquipOffer = true});
  // Item 4 came below level 50, 5 by filling, 6 by a swap, and 9 with the offer declined.
  EXPECT_THAT(happened, ElementsAre("offer 7", "offer 8"));
  change(autoUsed) = before[0];
  change(offered) = before[1];
}

TEST_F(Bag, ViewsShowOneSortOfItemsPackedTogether) {
  bag.addGoods(item(1, 2, sword));
  bag.addGoods(item(2, 3, plain));
  bag.addGoods(item(3, 9, sword));
  bag.setBagShowGoods(BagModel::EQUIP_VIEW);
  const auto& shown = bag.getBagShowGoods();
  ASSERT_THAT(shown, SizeIs(60));
  EXPECT_EQ(shown[0]->id, 1);
  EXPECT_EQ(shown[1]->id, 3);
  EXPECT_EQ(shown[2]->id, 0);
  // The swords from cells 2 and 9 move up to the front. The empty cells behind them are numbered
  // by their place in the view, so index 2 is position 3.
  EXPECT_EQ(shown[2]->position, 3);

  const GoodsPtr first = shown[0], second = shown[1];
  bag.removeGoods(1);
  // The view has records of its own, so a removal from the bag does not reach them before the next
  // setBagShowGoods.
  EXPECT_EQ(first->id, 1) << "until the view is packed again";
  bag.setBagShowGoods(BagModel::EQUIP_VIEW);
  EXPECT_EQ(first->id, 3) << "whoever shows a cell keeps its record";
  EXPECT_EQ(second->id, 0);
  bag.setBagShowGoods(BagModel::PROP_VIEW);
  EXPECT_EQ(bag.getBagShowGoods()[0]->id, 2);

  DataGlobal.myCategory = 1;
  EXPECT_TRUE(bag.isNotice()) << "nothing is worn in its place";
  EXPECT_THAT(bag.getEquip(2), IsEmpty());
  // The list has the length asked for, although the bag holds only two items by now.
  EXPECT_THAT(bag.getGemstoneListInBag(4), SizeIs(4));
}

TEST_F(Bag, AnImpossibleSizeIsCutToWhatABagCanHave) {
  bag.addGoods(item(1, 30, plain));
  bag.setBagGrid(std::vector<p_bag_content>{{.bag_id = 1, .grid_number = -50}});
  EXPECT_EQ(bag.getOpenedBagItemCount(), 0);
  // A million would not fit the 16 bits of the message's grid_number, but this call takes it and
  // cuts it to the limit.
  bag.bagGridChanged(1'000'000);
  EXPECT_EQ(bag.getOpenedBagItemCount(), BagModel::MOST_CELLS);
  EXPECT_EQ(bag.getAllBagGoodsByBagPosition()[29]->id, 1) << "the item is back in its cell";
}

TEST_F(Bag, CellsArePricedByTheirPlaceAmongThoseThatAreBought) {
  struct Case {
    std::int16_t base, extra;
    int count, gold, step;
  };
  // Cells up to 180 work out at 500 and later ones at 1000: from 178, four cells cost 2 x 500 + 2
  // x 1000 = 3000. Extra cells do not shift the price, so 175 + 10 still pays 500. From 197 only
  // three can be bought before 200, so asking for five costs 3000.
  for (const Case& one : {Case{150, 0, 5, 2500, 5}, Case{153, 0, 5, 2500, 5}, Case{178, 0, 4, 3000, 5},
                          Case{175, 10, 1, 500, 5}, Case{197, 0, 5, 3000, 3}}) {
    bag.bagGridChangedBySpecial({.grid_number = one.base, .ring_grid_num = one.extra});
    EXPECT_EQ(bag.getPriceByAddNum(one.count), one.gold) << one.base;
    EXPECT_EQ(bag.getAddNum(0), one.step) << one.base;
    EXPECT_EQ(bag.getMaxOpenNum(), 200 + one.extra);
  }
}

TEST_F(Bag, AnotherRoleFindsItEmpty) {
  const GoodsPtr total = bag.getKindOfGoodsModelByTypeid(plain);
  bag.addGoods(item(1, 1, plain, 8));
  bag.addGoods(item(2, 2, sword));
  std::vector<double> left;
  const auto ask = [&] {
    left.push_back(bag.getBagGoodsNumByTypeid(plain) + bag.getBagGoodsNumByTypeid(sword));
  };
  const Subscription watchers[] = {total->changed.listen(ask),
                                   bag.getKindOfGoodsModelByTypeid(sword)->changed.listen(ask)};
  renewStores();
  // Every total must be zero before the first listener is told. Cleared one by one, the first call
  // could still read the other type's 8 or 1.
  EXPECT_THAT(left, ElementsAre(0, 0)) << "whoever watches one total may read the others";
  EXPECT_EQ(bag.getCurGoodsNum(), 0);
  EXPECT_EQ(total->num, 0);
  // The record of a total survives the renewal, so those who hold it need not ask for it again.
  EXPECT_EQ(bag.getKindOfGoodsModelByTypeid(plain), total);
  EXPECT_THAT(bag.getAllBagGoodsByBagPosition(), IsEmpty());
}
