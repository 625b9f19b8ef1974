// A page that is built anew while the player uses it: presses count, and lists keep their place.
#include "gamecore/manager/layer_manager.h"
#include "gamecore/ui/ui.h"
#include "tests/ui/scene.h"

namespace {

using namespace ui;

// Holds a window that stays and a page that can be replaced at will. Offers are the data, build
// makes the page and its list from them, and used collects what was pressed as a verb followed by
// the offer's name. Tests change offers first and then call build or flushView, because the list
// is told its count at that moment.
class Rebuilding : public SceneTest {
 protected:
  void SetUp() override {
    LayerManager::createLayers();
    window_ = addChild(*LayerManager::windowLayer, make<BaseLayer>(Touches::swallowed, Size{1280, 720}));
    offer("丹", 20);
    build();
  }

  // The names are one character each and there are twenty of them, so count must not exceed 20.
  // Another kind changes every text at once, which stands for another tab.
  void offer(const std::string& kind, int count) {
    offers.clear();
    for (int i = 0; i < count; ++i) offers.push_back(fmt::format("{}{}", names[i], kind));
  }
  /// As a page does that hears of any change.
  void build() {
    // From here until the end of the function list refers to the old page; a test must read list
    // again after a rebuild and not keep a copy.
    removeSelf(page_);
    page_ = addChild(window_, make<Node>(Size{400, 300}));
    list =
        addChild(page_, newSimpleTableview({.count = offers.size(),
                                            .view = {400, 300},
                                            .cell = {400, 100},
                                            .fill = [this](Node& cell, int index) { fill(cell, index); }}));
    // Looks the offer up when the choice is made, whereas the buttons in a cell carry a copy of
    // the name they were built with.
    list->setSelectItemHandler([this](int index) { used += "选" + offers[index - 1]; });
  }
  void fill(Node& cell, int index) {
    // Indices count from 1. The handlers copy the string, so they do not depend on offers, which
    // may be changed or emptied while the cell still exists.
    const std::string& name = offers[index - 1];
    addChild(cell, newLabel(name), at(20, 50));
    addChild(cell, newBlueButton("购 买"), at(300, 50))->onClick([this, name] { used += "买" + name; });
    addChild(cell, newCheckBoxButton(""), at(200, 50))->onClick([this, name](bool) { used += "勾" + name; });
  }

  static constexpr const char* names[] = {"甲", "乙", "丙", "丁", "戊", "己", "庚", "辛", "壬", "癸",
                                          "子", "丑", "寅", "卯", "辰", "巳", "午", "未", "申", "酉"};
  std::vector<std::string> offers;
  std::string used;
  Ref<TableView> list;

 private:
  Ref<> window_, page_;
};

TEST_F(Rebuilding, APressGoesOnWithTheSameThing) {
  // Touches down, lets the change happen, and lifts the finger in the same place. Forgetting
  // earlier touches keeps one round from influencing the next.
  const auto press = [this](Vec2 at, const std::function<void()>& meanwhile) {
    used.clear();
    engine::quickTouches::forget();
    engine::Stage::touchBegan(at);
    meanwhile();
    pass(0.05f);
    engine::Stage::touchEnded(at);
    return used;
  };
  // At rest the second line covers 100 to 200 in height, so all three points lie on the second
  // offer: on its button, its check box and its bare background.
  const Vec2 button{300, 150}, box{210, 150}, row{50, 150};
  const auto refill = [this] { list->flushView(); };
  const auto rebuild = [this] { build(); };
  // The press has to survive two replacements in a row, not merely the first.
  const auto twice = [this] { build(), pass(0.05f), build(); };
  for (const std::function<void()>& change : {std::function<void()>(refill), {rebuild}, {twice}}) {
    EXPECT_EQ(press(button, change), "买乙丹");
    EXPECT_EQ(press(box, change), "勾乙丹");
    EXPECT_EQ(press(row, change), "选乙丹");
  }
  // Without its first offer the list shows the third one under the finger, and buying that would
  // be a mistake.
  const auto sellOut = [this] { offers.erase(offers.begin()), build(); };
  EXPECT_EQ(press(button, sellOut), "") << "another one has moved up";
  Ref<AlertView> dialog;
  const auto ask = [&] { build(), dialog = confirm(ui::noWindow(), "继续？", [] {}); };
  EXPECT_EQ(press(button, ask), "") << "it lies under a dialog now";
}

TEST_F(Rebuilding, ADragGoesOn) {
  engine::Stage::touchBegan({300, 100});
  engine::Stage::touchMoved({300, 150});
  build();
  pass(0.05f);
  engine::Stage::touchMoved({300, 200});
  // The finger moved 50 before the rebuild and 50 after it. The new list must take over both, or
  // it would stand at 0 or 50.
  EXPECT_NEAR(list->offset(), 100, 1);
  engine::Stage::touchEnded({300, 200});
  EXPECT_EQ(used, "");
}

TEST_F(Rebuilding, ListsKeepTheirPlace) {
  // Starts each case afresh with twenty lines of 100 and scrolls to 650, so the seventh line is
  // cut by the upper edge.
  const auto offsetAfter = [this](const std::function<void()>& change) {
    offer("丹", 20);
    build();
    list->scrollTo(650);
    change();
    pass(0.05f);
    return list->offset();
  };
  // The eighth offer goes, the first that is fully in view; the lines above it keep their place.
  const auto remove = [this] { offers.erase(offers.begin() + 7); };
  const auto claim = [this] { std::rotate(offers.begin() + 7, offers.begin() + 8, offers.end()); };
  EXPECT_EQ(offsetAfter([&] { build(); }), 650);
  EXPECT_EQ(offsetAfter([&] { remove(), build(); }), 650);
  EXPECT_EQ(offsetAfter([&] { remove(), list->flushView(offers.size()); }), 650);
  EXPECT_EQ(offsetAfter([&] { claim(), build(); }), 650) << "what was claimed moves to the end";
  // Eight lines are 800 high and the view takes 300, so 500 is as far as the list can go.
  EXPECT_EQ(offsetAfter([&] { offers.resize(8), build(); }), 500) << "it has become shorter";
  // An empty list has no offset to keep, so the place must outlast the half second without lines.
  const auto ask = [&] { list->flushView(0), pass(0.5f), list->flushView(offers.size()); };
  EXPECT_EQ(offsetAfter(ask), 650) << "it was empty until the server answered";

  // Another tab.
  EXPECT_EQ(offsetAfter([&] { offer("石", 20), build(); }), 0);
  EXPECT_EQ(offsetAfter([&] { offer("石", 20), list->flushView(offers.size()); }), 0);
  // The other tab starts at the top, and coming back does not bring the old place with it.
  const auto thereAndBack = [&] { offer("石", 20), build(), offer("丹", 20), build(); };
  EXPECT_EQ(offsetAfter(thereAndBack), 0);
}

TEST_F(Rebuilding, AScrolledPageKeepsItsPlace) {
  const auto content = [](std::string_view kind) {
    auto column = make<FoldingMenuItem>();
    for (const char* name : names) column->addNode(newBlueButton(fmt::format("{}{}", name, kind)));
    return column;
  };
  const auto view = addChild(root, newScrollview(Dir::VER, content("章"), {200, 200}));
  view->scrollTo(300);
  // Both columns are new objects with the same captions, so it is the content that tells whether
  // the page is still the same. With other captions it starts at the top.
  view->setContentLayer(content("章"));
  EXPECT_EQ(view->offset(), 300);
  view->setContentLayer(content("节"));
  EXPECT_EQ(view->offset(), 0);
}

}  // namespace
