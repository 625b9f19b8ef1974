/*
 * Checks how figures walk: the way that is found, what the server is told of it, where it ends,
 * and when the callback runs. A test starts a walk with runToPoint, walkOrRun or startRoute, lets
 * time pass, and compares the cell reached and the messages sent. Messages are taken out when
 * read, so some tests read them once beforehand to drop older ones. Occupied cells are shared by
 * all figures on the map and influence the ways of the others.
 */
#include "gamecore/manager/unanswered.h"
#include "gamecore/proto/map.h"
#include "gamecore/proto/move.h"
#include "gamecore/scene/combat/auto_fight.h"
#include "gamecore/scene/map/cells.h"
#include "gamecore/scene/scene_events.h"
#include "tests/scene/map_scene.h"

namespace {

using namespace ElementsManager;

class Walking : public MapScene {
 protected:
  template <class... Args>
  int& count(Event<Args...>& event) {
    // The counter sits behind a pointer because the vector may move its entries as it grows, while
    // the listener and the caller keep a reference to the number.
    int& heard = *counts_.emplace_back(std::make_unique<int>(0));
    listening_.push_back(Dispatcher::addEventListener(event, [&heard] { ++heard; }));
    return heard;
  }

 private:
  std::vector<std::unique_ptr<int>> counts_;
  std::vector<Subscription> listening_;
};

TEST_F(Walking, TheServerHearsOfTheWayAndOfEveryStep) {
  MyPlayer& player = enter(home, 50, 101);
  asked<m_move_walk_tos>();
  int& cells = count(EventType::MYPLAYER_POINT_UPDATE);
  int& standing = count(EventType::RESUME_NORMAL);
  int arrived = 0;
  // The way comes back with the goal first, and the server gets it in walking order as pairs of
  // column and row: 51,101, then 52,101, then 53,101.
  const auto way = player.runToPoint(53, 101, {.considerEnd = true, .callBack = [&] { ++arrived; }});
  EXPECT_EQ(way, (std::vector<MapCell>{{53, 101}, {52, 101}, {51, 101}})) << "from the goal back";
  const auto paths = asked<m_move_walk_path_tos>();
  ASSERT_EQ(paths.size(), 1u);
  EXPECT_EQ(paths[0].walk_path, (std::vector<std::uint8_t>{51, 101, 52, 101, 53, 101})) << "as it is walked";
  EXPECT_EQ(MapCell(paths[0].tx, paths[0].ty), MapCell(53, 101));

  pass(0.4);
  EXPECT_TRUE(player.isWalkOrRun());
  EXPECT_EQ(arrived, 0);
  pass(0.6);
  EXPECT_FALSE(player.isWalkOrRun());
  EXPECT_EQ(arrived, 1);
  EXPECT_EQ(player.gridPosition(), MapCell(53, 101));
  EXPECT_EQ(cells, 3);
  EXPECT_EQ(standing, 1);
  std::vector<MapCell> steps;
  // Three cells are entered but two steps are reported, because the first one is not sent
  // separately.
  for (const auto& step : asked<m_move_walk_tos>()) steps.push_back({step.pos.tx, step.pos.ty});
  EXPECT_EQ(steps, (std::vector<MapCell>{{52, 101}, {53, 101}})) << "the first one was in the look before";
}

TEST_F(Walking, WhileTheMapChangesNoStepIsTakenForOneOnTheNext) {
  MyPlayer& player = enter(home, 50, 101);
  player.runToPoint(60, 101);
  // The change is granted but the new map has not been entered. From here on neither steps nor
  // ways may go out, including those of a walk begun meanwhile.
  say(m_map_change_map_toc{.succ = true, .mapid = home});
  // Drops what was sent before this moment, so that the checks below see later messages alone.
  asked<m_move_walk_tos>(), asked<m_move_walk_path_tos>();
  pass(1);
  player.runToPoint(50, 101);
  pass(1);
  EXPECT_TRUE(asked<m_move_walk_tos>().empty());
  EXPECT_TRUE(asked<m_move_walk_path_tos>().empty());
}

TEST_F(Walking, HowFarAWalkGoes) {
  MyPlayer& player = enter(home, 50, 101);
  // The distance is how far from the goal a walk may end: from 50 towards 54 with 2 it ends at 52.
  // A start already within it counts as an arrival without a step. A goal outside the map moves
  // nobody and never calls back.
  const struct {
    const char* what;
    MapCell goal;
    WalkOptions options;
    MapCell end;
    bool arrives;
  } cases[] = {
      {"to a cell", {53, 101}, {.considerEnd = true}, {53, 101}, true},
      {"two cells short", {54, 101}, {.distance = 2}, {52, 101}, true},
      {"near enough already", {51, 101}, {.distance = 2}, {50, 101}, true},
      {"onto a cell that somebody holds", {56, 101}, {.considerEnd = true}, {56, 101}, true},
      {"up to whoever stands there", {56, 101}, {.distance = 1}, {55, 101}, true},
      {"off the map", {500, 101}, {}, {50, 101}, false},
  };
  add(make<Player>(role(9, 56, 101)));
  for (const auto& one : cases) {
    SCOPED_TRACE(one.what);
    player.changePosition(50, 101);
    bool arrived = false;
    WalkOptions options = one.options;
    options.callBack = [&] { arrived = true; };
    player.runToPoint(one.goal.tx, one.goal.ty, options);
    pass(3);
    EXPECT_EQ(player.lastCell, one.end);
    EXPECT_EQ(arrived, one.arrives);
  }
}

TEST_F(Walking, NoCrowdKeepsMyPlayerAwayOrLockedIn) {
  MyPlayer& player = enter(home, 50, 101);
  ElementId id = 10;
  // Rings of eight players close both the start and the goal. To get from 50 to 57 my player has
  // to pass through both.
  for (const MapCell middle : {MapCell{50, 101}, MapCell{57, 101}})
    for (int dir = 0; dir < 8; ++dir) {
      const MapCell beside = directionOffset(dir);
      add(make<Player>(role(id++, middle.tx + beside.tx, middle.ty + beside.ty)));
    }
  player.runToPoint(57, 101, {.considerEnd = true});
  pass(4);
  EXPECT_EQ(player.lastCell, MapCell(57, 101));
}

TEST_F(Walking, ATapOnTheWaterEndsOnThisSide) {
  MyPlayer& player = enter(100001, 39, 90);
  // The cell 40,94 cannot be stood on, so the walk ends beside it, in column 39 of the same row.
  player.walkOrRun(gridToPixel(40, 94));
  pass(4);
  EXPECT_EQ(player.lastCell, MapCell(39, 94));
}

TEST_F(Walking, StopsWithTheStepUnderWay) {
  MyPlayer& player = enter(home, 50, 101);
  bool arrived = false;
  player.runToPoint(60, 101, {.callBack = [&] { arrived = true; }});
  // After 0.1 seconds the step to 51,101 has begun. Clearing the route lets it finish and tells
  // the server a new way that ends there. The callback is dropped, since the goal was not reached.
  pass(0.1);
  asked<m_move_walk_path_tos>();
  player.clearRoute();
  const auto told = asked<m_move_walk_path_tos>();
  ASSERT_EQ(told.size(), 1u) << "others must not see it walk on";
  EXPECT_EQ(told[0].walk_path, (std::vector<std::uint8_t>{51, 101}));
  pass(1);
  EXPECT_EQ(player.gridPosition(), MapCell(51, 101));
  EXPECT_FALSE(arrived);
}

TEST_F(Walking, FollowsWhoeverItGoesTo) {
  MyPlayer& player = enter(home, 50, 101);
  Monster& prey = *add(make<Monster>(monster(5, 56, 101)));
  bool reached = false;
  // The kind and the id tie the walk to the monster, so its goal moves along. The callback
  // measures from where the monster is at that moment, and two cells are allowed because it may
  // have moved on meanwhile.
  const WalkOptions hunt{.distance = 1, .eleType = TYPE_MONSTER, .id = 5, .callBack = [&] {
                           reached = getGridDistance(player.lastCell, alreadyHave<Monster>(5)->lastCell) <= 2;
                         }};
  player.runToPoint(56, 101, hunt);
  prey.startRoute({{56, 102}, {56, 103}, {56, 104}, {56, 105}});
  pass(4);
  EXPECT_TRUE(reached);

  player.changePosition(50, 101);
  reached = false;
  player.runToPoint(56, 105, hunt);
  pass(0.3);
  // With the monster gone, the walk stops and its callback must not run, since that would look up
  // an element that no longer exists.
  remove<Monster>(5);
  pass(3);
  EXPECT_FALSE(reached) << "it has left the map";
  EXPECT_FALSE(player.isWalkOrRun());
}

TEST_F(Walking, LeadsOutOfTheMapOnlyWhenSteppedOnto) {
  // A way to another map lies at 28, 60 and may be taken from the cells around it.
  MyPlayer& player = enter(home, 28, 61);
  bool arrived = false;
  player.runToPoint(28, 60, {.considerEnd = true});
  pass(1);
  EXPECT_TRUE(asked<m_map_change_map_tos>().empty()) << "my player has just come from there";

  // Five cells away, so that my player is clear of the exit before he comes back to it.
  player.runToPoint(33, 60, {.considerEnd = true});
  pass(2);
  // A walk with a callback of its own ends on the cell and reports there, without a change of map.
  player.runToPoint(28, 60, {.considerEnd = true, .callBack = [&] { arrived = true; }});
  pass(3);
  EXPECT_TRUE(arrived && asked<m_map_change_map_tos>().empty()) << "something lay on it";

  // True when exactly one change to map 100001 was asked for and my player stood at 29,60, one
  // cell short of the exit. He starts from 33,60 each time, so the cases do not depend on each
  // other.
  const auto leaves = [&](auto walk) {
    player.changePosition(33, 60);
    walk();
    pass(3);
    const auto changes = asked<m_map_change_map_tos>();
    ProtoManager::unanswered::allAnswered();  // or the next one would wait
    return changes.size() == 1 && changes[0].mapid == 100001 && player.lastCell == MapCell(29, 60);
  };
  const auto sent = [&] { player.runToPoint(28, 60); };
  EXPECT_TRUE(leaves(sent));
  // Both walks aim at 23,60, beyond the exit. The one led by a finger takes the exit, and the one
  // sent to a fixed goal passes it.
  EXPECT_TRUE(leaves([&] { player.walkOrRun(gridToPixel(23, 60)); })) << "a finger leads through it";
  EXPECT_FALSE(leaves([&] { player.runToPoint(23, 60); })) << "on the way to somewhere else";
  scenePorts.mayLeaveMap = [] { return false; };
  EXPECT_FALSE(leaves(sent));
}

TEST_F(Walking, TheOthersStandInTheWayUntilTheyGo) {
  enter(home, 50, 101);
  MCAstar& ways = MCAstar::getInstance();
  Player& one = *add(make<Player>(role(8, 55, 101)));
  // Two players share the cell, so it must stay closed when the first one leaves and open when the
  // second is removed.
  add(make<Player>(role(9, 55, 101)));
  EXPECT_FALSE(ways.isWalkable(55, 101));
  one.startRoute({{56, 101}});
  pass(1);
  EXPECT_FALSE(ways.isWalkable(55, 101)) << "another one stands there, too";
  EXPECT_FALSE(ways.isWalkable(56, 101));
  EXPECT_EQ(getRoleByPos({56, 101}), 8);
  remove<Player>(9);
  EXPECT_TRUE(ways.isWalkable(55, 101));
  // A dead player no longer closes his cell, although he is still on the map.
  one.updateRoleState(1);
  EXPECT_TRUE(ways.isWalkable(56, 101)) << "the dead lie on the ground";

  auto hero = role(10, 57, 101);
  hero.actor_type = TYPE_HERO;
  hero.master_actor_id = me;
  add(make<Player>(hero));
  EXPECT_TRUE(ways.isWalkable(57, 101)) << "my heroes step aside";

  enter(home, 50, 101);
  // The register of who stands where must be emptied along with the map.
  EXPECT_EQ(getRoleByPos({56, 101}), std::nullopt);
}

TEST_F(Walking, StepsTakeTheirTimeByDirection) {
  enter(home, 50, 101);
  // The times are length divided by speed, with a cell of 60 by 40. Straight up takes 40 / 63.24,
  // about 0.63 seconds, sideways about 0.47, and the diagonal of 72.11 about 0.51.
  const struct {
    MapCell to;
    double seconds;
  } cases[] = {{{50, 100}, 40 / 63.24}, {{51, 101}, 60 / 126.5}, {{51, 102}, 72.11 / 141.42}};
  for (const auto& one : cases) {
    auto record = role(8, 50, 101);
    record.move_speed = 0;  // counts as 100
    Player& walker = *add(make<Player>(record));
    walker.startRoute({one.to});
    // Looks 0.03 seconds before the step should end and then 0.03 seconds after it, so a wrong
    // speed fails on one side or the other.
    pass(one.seconds - 0.03);
    EXPECT_TRUE(walker.isWalkOrRun());
    pass(0.06);
    EXPECT_FALSE(walker.isWalkOrRun()) << one.to.tx << "," << one.to.ty;
    remove<Player>(8);
  }
}

}  // namespace
