// The engine without a screen, for tests of widgets.
#pragma once
#include <gtest/gtest.h>

#include "engine/canvas.h"
#include "engine/quick_touches.h"
#include "engine/stage.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/ui/ui.h"

// Nothing moves by itself: touches go straight to the Stage, and here timers and the Stage advance
// only in frame(). Tests share one root, so TearDown clears the Stage to keep nodes from reaching
// the next test.
class SceneTest : public testing::Test {
 protected:
  static void SetUpTestSuite() {
    engine::canvas::open({.size = {1280, 720}, .onScreen = false});
    ui::start();
  }
  void TearDown() override { engine::Stage::clear(); }

  static void tap(Vec2 at) {
    // Earlier touches are forgotten, so this tap cannot count as the second of a quick pair;
    // tapAgain() skips that step.
    engine::quickTouches::forget();
    tapAgain(at);
  }
  /// The second of two quick taps.
  static void tapAgain(Vec2 at) {
    engine::Stage::touchBegan(at);
    engine::Stage::touchEnded(at);
  }
  static void tap(const Ref<>& node) {
    const Size size = node->getContentSize();
    tap(node->convertToWorldSpace({size.width / 2, size.height / 2}));
  }
  /// A finger that moves in steps, one a frame.
  static void drag(Vec2 from, Vec2 to, int steps = 10) {
    engine::Stage::touchBegan(from);
    for (int i = 1; i <= steps; ++i) {
      engine::Stage::touchMoved(from + (to - from) * (static_cast<float>(i) / static_cast<float>(steps)));
      frame();
    }
    engine::Stage::touchEnded(to);
  }
  static void pass(float seconds) {
    // A remainder shorter than a frame still costs a whole one: 0.02 seconds take two frames.
    for (float left = seconds; left > 0; left -= 1 / 60.0f) frame();
  }
  static void frame() {
    TimerManager::update(1 / 60.0f);
    engine::Stage::update(1 / 60.0f);
  }

  Node& root = engine::Stage::root();
};
