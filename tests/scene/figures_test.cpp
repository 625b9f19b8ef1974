/*
 * Checks that figures on the map follow the records they are given: what they wear, whether they
 * ride, live or lie dead, and which ground they stand on. A test changes a copy of a record, hands
 * it to updateData() or to a new figure, and compares the skin, the state and the events sent out.
 * Several checks turn on events being sent once for each change, not once for each update.
 */
#include "gamecore/scene/scene_events.h"
#include "tests/scene/map_scene.h"

namespace {

using namespace ElementsManager;

class Figures : public MapScene {
 protected:
  // Carries every piece that kinds of figure treat differently, so the same record serves for
  // players and heroes.
  static p_map_role riding(ElementId id) {
    auto record = role(id, 52, 101);
    record.skin = {
        .skinid = 1, .weapon = 1011005, .clothes = 1021005, .mounts = 1240003, .fashion_wing = 1230005};
    return record;
  }
};

TEST_F(Figures, AMountComesRunningToWhoeverCallsIt) {
  MyPlayer& player = enter(home, 50, 101);
  std::string said;
  const auto rides = Dispatcher::addEventListener(EventType::NOTIFY_MOUNT_UP_DOWN,
                                                  [&](bool up) { said += up ? "up " : "down "; });
  player.updateData(riding(me));
  // The same record again must not announce the mount a second time; said holds a single "up".
  player.updateData(riding(me));
  EXPECT_TRUE(player.isMountOn());
  // The rider counts as mounted at once, but his skin gets the mount only when it has run up to
  // him, within the second that follows.
  EXPECT_EQ(player.mc->skin()->mounts, 0);
  pass(1);
  EXPECT_EQ(player.mc->skin()->mounts, 1240003);
  player.updateData(role(me, 50, 101));
  EXPECT_EQ(player.mc->skin()->mounts, 0);
  EXPECT_EQ(said, "up down ");
  // A player who enters the map already mounted wears the mount without that wait.
  EXPECT_EQ(add(make<Player>(riding(8)))->mc->skin()->mounts, 1240003) << "others come riding";
}

TEST_F(Figures, LookAsTheirKindDoes) {
  enter(home, 50, 101);
  auto hero = riding(9);
  hero.actor_type = TYPE_HERO;
  const p_skin worn = *add(make<Player>(hero))->mc->skin();
  // A hero keeps clothes and weapon from the record but shows neither mount nor wings.
  EXPECT_EQ(std::tuple(worn.clothes, worn.weapon, worn.mounts, worn.fashion_wing),
            std::tuple(1021005, 1011005, 0, 0));

  EXPECT_EQ(add(make<Monster>(monster(1, 52, 101, 8800001)))->mc->skin()->skinid, 105312071);
  Monster& decoy = *add(make<Monster>(monster(2, 52, 101, 200001020)));
  EXPECT_EQ(decoy.mc->skin()->clothes, 1022005) << "drawn as a player";
  EXPECT_TRUE(decoy.isFakeMagicPlayer());
  auto cart = monster(3, 52, 101);
  cart.monster_type = Monster::familyCart;
  EXPECT_EQ(add(make<Monster>(cart))->getParent(), SceneView::getInstance().lowLayer.get());
}

TEST_F(Figures, DieAndRiseWithTheirRecord) {
  MyPlayer& player = enter(home, 50, 101);
  std::vector<int> states;
  const auto heard = Dispatcher::addEventListener(EventType::ROLE_MAP_STATE_CHANGED,
                                                  [&](int state) { states.push_back(state); });
  auto dead = role(me, 50, 101);
  dead.state = 1;
  player.updateData(dead);
  EXPECT_TRUE(player.isDead);
  // Orders given to the dead are ignored, so neither a run nor a strike is under way afterwards.
  player.runToPoint(55, 101);
  player.attack(2);
  EXPECT_FALSE(player.isWalkOrRun() || player.isFight());
  player.updateData(role(me, 50, 101));
  EXPECT_FALSE(player.isDead);
  EXPECT_EQ(player.mc->currentAction(), "stand");
  EXPECT_EQ(states, (std::vector{1, 0}));
}

TEST_F(Figures, KnowTheGroundTheyStandOn) {
  MyPlayer& player = enter(home, 50, 101);
  EXPECT_TRUE(player.safearea());
  std::string said;
  const auto safe = Dispatcher::addEventListener(EventType::NOTIFY_SAFE_AREA,
                                                 [&](bool in) { said += in ? "in " : "out "; });
  player.changePosition(51, 101);
  player.changePosition(80, 76);
  player.changePosition(81, 76);
  // Four moves, two events: 50 to 51 stays within safe ground and 80 to 81 stays outside it.
  player.changePosition(50, 101);
  EXPECT_EQ(said, "out in ");
  // Direction 1 adds a column and takes off a row at each step, so three steps from (50, 101) end
  // at (53, 98).
  EXPECT_EQ((player.stand(1), player.dirPositionByLen(3)), MapCell(53, 98));
}

}  // namespace
