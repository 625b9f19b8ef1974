// The map without a screen, with time and the server's end of the connection in the test's hands.
#pragma once
#include "engine/background.h"
#include "engine/canvas.h"
#include "engine/stage.h"
#include "gamecore/common/feature.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/scene/combat/auto_fight.h"
#include "gamecore/scene/elements/monster.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/heartbeat.h"
#include "gamecore/scene/messages/element_queue.h"
#include "gamecore/scene/scene_ports.h"
#include "gamecore/scene/scene_view.h"
#include "gamecore/stores/my_role.h"
#include "tests/manager/connection.h"
#include "tests/support/player.h"

// The constructor connects, sets the globals of a running game and starts the scene feature; the
// destructor undoes it in turn. These globals and singletons outlive a test, so whatever a new
// test changes in them has to be put back there, or the next test begins with it.
class MapScene : public Connection {
 protected:
  static constexpr int home = 100003, drawn = 120001;  // the second lies in a file of its own
  static constexpr ElementId me = 7001;

  // Runs once for a suite, before its first test, so the tests of a suite share one canvas.
  static void SetUpTestSuite() { engine::canvas::open({.size = {1280, 720}, .onScreen = false}); }
  MapScene() {
    connect();
    sent();  // the greeting, which is no message
    // The globals are set before the feature starts, so its init() already finds a game in
    // progress and my id.
    GameGlobal.alreadyEnterGame = true;
    DataGlobal.myId = me;
    for (const FeatureEntry& entry : allFeatures()) {
      // Only the scene is started; the other features stay out of these tests.
      if (entry.name != "scene") continue;
      features_.push_back(entry.make());
      features_.back()->init();
    }
  }
  // The features go first, so none of them is left to react while timers and globals are reset.
  // The base class is destroyed after this body, so the connection still exists here.
  ~MapScene() override {
    features_.clear();
    BattleModule::isAutoFight = false;
    TimerManager::clearTimer("autoFight");
    elementQueue.resetElements();
    SceneModule::stopHeartBeat();
    TimerManager::clearAllTimeOut();
    DataGlobal = {};
    mainRole = {};
    ElementsManager::lockedTarget = {};
    scenePorts = {};
    engine::Stage::clear();
  }

  static void pass(double seconds) {
    // Runs in frames of a sixtieth of a second. The small bound keeps a rounding remainder from
    // adding one more frame. The clock gains 17 ms a frame, so pass(1) makes 60 frames and 1020
    // ms.
    for (double left = seconds; left > 1e-9; left -= 1 / 60.0) {
      now += 17;
      // Background work is finished before the timers and the stage, so its results are there
      // within the same frame.
      engine::background::finish();
      TimerManager::update(1 / 60.0);
      engine::Stage::update(1 / 60.0f);
    }
  }

  /// My player comes onto a map, as after the server's reply.
  static MyPlayer& enter(int mapId, int tx, int ty) {
    // Calls the view directly, without a request or a reply. Tests that are about the messages
    // themselves use say(arrival(...)) instead. Clearing first takes away what the map before has
    // left.
    SceneView& view = SceneView::getInstance();
    view.clear();
    view.preEnterMap2(mapId);
    const p_map_role my = role(me, tx, ty);
    view.enterMap(my.pos, my);
    return ElementsManager::getMyPlayer();
  }

  // Cells are narrowed to one byte: 255 is the highest, and 256 would become 0.
  static p_pos at(int tx, int ty, int dir = 4) {
    return {static_cast<std::uint8_t>(tx), static_cast<std::uint8_t>(ty), static_cast<std::uint8_t>(dir)};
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
            .pos = at(tx, ty)};
  }
  static p_map_monster monster(int id, int tx, int ty, int typeId = 100003001) {
    return {.monsterid = id,
            .monster_type = 1,
            .typeid_ = typeId,
            .hp = 80,
            .max_hp = 100,
            .move_speed = 150,
            .monster_name = "monster",
            .pos = at(tx, ty)};
  }

  /// The server lets my player onto a map; the reply may be given more.
  static m_map_enter_toc arrival(int mapId, int tx, int ty) {
    // Marked as successful and meant for my player. A test that wants another kind of reply
    // changes the copy before it is sent.
    return {.succ = true,
            .return_self = true,
            .pos = {.map_id = mapId, .pos = at(tx, ty)},
            .role_map_info = role(me, tx, ty)};
  }

  /// What the client has asked of this kind since the last look.
  template <class M>
  std::vector<M> asked() {
    // Takes out everything sent so far, messages of other kinds included. To look for two kinds,
    // call sent() once and give its bytes to askedIn() twice.
    return askedIn<M>(sent());
  }
  template <class M>
  static std::vector<M> askedIn(const std::string& bytes) {
    // Cuts the bytes into frames and decodes those whose module and method both match; the rest
    // are skipped. The order of sending is kept.
    FrameReader reader;
    reader.feed(bytes);
    std::vector<M> found;
    for (Frame frame; reader.next(frame);)
      if (frame.module == M::messageKey.module && frame.method == M::messageKey.method)
        found.push_back(decode<M>(frame.body));
    return found;
  }

 private:
  // Keeps the started features alive until the destructor clears them.
  std::vector<std::unique_ptr<Feature>> features_;
};
