/*
 * Plays a player's touches on buttons, lists, tabs and pages, and checks what the widgets report
 * and show. Tests put a widget under the fixture's root, send touches to it, let frames run where
 * something glides, and then read counters set by callbacks or the widget's own state. Many touch
 * points are worked out by hand from sizes and places, with y growing upwards, so moving a widget
 * means moving its points too.
 */
#include "gamecore/ui/button.h"
#include "gamecore/ui/choices.h"
#include "gamecore/ui/layout.h"
#include "gamecore/ui/place.h"
#include "gamecore/ui/table_view.h"
#include "tests/ui/scene.h"

namespace {

using namespace ui;

class Widgets : public SceneTest {};

TEST_F(Widgets, AButtonClicksOnlyWhereAndWhenItMay) {
  int clicks = 0;
  auto button = addChild(root, newCustomButton({}, {}, {.box = {100, 40}}), at(200, 200));
  button->onClick([&] { ++clicks; });
  const auto clicked = [&](Vec2 at) {
    clicks = 0;
    tap(at);
    return clicks;
  };
  EXPECT_EQ(clicked({200, 200}), 1);
  // Placed by its middle, the button spans x 150 to 250, so 251 just misses it. The click
  // rectangle set next counts from the button's own left edge: -10 to 190 there is 140 to 340 in
  // the world.
  EXPECT_EQ(clicked({251, 200}), 0);
  button->setClickRect({-10, 0, 200, 40});
  EXPECT_EQ(clicked({251, 200}), 1);

  engine::Stage::touchBegan({200, 200});
  engine::Stage::touchEnded({400, 200});
  // This touch bypasses clicked(), which would zero the counter, so the 1 is left from the tap
  // before.
  EXPECT_EQ(clicks, 1) << "released outside";

  button->setGrey(true);
  EXPECT_EQ(clicked({200, 200}), 0);
  button->setGrey(false);
  button->setGreyEffect(true);
  EXPECT_EQ(clicked({200, 200}), 1);
  button->enable(false);
  EXPECT_EQ(clicked({200, 200}), 0);
  button->enable(true);
  // The handler removes the button during its own click; the Ref must then read as empty instead
  // of dangling.
  button->onClick([](Button& itself) { itself.removeFromParent(); });
  tap(Vec2{200, 200});
  EXPECT_FALSE(button);
}

TEST_F(Widgets, ARedPointFollowsItsContent) {
  auto button = addChild(root, newCustomButton({}, {}, {.box = {100, 40}}), at(200, 200));
  std::optional<Text> content;
  // An optional with a value shows the point, and one without hides it; after each change update()
  // asks the callback again.
  button->redPoint().follow([&] { return content; });
  EXPECT_FALSE(button->redPoint().isShown());
  content = "";
  button->redPoint().update();
  EXPECT_TRUE(button->redPoint().isShown());
  content = "3";
  button->redPoint().update();
  EXPECT_TRUE(button->redPoint().isShown());
  content.reset();
  button->redPoint().update();
  EXPECT_FALSE(button->redPoint().isShown());
}

class Lists : public Widgets {
 protected:
  /// 100 entries of 50 points in a view of 200, each with a button at its right.
  Ref<TableView> list(int count) {
    return addChild(
        root,
        newSimpleTableview(
            {.count = count, .view = {300, 200}, .cell = {300, 50}, .fill = [this](Node& cell, int index) {
               ++built;
               cell.setTag(index);
               auto button = newCustomButton({}, {}, {.box = {50, 50}});
               button->onClick([this, index] { bought = index; });
               addChild(cell, std::move(button), at(275, 25));
             }}));
  }
  int built = 0, bought = 0;
};

TEST_F(Lists, BuildOnlyWhatIsSeen) {
  auto view = list(100);
  EXPECT_EQ(built, 4);
  view->scrollTo(25);
  // Offset 25 shows 25 to 225, which touches five rows of 50, one more than the four that fit
  // exactly; at 30 the same five do.
  EXPECT_EQ(built, 5);
  view->scrollTo(30);
  EXPECT_EQ(built, 5);
  view->scrollToIndex(50);
  EXPECT_EQ(view->getCellByIndex(50)->getTag(), 50);
  EXPECT_FALSE(view->getCellByIndex(1));
  EXPECT_EQ(view->content()->getChildrenCount(), 4u);
  view->flushView(3);
  EXPECT_EQ(view->offset(), 0);
  EXPECT_EQ(view->getCurShowItems().size(), 3u);
  view->flushView(0);
  EXPECT_TRUE(view->getCurShowItems().empty());
}

TEST_F(Lists, ATapSelectsAndADragScrolls) {
  auto view = list(100);
  int selected = 0;
  view->setSelectItemHandler([&](int index) { selected = index; });
  // The first row lies at the top, y 150 to 200, so 175 hits row 1 and 125 hits row 2.
  tap(Vec2{20, 175});
  EXPECT_EQ(selected, 1);
  tap(Vec2{275, 125});
  EXPECT_EQ(bought, 2);
  EXPECT_EQ(selected, 1) << "the button took the touch";

  bought = 0;
  drag({275, 25}, {275, 125});
  EXPECT_EQ(bought, 0) << "a drag that starts on a button is no click";
  EXPECT_GE(view->offset(), 90);
  const float released = view->offset();
  pass(2);
  EXPECT_GT(view->offset(), released) << "it glides on";
  EXPECT_EQ(selected, 1);

  view->scrollToTop();
  drag({20, 150}, {20, 50});
  pass(2);
  EXPECT_EQ(view->offset(), 0) << "pulled too far, it comes back";
}

TEST_F(Lists, ARefilledCellLeavesNoTimerBehind) {
  int ticks = 0;
  const auto view = root.addChild(
      newSimpleTableview({.count = 1, .view = {300, 200}, .cell = {300, 50}, .fill = [&](Node& cell, int) {
                            cell.after(1, [&] { ++ticks; });
                          }}));
  // The cell is filled again here, and each filling starts a one-second timer. A single tick after
  // 1.5 seconds proves that the timers of earlier fillings are gone.
  view->updateCell(1);
  view->flushView();
  pass(1.5f);
  EXPECT_EQ(ticks, 1);
}

TEST_F(Lists, OneThatShrinksDuringAGlideStillShowsItsRows) {
  auto view = list(100);
  view->glideTo(3000, 1);
  pass(0.1f);
  view->flushView(6);
  pass(3);
  // Six rows are 300 high in a view of 200, so 100 is the furthest offset: the glide towards 3000
  // must end there, with rows 3 to 6 in view.
  EXPECT_EQ(view->offset(), 100);
  EXPECT_EQ(view->getCurShowItems().size(), 4u);
}

TEST_F(Widgets, ATabShowsItsPageAndAHiddenOneGivesWayToTheFirst) {
  bool third = true;
  const auto page = [](int tag) {
    return [tag] {
      auto made = make<Node>();
      made->setTag(tag);
      return made;
    };
  };
  const auto tabs = root.addChild(newTabPages({.pages = {{"一", page(1), {}, [] { return false; }},
                                                         {"二", page(2)},
                                                         {"三", page(3), {}, [&] { return third; }}}}));
  const Ref<> first = tabs->page();
  ASSERT_TRUE(first);
  EXPECT_EQ(first->getTag(), 2);
  // Hidden tabs are not counted: with the first one hidden, index 2 is the third page. Turning to
  // it destroys the page before, which empties the Ref.
  tap(tabs->tabBar()->getButtonAtIndex(2));
  EXPECT_FALSE(first);
  EXPECT_EQ(tabs->page()->getTag(), 3);
  third = false;
  tabs->updateTabBar();
  EXPECT_EQ(tabs->page()->getTag(), 2);
  EXPECT_EQ(tabs->tabBar()->getSelectedIndex(), 1);
}

TEST_F(Widgets, AClaimButtonClaimsOnlyWhileThereIsSomething) {
  int claims = 0, hints = 0;
  const auto button =
      addChild(root, newClaimButton(ClaimButton::notYet, {.onNotYet = [&] { ++hints; }}), at(200, 200));
  button->onClick([&] { ++claims; });
  for (const auto state : {ClaimButton::notYet, ClaimButton::ready, ClaimButton::taken}) {
    button->setState(state);
    tap(button);
  }
  EXPECT_EQ(claims, 1);
  EXPECT_EQ(hints, 1);
}

TEST_F(Widgets, AMistypedPictureIsSeenAsABox) {
  const char* typo = "#common/btn_bleu_1.png";
  EXPECT_FALSE(engine::pictureExists(typo));
  EXPECT_TRUE(newSpr(typo)->getPicture());
}

TEST_F(Widgets, PagesTurnOneByOne) {
  std::vector<int> turned;
  auto pages = addChild(
      root, newPageTableview({.count = 5, .page = {400, 200}, .fill = [](Node&, int) {}, .first = 2}));
  pages->pageChangedHandler([&](int page) { turned.push_back(page); });
  EXPECT_EQ(pages->getCurPageIndex(), 2);
  drag({300, 100}, {180, 100}, 5);
  pass(2);
  // From page 2 at offset 400, a drag of 120 to the left turns one page, to 2 * 400 = 800.
  EXPECT_EQ(pages->offset(), 800);
  drag({100, 100}, {110, 160}, 5);  // not along the pages
  pass(2);
  drag({100, 100}, {200, 100}, 5);
  pass(2);
  EXPECT_EQ(pages->getCurPageIndex(), 2);
  EXPECT_EQ(turned, (std::vector<int>{3, 2}));
}

TEST_F(Widgets, ATapDuringAGlideLeavesNothingHalfWay) {
  auto pages = addChild(root, newPageTableview({.count = 3, .page = {400, 200}, .fill = [](Node&, int) {}}));
  const auto flickAndTap = [](float from, float to) {
    drag({from, 100}, {to, 100}, 5);
    // The tap lands while the page still glides; it must not strand the view between two pages.
    pass(0.05f);
    tap(Vec2{200, 100});
    pass(2);
  };
  flickAndTap(100, 300);
  EXPECT_EQ(pages->offset(), 0) << "pulled beyond the first page";
  flickAndTap(350, 100);
  EXPECT_EQ(pages->offset(), 400);
}

TEST_F(Widgets, AHeldPlusStopsAtTheNumberShown) {
  const auto number = addChild(root, newNumberSelect(99, 1, {}), at(95, 20));
  const Vec2 plus = {170, 20};
  engine::Stage::touchBegan(plus);
  pass(1);
  const int shown = number->value();
  EXPECT_GT(shown, 5);
  // Letting go after a long hold must not count as a click and add one more, as the short tap
  // below does.
  engine::Stage::touchEnded(plus);
  pass(1);
  EXPECT_EQ(number->value(), shown);
  tap(plus);
  EXPECT_EQ(number->value(), shown + 1);
}

TEST_F(Widgets, TabsReportOnlyTouches) {
  std::vector<int> chosen;
  auto tabs = addChild(root, newTabBar({.labels = {"背包", "仓库", "时装"}, .selected = 2}));
  tabs->onButtonSelectChanged([&](int index) { chosen.push_back(index); });
  EXPECT_EQ(tabs->getSelectedIndex(), 2);
  // Neither a choice made by code nor a tap on the tab already chosen is reported, and the last
  // tap is refused by setMaySelect(), so only 3 arrives.
  tabs->onSetButtonSelected(1);
  tap(tabs->getButtonAtIndex(1));
  tap(tabs->getButtonAtIndex(3));
  tabs->setMaySelect([](int index) { return index != 1; });
  tap(tabs->getButtonAtIndex(1));
  EXPECT_EQ(tabs->getSelectedIndex(), 3);
  EXPECT_EQ(chosen, std::vector<int>{3});
}

}  // namespace
