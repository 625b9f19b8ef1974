/*
 * Repeats touches on one spot while windows, captions and lists change in between, and checks
 * whether the second one counts. What decides is the time between touches, whether the thing under
 * the finger still looks the same, and how long a new window has been visible. The record of
 * recent touches is shared by the whole program, so the order of tap, pass and tapAgain is part of
 * what each test says.
 */
#include "gamecore/manager/layer_manager.h"
#include "gamecore/ui/ui.h"
#include "tests/ui/scene.h"

namespace {

using namespace ui;

/// A finger that taps twice on one spot, and what happens on the screen in between.
class QuickTouches : public SceneTest {
 protected:
  void SetUp() override { LayerManager::createLayers(); }

  // Half a second passes before the window is handed out, since a window that has just come up
  // does not take touches yet.
  Ref<BaseLayer> window() {
    const auto added =
        addChild(*LayerManager::windowLayer, make<BaseLayer>(Touches::swallowed, Size{1280, 720}));
    pass(0.5f);
    return added;
  }
  // A test that calls onClick again replaces the counting handler, so it has to raise clicks
  // itself if it wants the count.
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
    // The change happens 0.05 seconds after the first tap, so seconds must not be smaller than
    // that. An empty function would throw if called, hence the check.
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
  const auto level = addChild(panel, newLabel("一阶3星"), at(100, 500));
  const auto remark = addChild(panel, newLabel(""), at(100, 400));
  auto press = button(panel, "强 化");
  EXPECT_EQ(twoTaps(0.1f), 2);
  EXPECT_EQ(twoTaps(0.1f, [&] { level->setString("二阶0星"), remark->setString("暴击"); }), 2);
  press->setString("确定(9)");
  EXPECT_EQ(twoTaps(0.1f, [&] { press->setString("确定(8)"); }), 2) << "it only counts seconds";
  press->setString("购 买");
  // The new button is another object with the same caption in the same place, and that is enough
  // for the second tap to count.
  const auto rebuilt = [&] {
    removeSelf(press);
    press = button(panel, "购 买");
  };
  EXPECT_EQ(twoTaps(0.1f, rebuilt), 2);
  EXPECT_EQ(twoTaps(0.1f, [] { showTip("购买成功"); }), 2);
}

TEST_F(QuickTouches, ATapThatClosesAPopupHitsNothingBehindIt) {
  const auto panel = window();
  button(panel, "强 化")->onClick([&] {
    ++clicks;
    EXPECT_FALSE(engine::quickTouches::latest().steady) << "it may upgrade";
  });
  const auto popup =
      addChild(*LayerManager::windowLayer, make<BaseLayer>(Touches::swallowed, Size{100, 100}));
  closeOnTouchOutside(*popup);
  pass(0.5f);
  // The popup covers 100 by 100 in the corner, so this touch lies outside it. It closes the popup
  // and is used up by that; the button behind gets its first click from the next tap.
  tap(spot);
  EXPECT_FALSE(popup);
  pass(0.6f);
  tapAgain(spot);
  EXPECT_EQ(clicks, 1);
}

TEST_F(QuickTouches, AMissIsNoTapOnTheButtonBesideIt) {
  const auto panel = window();
  button(panel, "购 买")->onClick([&] {
    ++clicks;
    EXPECT_TRUE(engine::quickTouches::latest().first) << "it may spend";
  });
  for (const float seconds : {0.1f, 0.9f}) {
    // Forty above the middle misses the button. The tap that follows must pass for a first one,
    // whether it comes soon or late.
    tap(spot + Vec2{0, 40});
    EXPECT_EQ(clicks, 0);
    pass(seconds);
    tapAgain(spot);
    EXPECT_EQ(std::exchange(clicks, 0), 1);
  }

  engine::quickTouches::forget();
  // Not made with window(), because the miss has to fall while the question is still new. That is
  // what makes the later tap on its button count as a continuation.
  const auto question =
      addChild(*LayerManager::windowLayer, make<BaseLayer>(Touches::swallowed, Size{1280, 720}));
  button(question, "确 定");
  tapAgain(spot + Vec2{0, 40});
  pass(0.5f);
  tapAgain(spot);
  EXPECT_FALSE(engine::quickTouches::latest().first) << "the finger was there before the question";
}

TEST_F(QuickTouches, DoNotHitWhatLayUnderAWindowThatTheyClosed) {
  auto panel = window();
  const auto press = button(panel, "购 买");
  // The first tap closes the front window. A second one after 0.1 seconds must not buy anything,
  // while after 0.6 seconds it is taken as meant.
  for (const auto& [seconds, hits] : {std::pair(0.1f, 0), {0.6f, 1}}) {
    auto front = window();
    button(front, "关 闭")->onClick([&] { removeSelf(front); });
    EXPECT_EQ(twoTaps(seconds), hits);
    EXPECT_FALSE(front);
  }

  press->onClick([&] { removeSelf(panel); });
  int steps = 0;
  // Counts the touch and returns true, which takes it.
  LayerManager::sceneLayer->onTouch({.began = [&](const Touch&) { return ++steps > 0; }});
  twoTaps(0.1f);
  // The taps come 0.9 seconds apart and are all dropped, though together they last 2.7 seconds:
  // the wait starts anew with every tap. After a pause of 1.2 seconds the ground listens again.
  for (int i = 0; i < 3; ++i) pass(0.9f), tapAgain(spot);
  EXPECT_EQ(steps, 0) << "nobody walks away because he tapped on";
  pass(1.2f);
  tapAgain(spot);
  twoTaps(0.1f);
  EXPECT_EQ(steps, 3) << "on the map every touch counts";

  panel = window();
  closeOnTouchOutside(*panel);
  // Shrunk to the corner, the window no longer covers the spot, so the tap closes it from outside.
  // After that half a second is enough, unlike after a button.
  panel->setContentSize({100, 100});
  tap(spot);
  EXPECT_FALSE(panel);
  pass(0.5f);
  tapAgain(spot);
  EXPECT_EQ(steps, 4) << "he has touched the ground to close it, and goes on";
}

TEST_F(QuickTouches, AWindowTakesNoTouchBeforeThePlayerCanHaveSeenIt) {
  const Vec2 elsewhere{200, 100};
  const auto panel = window();
  Ref<AlertView> dialog;
  const auto ask = [&] { dialog = confirm(*panel, "是否传送？", [] {}); };
  tap(elsewhere);
  ask();
  pass(0.05f);
  // Outside the dialog, which would normally close it, but it has been up for just 0.05 seconds.
  tapAgain({20, 20});
  EXPECT_TRUE(dialog) << "somebody else's question";
  pass(0.5f);
  tapAgain({20, 20});
  EXPECT_FALSE(dialog);

  button(panel, "购 买")->onClick(ask);
  tap(spot);
  pass(0.05f);
  tapAgain(spot);
  pass(0.8f);
  // The dialog is old enough by now, yet the finger is still on the spot whose tap opened it. Such
  // a tap is remembered as made in vain, and a tap elsewhere is accepted at once.
  tapAgain(spot);
  EXPECT_TRUE(dialog) << "a finger that was tapping on something else";
  EXPECT_EQ(engine::quickTouches::inVain(), spot);
  tapAgain({20, 20});
  EXPECT_FALSE(dialog) << "his own question, and the finger has gone elsewhere";
}

TEST_F(QuickTouches, ReachWhatHasStoodThereBesideAPopupThatComesUp) {
  button(window(), "自 动");
  Ref<BaseLayer> popup;
  const auto comesUp = [&] {
    popup = addChild(*LayerManager::windowLayer, make<BaseLayer>(Touches::swallowed, Size{100, 100}));
    closeOnTouchOutside(*popup);
  };
  EXPECT_EQ(twoTaps(0.1f, comesUp), 2);
  EXPECT_TRUE(popup) << "he can't have seen it";
  // Moved under the finger, the popup takes the touch itself, so the button's count stays at 2.
  popup->setPosition(spot);
  tapAgain(spot);
  EXPECT_EQ(clicks, 2);
  popup->setPosition({0, 0});
  pass(0.5f);
  tapAgain(spot);
  EXPECT_EQ(clicks, 2);
  EXPECT_FALSE(popup);
}

TEST_F(QuickTouches, APressIsDroppedWhenItsTargetChangesUnderTheFinger) {
  auto panel = window();
  auto press = button(panel, "停止进阶");
  engine::Stage::touchBegan(spot);
  // The button is the same object, but its caption now promises something else, so lifting the
  // finger must not press it.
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
  // The middle of three lines, which is the second name. After the first name is erased the third
  // one stands there, and the press must not choose it.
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
  // Longer than one picture of 0.05 seconds, so the animation has moved on before the finger is
  // lifted.
  pass(0.06f);
  engine::Stage::touchEnded({100, 75});
  EXPECT_EQ(chosen, 2);
}

TEST_F(QuickTouches, TheDarkBehindAWindowKeepsThemAll) {
  button(window(), "副 本");
  tap(spot);
  // This layer hears touches without swallowing them and does not reach the spot. It is the
  // dimming that holds the second tap back, and it goes away together with the layer.
  auto front = addChild(*LayerManager::windowLayer, make<BaseLayer>(Touches::heard, Size{100, 100}));
  addDimming(*front);
  tap(spot);
  EXPECT_EQ(clicks, 1);
  removeSelf(front);
  tap(spot);
  EXPECT_EQ(clicks, 2);
}

}  // namespace
