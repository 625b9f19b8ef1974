#include "gamecore/manager/layer_manager.h"
#include "gamecore/ui/ui.h"
#include "tests/ui/scene.h"

namespace {

using namespace ui;

/// A finger that taps twice on one spot, and what happens on the screen in between.
class QuickTouches : public SceneTest {
 protected:
  void SetUp() override { LayerManager::createLayers(); }

  Ref<BaseLayer> window() {
    return addChild(*LayerManager::windowLayer, make<BaseLayer>(Touches::swallowed, Size{1280, 720}));
  }
  Ref<Button> button(const Ref<BaseLayer>& parent, const Text& caption) {
    auto added = addChild(parent, newBlueButton(caption), at(spot));
    added->onClick([this] { ++clicks; });
    return added;
  }
  /// How often a press counts when two follow each other within this time.
  int twoTaps(float seconds, const std::function<void()>& between = {}) {
    clicks = 0;
    tap(spot);
    pass(0.05f);
    if (between) between();
    pass(seconds - 0.05f);
    tapAgain(spot);
    return clicks;
  }

  const Vec2 spot{640, 300};
  int clicks = 0;
};

TEST_F(QuickTouches, CountOnWhatStaysTheSame) {
  auto panel = window();
  auto press = button(panel, "强 化");
  EXPECT_EQ(twoTaps(0.1f), 2);
  press->setString("确定(9)");
  EXPECT_EQ(twoTaps(0.1f, [&] { press->setString("确定(8)"); }), 2) << "it only counts seconds";
  press->setString("购 买");
  const auto rebuilt = [&] {
    removeSelf(press);
    press = button(panel, "购 买");
  };
  EXPECT_EQ(twoTaps(0.1f, rebuilt), 2);
  EXPECT_EQ(twoTaps(0.1f, [] { showTip("购买成功"); }), 2);
}

TEST_F(QuickTouches, DoNotHitWhatHasJustComeUpOrChanged) {
  auto panel = window();
  auto press = button(panel, "停止进阶");
  const auto rename = [&] { press->setString(press == nullptr ? "" : "一键进阶"); };
  EXPECT_EQ(twoTaps(0.1f, rename), 1);
  press->setString("停止进阶");
  EXPECT_EQ(twoTaps(0.6f, rename), 2) << "the player has had time to read it";

  Ref<AlertView> dialog;
  const auto ask = [&] { dialog = confirm(*panel, "确定花费500元宝？", [] {}); };
  EXPECT_EQ(twoTaps(0.1f, ask), 1);
  EXPECT_TRUE(dialog) << "unread, it stays";
  pass(0.5f);
  tapAgain({20, 20});
  EXPECT_FALSE(dialog);

  // What lay under a window that the first tap closed.
  auto front = window();
  button(front, "关 闭")->onClick([&] { removeSelf(front); });
  EXPECT_EQ(twoTaps(0.1f), 0);
  EXPECT_FALSE(front);
}

TEST_F(QuickTouches, DoNotHitWhatALateAnswerHasJustChanged) {
  auto panel = window();
  auto press = button(panel, "接受任务");
  tap(spot);
  pass(2);
  engine::quickTouches::watchAgain(spot);
  press->setString("立即完成");
  pass(0.1f);
  tapAgain(spot);
  EXPECT_EQ(clicks, 1);
  pass(0.5f);
  tapAgain(spot);
  EXPECT_EQ(clicks, 2);
}

TEST_F(QuickTouches, KnowTheEntriesOfAList) {
  struct Offer {
    std::string name;
    int left, price;
  };
  std::vector<Offer> offers, bought;
  const auto reset = [&] {
    offers = {{"强化石", 3, 100}, {"元神丹", 3, 500}, {"元神丹", 3, 900}, {"坐骑丹", 3, 100}};
    bought.clear();
  };
  reset();
  auto panel = window();
  const auto list = addChild(
      panel,
      newSimpleTableview({.count = offers.size(),
                          .view = {400, 300},
                          .cell = {400, 100},
                          .fill =
                              [&](Node& cell, int index) {
                                const Offer& offer = offers[index - 1];
                                addChild(cell, newLabel(offer.name), at(20, 70));
                                addChild(cell, newLabel(fmt::format("价格{}", offer.price)), at(20, 40));
                                addChild(cell, newLabel(fmt::format("剩余{}次", offer.left)), at(20, 10));
                                addChild(cell, newBlueButton("购 买"), at(300, 50))->onClick([&, index] {
                                  bought.push_back(offers[index - 1]);
                                });
                              }}),
      at(0, 0));
  const auto buyTwice = [&](Vec2 at, const std::function<void()>& answer) {
    reset();
    list->flushView(offers.size());
    tap(at);
    pass(0.05f);
    answer();
    list->flushView(offers.size());
    pass(0.05f);
    tapAgain(at);
    return bought.size();
  };
  const Vec2 first{300, 250}, second{300, 150}, last{300, 50};
  for (const Vec2 row : {first, second, last}) {
    const auto index = static_cast<std::size_t>((300 - row.y) / 100);
    EXPECT_EQ(buyTwice(row, [&] { --offers[index].left; }), 2u) << "two of the same";
    EXPECT_EQ(buyTwice(row, [&] { offers.erase(offers.begin() + static_cast<long>(index)); }), 1u)
        << "another one has moved up to row " << index;
  }
  reset();
  list->flushView(offers.size());
  tap(first);
  tapAgain(second);
  tapAgain(last);
  EXPECT_EQ(bought.size(), 3u) << "touches on different rows always count";
}

TEST_F(QuickTouches, ClaimTheRewardsOfAListOneAfterTheOther) {
  std::vector<std::string> rewards = {"甲", "乙", "丙", "丁"};
  int visits = 0;
  Ref<TableView> list;
  const auto fill = [&](Node& cell, int index) {
    addChild(cell, newLabel(rewards[index - 1]), at(20, 50));
    const bool last = rewards.size() == 1;
    const auto visit = [&visits] { ++visits; };
    addChild(cell,
             newClaimButton(last ? ClaimButton::notYet : ClaimButton::ready,
                            {.notYet = "前 往", .onNotYet = visit}),
             at(300, 50))
        ->onClick([&] {
          rewards.erase(rewards.begin());
          list->flushView(rewards.size());
        });
  };
  list = addChild(
      window(),
      newSimpleTableview({.count = rewards.size(), .view = {400, 400}, .cell = {400, 100}, .fill = fill}));
  for (int taps = 0; taps < 5; ++taps) {
    tapAgain({300, 350});
    pass(0.15f);
  }
  EXPECT_EQ(rewards.size(), 1u);
  EXPECT_EQ(visits, 0) << "the last button does something else";
}

TEST_F(QuickTouches, KnowWhatAPageIsAbout) {
  auto panel = window();
  const auto title = addChild(panel, newLabel("强化石"), at(100, 600));
  const auto level = addChild(panel, newLabel("一阶3星"), at(100, 500));
  const auto remark = addChild(panel, newLabel(""), at(100, 400));
  button(panel, "使 用");
  EXPECT_EQ(twoTaps(0.1f,
                    [&] {
                      level->setString("二阶0星");
                      remark->setString("暴击");
                    }),
            2)
      << "the same has risen";
  EXPECT_EQ(twoTaps(0.1f, [&] { title->setString("元神丹"); }), 1);
}

TEST_F(QuickTouches, APressIsDroppedWhenItsTargetChangesUnderTheFinger) {
  auto panel = window();
  auto press = button(panel, "停止进阶");
  engine::Stage::touchBegan(spot);
  press->setString("一键进阶");
  engine::Stage::touchEnded(spot);
  EXPECT_EQ(clicks, 0);
  tap(spot);
  EXPECT_EQ(clicks, 1);

  std::vector<std::string> names = {"甲", "乙", "丙"};
  std::string chosen;
  const auto list =
      addChild(panel,
               newSimpleTableview(
                   {.count = names.size(),
                    .view = {200, 150},
                    .cell = {200, 50},
                    .fill = [&](Node& cell, int i) { addChild(cell, newLabel(names[i - 1]), at(9, 9)); }}),
               at(0, 0));
  list->setSelectItemHandler([&](int index) { chosen = names[index - 1]; });
  const Vec2 row{100, 75};
  engine::Stage::touchBegan(row);
  names.erase(names.begin());
  list->flushView(names.size());
  engine::Stage::touchEnded(row);
  EXPECT_EQ(chosen, "");
  tap(row);
  EXPECT_EQ(chosen, "丙");
}

TEST_F(QuickTouches, MovingPicturesDoNotChangeWhatTheyStandOn) {
  int chosen = 0;
  const auto fill = [](Node& cell, int) {
    addChild(cell, newAnimation({"#common/gold.png", "#common/silver.png"}, 0.05f), at(20, 20));
  };
  const auto list = addChild(
      window(), newSimpleTableview({.count = 3, .view = {200, 150}, .cell = {200, 50}, .fill = fill}));
  list->setSelectItemHandler([&chosen](int index) { chosen = index; });
  engine::Stage::touchBegan({100, 75});
  pass(0.06f);
  engine::Stage::touchEnded({100, 75});
  EXPECT_EQ(chosen, 2);
}

TEST_F(QuickTouches, TheDarkBehindAWindowKeepsThemAll) {
  button(window(), "副 本");
  tap(spot);
  auto front = addChild(*LayerManager::windowLayer, make<BaseLayer>(Touches::heard, Size{100, 100}));
  addDimming(*front);
  tap(spot);
  EXPECT_EQ(clicks, 1);
  removeSelf(front);
  tap(spot);
  EXPECT_EQ(clicks, 2);
}

}  // namespace
