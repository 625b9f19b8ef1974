// The engine without a screen and with time in the test's hands.
#pragma once
#include <gtest/gtest.h>

#include "engine/background.h"
#include "engine/canvas.h"
#include "engine/stage.h"
#include "gamecore/animation/animation_manager.h"
#include "gamecore/manager/timer_manager.h"

class AnimationScene : public testing::Test {
 protected:
  static void SetUpTestSuite() { engine::canvas::open({.size = {1280, 720}, .onScreen = false}); }
  void TearDown() override {
    engine::Stage::clear();
    AnimationManager::freeall();
  }

  /// What is loaded or drawn off the main thread arrives at once.
  static void frames(int count) {
    for (int i = 0; i < count; ++i) {
      engine::background::finish();
      TimerManager::update(1 / 60.0);
      engine::Stage::update(1 / 60.0f);
    }
    engine::background::finish();
  }

  engine::Node& root = engine::Stage::root();
};
