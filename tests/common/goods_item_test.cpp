/*
 * Checks the cell that shows one item: the marks it draws for a record, how it follows changes to
 * that record, and which touches count as a tap. The fixture puts a cell on the root and keeps its
 * model, so that a test can change the record behind the cell's back. The marks are then read back
 * from the node tree and compared as a list, mostly without regard to order.
 */
#include "gamecore/common/goods_item.h"

#include "engine/quick_touches.h"
#include "gamecore/common/goods_tip.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/ui/scroll_view.h"
#include "tests/common/common_scene.h"

using testing::Contains;
using testing::IsEmpty;
using testing::UnorderedElementsAre;

namespace {

constexpr const char *lock = "#common/lock.png", *up = "#common/dpsup.png", *dot = "#common/reddot.png",
                     *corner = "#common/goodMark_1.png", *flag = "#common/fsflag.png";

class GoodsCell : public CommonScene {
 protected:
  static constexpr int potion = 601002;
  // The types are looked up by the properties a test relies on instead of fixed ids. For
  // boundStone, for example, the table says bound while a record may say free.
  const int sword =
      typeWith([](auto& row) { return row.kind == 101 && row.category_limit == 1 && !row.bind; });
  const int boundStone = typeWith([](auto& row) { return row.type == 2 && row.bind && row.kind != 298; });
  const int marked = typeWith([](auto& row) { return row.jiaobiao == 1; });

