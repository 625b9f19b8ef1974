/*
 * Drives lists, menus and a page carousel with simulated fingers and checks which entries exist,
 * where they stand and what they report. Sizes are round numbers and gaps are zero, so expected
 * positions can be worked out by adding heights. Indices handed to callbacks count from 1, whereas
 * the rows of the chat list count from 0. Drags and scrolling need time to settle, which is why
 * some checks come after a pass.
 */
#include <gmock/gmock.h>

#include "gamecore/ui/chat_content_view.h"
#include "gamecore/ui/drop_down_menu.h"
#include "gamecore/ui/label.h"
#include "gamecore/ui/place.h"
#include "gamecore/ui/stack.h"
#include "gamecore/ui/x_page_view.h"
#include "tests/ui/scene.h"

namespace {

using namespace ui;
using testing::ElementsAre;

class Growing : public SceneTest {
 protected:
  /// Entries are their own heights.
  Ref<ChatContentView<float>> list(std::vector<float> heights, RowOptions options = {}) {
    // The view and the gap are fixed here whatever the caller passes; the heights in the tests
    // below rely on a view 100 high.
    options.view = {200, 100};
    options.gap = 0;
    return addChild(root, make<ChatContentView<float>>(options, heights, [this](const float& height) {
                      ++built;
                      return make<Node>(Size{200, height});
                    }));
  }
  // The lower edge on the screen: 0 is the bottom of the view and 100 its top.
  static float bottom(const Ref<>& row) { return row->convertToWorldSpace({}).y; }
  int built = 0;
};

TEST_F(Growing, TheNewestStandsAtTheBottomOnceTheViewIsFull) {
  auto chat = list({});
  chat->addData(30);
  EXPECT_EQ(bottom(chat->row(0)), 70) << "a short list hangs from the top";
  chat->addData(40);
  EXPECT_EQ(bottom(chat->row(1)), 30);
  // The heights 30, 40 and 50 make 120, so the oldest row stands at 90 and sticks out 20 above the
  // view.
  chat->addData(50);
  EXPECT_EQ(bottom(chat->row(2)), 0);
  EXPECT_EQ(bottom(chat->row(0)), 90);
  chat->addData(200);
  EXPECT_EQ(bottom(chat->row(3)), 0);
}

TEST_F(Growing, RowsAreBuiltOnDemandAndStandWhereTheyStood) {
  auto chat = list(std::vector<float>(60, 20), {.poolNum = 8, .maxNum = 60});
  // Five rows of 20 fill the view; the other 55 entries have no node yet.
  EXPECT_EQ(built, 5);
  for (int turn = 0; turn < 8; ++turn) {
    drag({100, 90}, {100, 10}, 4);
    EXPECT_LE(chat->liveRows(), 8u);
  }
  // The list must have come to rest, or its own motion would be taken for a shift caused by the
  // new entry.
  pass(2);
  Ref<> seen;
  // An entry without a node gives an empty Ref. The last five are left out of the search, so the
  // row found does not belong to the newest end.
  for (int entry = 0; entry < 55 && !seen; ++entry) seen = chat->row(entry);
  ASSERT_TRUE(seen);
  const float before = bottom(seen);
  // The list is at its maximum of 60, so the oldest entry makes room and the size stays the same.
  chat->addData(20);
  EXPECT_EQ(bottom(seen), before) << "whoever reads further up is not disturbed";
  EXPECT_EQ(chat->data().size(), 60u);

  for (int turn = 0; turn < 40; ++turn) drag({100, 10}, {100, 90}, 4);
  pass(2);
  EXPECT_NEAR(bottom(chat->row(59)), 0, 0.5f) << "pulled too far, it comes back";

  chat->setBounceable2(true);
  // No pass follows this time: the list must stand at its end as soon as the drag is over.
  drag({100, 40}, {100, 90}, 4);
  EXPECT_NEAR(bottom(chat->row(59)), 0, 0.5f);
}

TEST_F(Growing, ALogDropsItsOldestLines) {
  const auto log = make<LabelContentUtil>(LabelContentUtil::Options{.size = {100, 100}, .gap = 0});
  const auto add = [&](float height) { return log->addNode(make<Node>(Size{100, height})); };
  const auto first = add(60), second = add(40);
  EXPECT_EQ(first->getPositionY(), 40);
  // With 80 more the heights come to 180. Dropping the 60 leaves 120, still too much, so the 40
  // goes as well, and the line that remains hangs from the top at 100 - 80 = 20.
  const auto third = add(80);
  EXPECT_FALSE(first || second);
  EXPECT_EQ(third->getPositionY(), 20);
  EXPECT_EQ(log->getRealContentHeight(), 80);
  EXPECT_EQ(add(20)->getPositionY(), 0);

  log->setMaxHeight(50);
  const auto tall = add(150);
  EXPECT_TRUE(tall) << "a line taller than the log is shown all the same";
  EXPECT_EQ(log->getContentSize().height, 150);

  // With a maxHeight above the size the log grows before it drops anything: 100 and 80 fit below
  // 200, and the first line is lifted by 80.
  const auto growing =
      make<LabelContentUtil>(LabelContentUtil::Options{.size = {100, 100}, .maxHeight = 200, .gap = 0});
  const auto top = growing->addNode(make<Node>(Size{100, 100}));
  growing->addNode(make<Node>(Size{100, 80}));
  EXPECT_EQ(growing->getContentSize().height, 180);
  EXPECT_EQ(top->getPositionY(), 80);
}

class Choosing : public SceneTest {};

TEST_F(Choosing, AGridCountsItsItems) {
  std::vector<int> filled, chosen;
  const auto grid = addChild(
      root,
      newGridview(
          {.count = 7, .perLine = 3, .view = {300, 200}, .item = {100, 100}, .fill = [&](Node&, int index) {
             filled.push_back(index);
           }}));
  grid->setSelectItemHandler([&](int index) { chosen.push_back(index); });
  // Three items of 100 to a line put this tap in the third column of the second line, which is
  // item 6.
  tap(Vec2{250, 50});
  // Scrolled to the end, the view shows 4 to 6 above and 7 alone below.
  grid->scrollToIndex(7);
  tap(Vec2{50, 50});
  tap(Vec2{150, 50});                    // behind the last one
  engine::Stage::touchBegan({50, 150});  // a finger that slides off
  engine::Stage::touchEnded({250, 150});
  EXPECT_THAT(chosen, ElementsAre(6, 7));
  filled.clear();
  // A cell is refilled together with its whole line.
  grid->updateCell(5);
  EXPECT_THAT(filled, ElementsAre(4, 5, 6));
  filled.clear();
  grid->flushView(2);
  EXPECT_THAT(filled, ElementsAre(1, 2));
  EXPECT_EQ(grid->count(), 2);
}

TEST_F(Choosing, AMenuReportsOneChoiceAndCloses) {
  std::vector<int> chosen;
  const auto open = [&](std::vector<int> tags, int names = 4) {
    return addChild(
        root,
        make<DropDownMenu>(MenuOptions{.names = std::vector<Text>(static_cast<std::size_t>(names), "x"),
                                       .listener = [&](int choice) { chosen.push_back(choice); },
                                       .tags = std::move(tags)}),
        at(100, 600).anchor(0, 1));
  };
  auto menu = open({1234, 1235, 1236, 1237});
  // Lines are 55 high and hang from the top at 600, so two and a half lines down is the third. It
  // reports its tag, or its number when there are no tags, as the next menu shows.
  tap(Vec2{180, 600 - 55 * 2.5f});
  EXPECT_FALSE(menu);
  open({});
  tap(Vec2{180, 600 - 55 * 1.5f});
  menu = open({});
  tap(Vec2{500, 500});
  EXPECT_FALSE(menu);
  EXPECT_THAT(chosen, ElementsAre(1236, 2));
  EXPECT_EQ(open({}, 8)->getContentSize(), (Size{160, 440}));
  // Eight lines are the full height, 8 * 55 = 440. A ninth adds no height but makes the menu 18
  // wider.
  EXPECT_EQ(open({}, 9)->getContentSize(), (Size{178, 440}));
}

TEST_F(Choosing, ABoxUnfoldsScrollsAndTakesATap) {
  std::vector<int> chosen;
  DropDownOptions options{.labels = {"1", "2", "3", "4", "5", "6"},
                          .callback = [&](int index) { chosen.push_back(index); }};
  const auto box = addChild(root, make<DropDownMenu2>(options), at(100, 300));
  tap(box);
  EXPECT_TRUE(box->isOpen());
  // The drag starts and ends on the open list; it must neither choose an entry nor close the box.
  drag({150, 200}, {150, 260});
  pass(1);
  EXPECT_TRUE(box->isOpen()) << "a drag scrolls";
  EXPECT_TRUE(chosen.empty());
  tap(Vec2{150, 190});
  EXPECT_FALSE(box->isOpen());
  EXPECT_THAT(chosen, ElementsAre(6));
  tap(box);
  tap(box);
  EXPECT_FALSE(box->isOpen());
  tap(box);
  // A tap beside the box closes it without a choice, so the selection stays at 6.
  tap(Vec2{600, 600});
  EXPECT_FALSE(box->isOpen());
  EXPECT_EQ(box->getSelectedIndex(), 6);

  options.headFunc = [&](int index) { return newBlueButton(options.labels[index - 1]); };
  const auto custom = addChild(root, make<DropDownMenu2>(options), at(700, 300));
  tap(custom);
  EXPECT_TRUE(custom->isOpen()) << "a button in the head takes no touch from it";
  tap(Vec2{750, 290});
  EXPECT_EQ(custom->getSelectedIndex(), 1);

  options.locked = true;
  const auto fixed = addChild(root, make<DropDownMenu2>(options), at(400, 300));
  tap(fixed);
  EXPECT_FALSE(fixed->isOpen());
}

TEST_F(Choosing, ACarouselTurnsRoundAndRound) {
  // Hides ui::make inside this test, so make(3) below builds a carousel.
  const auto make = [](int pages) {
    return newXPageView(
        {.pageSize = pages, .size = {1120, 560}, .itemSize = {459, 552}, .fill = [](Node&, int) {}});
  };
  const auto three = addChild(root, make(3));
  // Five places are shown with the current page in the middle; the ends wrap round.
  EXPECT_THAT(three->shownPages(), ElementsAre(2, 3, 1, 2, 3));
  // A page turns from a distance of 50 on: 49 springs back, 50 goes to the next.
  drag({600, 300}, {551, 300}, 4);
  EXPECT_EQ(three->getCurrentPage(), 1);
  drag({600, 300}, {550, 300}, 4);
  EXPECT_EQ(three->getCurrentPage(), 2);
  drag({600, 300}, {700, 300}, 4);
  drag({600, 300}, {700, 300}, 4);
  EXPECT_THAT(three->shownPages(), ElementsAre(1, 2, 3, 1, 2));

  engine::Stage::touchBegan({600, 300}, 1);  // a second finger changes nothing
  engine::Stage::touchMoved({580, 300}, 1);
  // Finger 2 travels 90 to the right, enough to turn back if it counted. The first finger ends 60
  // to the left, so page 3 is followed by page 1.
  engine::Stage::touchBegan({900, 300}, 2);
  engine::Stage::touchMoved({990, 300}, 2);
  engine::Stage::touchEnded({990, 300}, 2);
  engine::Stage::touchMoved({540, 300}, 1);
  engine::Stage::touchEnded({540, 300}, 1);
  EXPECT_EQ(three->getCurrentPage(), 1);

  const auto four = make(4);
  four->jumpToPage(4);
  four->changePageToNext();
  EXPECT_THAT(four->shownPages(), ElementsAre(3, 4, 1, 2, 3));
  four->flushView(4);
  EXPECT_EQ(four->getCurrentPage(), 1);
  EXPECT_THROW(four->jumpToPage(5), std::out_of_range);
  EXPECT_THROW(make(2), std::invalid_argument);
}

}  // namespace
