// The screen of the client without a window, for the shared game widgets. Time passes only here.
#pragma once
#include "engine/background.h"
#include "gamecore/animation/animation_manager.h"
#include "gamecore/common/item_ports.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/stores/my_role.h"
#include "tests/ui/scene.h"

class CommonScene : public SceneTest {
 protected:
  void SetUp() override { LayerManager::createLayers(); }
  void TearDown() override {
    SceneTest::TearDown();
    AnimationManager::freeall();
    renewStores();
    itemPorts = {};
    mainRole = {};
  }

  static void pass(float seconds) {
    for (float left = seconds; left > 0; left -= 1 / 60.0f) {
      engine::background::finish();
      TimerManager::update(1 / 60.0);
      engine::Stage::update(1 / 60.0f);
    }
  }
  /// With CLIENT_PICTURES=folder the screen is saved there, to be looked at.
  static void save(const std::string& name) {
    pass(1);
    engine::Stage::draw();
    if (const char* folder = std::getenv("CLIENT_PICTURES"))
      engine::canvas::save(std::filesystem::path(folder) / (name + ".png"));
  }
};