  // Keeps the model of the latest cell only; a test that needs an earlier one has to hold on to
  // it, as FollowsItsRecord does with first.
  Ref<GoodsItem> cell(p_goods record, GoodsItem::Options options = {}) {
    model = std::make_shared<GoodsModel>(record);
    return ui::addChild(root, newGoodsItem(model, std::move(options)), at(300, 300));
  }
  // Names the images to look for. Texts such as "12345" and the names of effects are found as
  // well.
  static std::vector<std::string> marks(const Ref<GoodsItem>& cell) {
    return seen(*cell, {lock, up, dot, corner, flag});
  }
  GoodsPtr model;
};

TEST_F(GoodsCell, ShowsTheMarksOfItsRecord) {
  // Hero 2 therefore shows +12, from 10 + 2, next to the fixed 7 of the other port.
  itemPorts.getEquipStrongLevel = [](auto&, int hero) { return 10 + hero; };
  itemPorts.getZhuLingLevel = [](auto&, int) { return 7; };
  // With 20 cells open, position 21 below is the first one beyond them.
  BagModel::getInstance().bagGridChanged(20);
  const int orb = 29600001;
  struct Case {
    const char* what;
    p_goods record;
    GoodsItem::Options options;
    std::vector<std::string> marks;
  };
  // With an id, the record's own bind decides about the lock. Without an id but with a number, the
  // type's does, and a record with neither id nor number shows no lock, time limit or strength. An
  // orb counts as full at 10000000, so 9999999 shows no effect yet.
  const Case cases[] = {
      {"one is not counted", {.id = 1, .typeid_ = potion, .num = 1}, {.isShowNum = true}, {}},
      {"many are", {.id = 1, .typeid_ = potion, .num = 12345}, {.isShowNum = true}, {"12345"}},
      {"unless the cell does not count", {.id = 1, .typeid_ = potion, .num = 2}, {}, {}},
      {"bound", {.id = 1, .typeid_ = potion, .num = 1, .bind = true}, {}, {lock}},
      {"owned and free, though its type comes bound", {.id = 1, .typeid_ = boundStone, .num = 1}, {}, {}},
      {"not owned yet", {.typeid_ = boundStone, .num = 1}, {}, {lock}},
      {"a type alone",
       {.typeid_ = boundStone, .end_time = 9, .reinforce_result = 3},
       {.isShowNum = true},
       {}},
      {"for a time", {.id = 1, .typeid_ = potion, .num = 1, .end_time = 9}, {}, {"限时"}},
      {"strengthened", {.id = 1, .typeid_ = sword, .bagid = 1, .num = 1, .reinforce_result = 3}, {}, {"+3"}},
      {"worn by a hero", {.id = 1, .typeid_ = sword, .num = 1}, {.hero_index = 2}, {"7", "+12"}},
      {"beyond the open cells, where a card that has run out has left it",
       {.id = 1, .typeid_ = potion, .position = 21, .num = 5, .bind = true},
       {.isShowNum = true},
       {lock, "5"}},
      {"a full orb", {.id = 1, .typeid_ = orb, .num = 1, .exp = 10000000}, {}, {"goods_colour_5"}},
      {"an orb that is not full", {.id = 1, .typeid_ = orb, .num = 1, .exp = 9999999}, {}, {}},
  };
  for (const Case& one : cases)
    EXPECT_THAT(marks(cell(one.record, one.options)), testing::UnorderedElementsAreArray(one.marks))
        << one.what;
}

TEST_F(GoodsCell, AReusedCellKeepsNoMarkOfTheLastItem) {
  const auto item = cell({.id = 1, .typeid_ = marked, .bagid = 1, .num = 9, .end_time = 5, .bind = true},
                         {.isShowNum = true});
  item->showIconMask(true);
  item->showEff();
  EXPECT_THAT(marks(item), UnorderedElementsAre(lock, "9", "限时", corner, item->getEffName()));
  // A new model takes away all that came from the old record. The effect was asked for with
  // showEff and stays until removeEff.
  item->setModel(std::make_shared<GoodsModel>(potion));
  EXPECT_THAT(marks(item), UnorderedElementsAre(item->getEffName()));
  item->removeEff();
  EXPECT_THAT(marks(item), IsEmpty());
  // Setting no model is ignored: the cell keeps the potion.
  item->setModel(nullptr);
  EXPECT_EQ(item->getModel()->typeid_, potion);
}

TEST_F(GoodsCell, FollowsItsRecord) {
  const auto item = cell({.id = 1, .typeid_ = potion, .num = 2}, {.isShowNum = true});
  const GoodsPtr first = model;
  int told = 0;
  item->setGoodsModelHandlerCallBack([&](GoodsItem&) { ++told; });
  p_goods record = *first;
  record.num = 30;
  record.bind = true;
  // The model passes the change on to the cell, which redraws the number at once but the lock only
  // in createAndRemove.
  first->setModel(record);
  EXPECT_THAT(marks(item), UnorderedElementsAre("30")) << "the lock waits for the owner";
  item->createAndRemove();
  EXPECT_THAT(marks(item), UnorderedElementsAre("30", lock));
  first->setModel({});
  EXPECT_THAT(marks(item), IsEmpty());
  // One call for each of the two changes through first->setModel; createAndRemove adds none.
  EXPECT_EQ(told, 2);

  item->setModel(std::make_shared<GoodsModel>(potion, 5));
  first->setModel(record);
  EXPECT_EQ(told, 2) << "another record's changes are not its own";
  // A zero set by hand is shown, unlike the number of an emptied record.
  item->setItemNum(0);
  EXPECT_THAT(marks(item), Contains("0"));
}

TEST_F(GoodsCell, ATapIsATouchThatStays) {
  int taps = 0;
  const auto item = cell({.id = 1, .typeid_ = potion, .num = 2},
                         {.clickEnable = true, .clickCallback = [&](const GoodsPtr&) { ++taps; }});
  const auto touch = [&](Vec2 by) {
    // Forgets the touch before, so that touches following at once do not influence each other.
    engine::quickTouches::forget();
    engine::Stage::touchBegan({300, 300});
    engine::Stage::touchEnded(Vec2{300, 300} + by);
    // Hands out the count and resets it, so every call reports its own taps only.
    return std::exchange(taps, 0);
  };
  // A finger may move 25 units between down and up; at 26 the touch is no tap.
  EXPECT_EQ(touch({0, 25}), 1);
  EXPECT_EQ(touch({0, 26}), 0);
  item->setClickEnable(false);
  EXPECT_EQ(touch({}), 0);
  // A switched-off cell ignores a simulated click too.
  item->simulateClick();
  EXPECT_EQ(taps, 0);

  item->setClickEnable(true);
  // Without a callback of its own, a tapped cell opens the item's tip on the alert layer.
  item->setClickCallback(nullptr);
  touch({});
  EXPECT_TRUE(dynamic_cast<GoodsTip2*>(&LayerManager::alertLayer->childAt(0)));
}

TEST_F(GoodsCell, WhatIsScrolledAwayTakesNoTouch) {
  int taps = 0;
  auto content = make<Node>(Size{80, 400});
  ui::addChild(
      *content,
      newGoodsItem(
          potion, 1,
          {.clickEnable = true, .clickCallback = [&](const GoodsPtr&) { ++taps; }, .size = {80, 80}}),
      at(40, 40));
  const auto view =
      ui::addChild(root, ui::newScrollview(ui::Dir::VER, std::move(content), {80, 100}), at(600, 300));
  // The content is 400 high in a view of 100 and starts at its top, so its lower end hangs 300
  // below the view's edge at y 300. The cell then covers y 0 to 80, where this tap goes, but
  // outside the view. Scrolled to the bottom, it covers 300 to 380 and the tap at 340 meets its
  // middle.
  tap(Vec2{640, 20});
  EXPECT_EQ(taps, 0);
  view->scrollToBottom();
  tap(Vec2{640, 340});
  EXPECT_EQ(taps, 1);
}

TEST_F(GoodsCell, FlagsTheClassesOfOthers) {
  const int staff =
      typeWith([](auto& row) { return row.kind == 101 && row.category_limit == 2 && row.jiaobiao == 0; });
  // The player is of the staff's own class, so showCategoryLimit has nothing to flag, while
  // forceShowCategory flags it all the same.
  DataGlobal.myCategory = 2;
  const auto item = cell({.id = 1, .typeid_ = staff, .bagid = 1, .num = 1});
  item->showCategoryLimit();
  EXPECT_THAT(marks(item), IsEmpty());
  item->forceShowCategory();
  EXPECT_THAT(marks(item), UnorderedElementsAre(flag));
  // DataGlobal is global, so the class is put back for whatever runs next.
  DataGlobal.myCategory = 1;
}

}  // namespace
