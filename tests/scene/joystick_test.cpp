/*
 * Plays the on-screen joystick with made-up touches and watches where my player goes. Touches are
 * given relative to the control's place; a drag moves the knob and leads the player, and lifting
 * the finger puts the knob back and ends the walk. Results are read from the knob, the player's
 * cell and the walk messages sent. Further tests set the drag against water, stuns, shifts by the
 * server, a second finger, a journey under way and automatic play.
 */
#include "gamecore/manager/layer_manager.h"
#include "gamecore/proto/map.h"
#include "gamecore/proto/move.h"
#include "gamecore/scene/combat/journey.h"
#include "gamecore/scene/scene_control_view.h"
#include "gamecore/scene/scene_events.h"
#include "gamecore/ui/place.h"
#include "tests/scene/map_scene.h"

namespace {

using engine::Stage;

class Joystick : public MapScene {
 protected:
  Joystick() : player(enter(home, 50, 101)) {
    stick = ui::addChild(LayerManager::uiLayer, make<SceneControlView>(), ::at(SceneControlView::place));
    sent();
  }
  static Vec2 on(float x, float y) { return SceneControlView::place + Vec2{x, y}; }
  Vec2 knob() const { return stick->childAt(1).getPosition(); }
  /// The finger trembles, as fingers do.
  void hold(Vec2 where, double seconds) {
    // Shifts the finger by the time left, 2 points, then 1.9 and so on, so that successive moves
    // differ, and lets a tenth of a second run after each.
    for (double left = seconds; left > 0; left -= 0.1) {
      Stage::touchMoved(where + Vec2{static_cast<float>(left), 0});
      pass(0.1);
    }
  }

  // Bound once in the constructor. A test that enters another map goes on using it, so it relies
  // on my player staying the same object.
  MyPlayer& player;
  Ref<SceneControlView> stick;
};

TEST_F(Joystick, LeadsMyPlayerWhereItIsDragged) {
  Stage::touchBegan(on(0, 0));
  EXPECT_FALSE(player.isWalkOrRun()) << "a tap lights it up and no more";
  // The finger is 100 points out and the knob stops at 56: 60 and 80 shrink to 33.6 and 44.8. At
  // 30 points, below, it follows the finger exactly.
  Stage::touchMoved(on(60, 80));
  EXPECT_NEAR(knob().x, 33.6, 0.01);
  EXPECT_NEAR(knob().y, 44.8, 0.01);
  Stage::touchMoved(on(30, 0));
  EXPECT_EQ(knob(), Vec2(30, 0));
  EXPECT_EQ(pixelToGrid(*stick->getCurrentTouchPosition()),
            MapCell(player.lastCell.tx + 2, player.lastCell.ty));

  const MapCell from = player.lastCell;
  hold(on(50, 0), 2);
  EXPECT_GE(player.lastCell.tx, from.tx + 4) << "without a stop";
  EXPECT_LE(std::abs(player.lastCell.ty - from.ty), 1);
  // Rows are counted downwards while the stick's y points up, so -50 must raise ty.
  hold(on(0, -50), 1.5);
  EXPECT_GE(player.lastCell.ty, from.ty + 2);
  Stage::touchEnded(on(0, -50));
  EXPECT_EQ(knob(), Vec2());
  pass(1.5);
  EXPECT_FALSE(player.isWalkOrRun());
  const auto steps = asked<m_move_walk_tos>();
  ASSERT_FALSE(steps.empty());
  // The last step reported must be the cell he stands on, or the server would have him elsewhere.
  EXPECT_EQ(MapCell(steps.back().pos.tx, steps.back().pos.ty), player.lastCell);
}

TEST_F(Joystick, LeadsAlongTheEdgeOfTheWaterAndNeverAround) {
  const struct {
    Vec2 knob;
    int step;  // down the shore, which lies in the east
  } cases[] = {{{50, 0}, 0}, {{40, -40}, 1}};
  // Straight at the water he stays on (39, 94). Diagonally, the part along the shore still counts:
  // ty grows and tx stays 39.
  for (const auto& one : cases) {
    enter(100001, 39, 94);
    Stage::touchBegan(on(0, 0));
    hold(on(one.knob.x, one.knob.y), 1);
    EXPECT_EQ(player.lastCell.tx, 39);
    EXPECT_EQ(player.lastCell.ty > 94, one.step > 0);
    Stage::touchEnded(on(0, 0));
  }
}

TEST_F(Joystick, AFingerThatRestsLeadsOn) {
  Stage::touchBegan(on(0, 0));
  // The one move of this finger. Whatever walking follows has to come from the control itself,
  // without new touches.
  Stage::touchMoved(on(50, 0));
  const p_actor_buf stun{.buff_id = 5, .buff_type = 102};
  player.buffs.addNewBuff(stun);
  pass(1);
  // Noted after a second, so that a step begun before the stun can end first.
  const MapCell stunned = player.lastCell;
  pass(1);
  EXPECT_EQ(player.lastCell, stunned);
  player.buffs.removeOldBuff(stun);
  pass(1);
  EXPECT_GT(player.lastCell.tx, stunned.tx);
  // The server puts him back to 45; the held finger must lead on from there.
  say(m_map_change_pos_toc{.tx = 45, .ty = 101});
  pass(1);
  EXPECT_GT(player.lastCell.tx, 45);
  Stage::touchBegan(on(0, 30), 2);  // another finger touches the joystick in passing
  Stage::touchEnded(on(0, 30), 2);
  const int touched = player.lastCell.tx;
  pass(1);
  EXPECT_GT(player.lastCell.tx, touched);
  Stage::touchEnded(on(50, 0));
}

TEST_F(Joystick, EndsAJourneyToAnotherMap) {
  SkillModule::mapMove({.mapId = 100002, .to = {40, 40}});
  ASSERT_TRUE(player.isWalkOrRun());
  player::tap(on(0, 0));
  pass(1);
  // Plays the arrival that would carry the journey on. The touch has ended it, so nothing is left
  // for tryMapMove() to walk.
  SkillModule::mapEntered(true);
  SkillModule::tryMapMove();
  EXPECT_FALSE(player.isWalkOrRun());
}

TEST_F(Joystick, IsOutOfTheWayWhileTheClientPlays) {
  player.setPlayerMode(PlayerMode::ON_HOOK_MODE);
  Stage::touchBegan(on(0, 0));
  Stage::touchMoved(on(50, 0));
  EXPECT_EQ(knob(), Vec2());
  player.setPlayerMode(PlayerMode::NORMAL_MODE);
  Dispatcher::dispatchEvent(EventType::SHOW_HIDE_MAINUI_CONTROLVIEW_VISIBLE, false);
  // Hiding shows in the position: x falls below zero, and showing brings it back to 150.
  EXPECT_LT(stick->getPositionX(), 0);
  Dispatcher::dispatchEvent(EventType::SHOW_HIDE_MAINUI_CONTROLVIEW_VISIBLE, true);
  EXPECT_EQ(stick->getPositionX(), 150);
}

TEST_F(Joystick, ATouchBesideItDoesNotWalk) {
  pass(1);
  player::tap(on(100, 100));
  EXPECT_TRUE(player.isWalkOrRun());
  // Ends the walk of the first tap, which the last check would otherwise see.
  player.resumeNormal();
  pass(1);
  // Nearly 119 points from the stick's place, far beyond the knob's reach of 56, and still not a
  // touch on the map.
  Stage::touchBegan(on(84, 84));
  EXPECT_FALSE(player.isWalkOrRun());
}

}  // namespace
