// The map without a screen, with time and the server's end of the connection in the test's hands.
#pragma once
#include <gtest/gtest.h>

#include "engine/background.h"
#include "engine/canvas.h"
#include "engine/stage.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/elements_manager.h"
#include "gamecore/scene/scene_view.h"
#include "gamecore/util/clock.h"

class MapScene : public testing::Test {
 protected:
  static constexpr int home = 100003;
  static constexpr ElementId me = 7001;

  static void SetUpTestSuite() { engine::canvas::open({.size = {1280, 720}, .onScreen = false}); }
  void SetUp() override {
    setTimerSource([] { return now; });
    DataGlobal.myId = me;
  }
  void TearDown() override {
    ElementsManager::lockedTarget = {};
    engine::Stage::clear();
    setTimerSource(nullptr);
  }

  /// Frames of a sixtieth of a second.
  static void pass(double seconds) {
    for (double left = seconds; left > 1e-9; left -= 1 / 60.0) {
      now += 17;
      engine::background::finish();
      TimerManager::update(1 / 60.0);
      engine::Stage::update(1 / 60.0f);
    }
  }

  static p_map_role role(ElementId id, int tx, int ty) {
    return {.role_id = static_cast<double>(id),
            .actor_type = 1,
            .sex = 1,
            .level = 50,
            .category = 1,
            .hp = 900,
            .max_hp = 1000,
            .move_speed = 200,
            .role_name = "role" + std::to_string(id),
            .skin = {.skinid = 1},
            .pos = {static_cast<std::uint8_t>(tx), static_cast<std::uint8_t>(ty), 4}};
  }
  static p_map_monster monster(int id, int typeId, int tx, int ty) {
    return {.monsterid = id,
            .monster_type = 1,
            .typeid_ = typeId,
            .hp = 80,
            .max_hp = 100,
            .move_speed = 150,
            .monster_name = "monster",
            .pos = {static_cast<std::uint8_t>(tx), static_cast<std::uint8_t>(ty), 4}};
  }

  /// My player comes onto a map, as after the server's reply.
  static MyPlayer& enter(int mapId, int tx, int ty) {
    SceneView& view = SceneView::getInstance();
    view.clear();
    view.preEnterMap2(mapId);
    const p_map_role my = role(me, tx, ty);
    view.enterMap(my.pos, my);
    return ElementsManager::getMyPlayer();
  }

  static inline std::int64_t now = 1'000'000;
};
