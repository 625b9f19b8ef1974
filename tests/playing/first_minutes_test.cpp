// A newcomer plays: walks, meets monsters, picks something up, is put right by the server, loses the
// connection and comes back.
#include "gamecore/manager/grid.h"
#include "gamecore/proto/move.h"
#include "gamecore/scene/elements/drops.h"
#include "gamecore/scene/elements/monster.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/scene_control_view.h"

#include "practice/server.h"
#include "tests/support/game_test.h"
#include "tests/support/player.h"

namespace {

using namespace ElementsManager;

struct Playing : InWorld {
  MapCell placeOnServer() {
    const p_pos& pos = onServer().role().pos.pos;
    return {pos.tx, pos.ty};
  }
};

TEST_F(Playing, ANewcomersFirstMinutes) {
  MyPlayer& me = getMyPlayer();
  EXPECT_EQ(me.lastCell, placeOnServer());

  // Walks where the player touches, and the server knows.
  const MapCell start = me.lastCell;
  player::tap({900, 300});
  EXPECT_TRUE(until([&] { return me.lastCell != start && !me.isWalkOrRun(); }));
  EXPECT_EQ(me.lastCell, placeOnServer());

  // By the joystick, back again.
  const MapCell before = me.lastCell;
  player::drags(SceneControlView::place, SceneControlView::place + Vec2{-50, 0}, [&] { pass(0.15); });
  pass(1);
  EXPECT_LT(me.lastCell.tx, before.tx - 1);
  EXPECT_EQ(me.lastCell, placeOnServer());

  // Monsters roam where the server has them.
  practice::Map& map = server().map(GameGlobal.map.mapId);
  practice::Monster& roaming = *map.spawn(100003001, {me.lastCell.tx + 3, me.lastCell.ty});
  pass(6);
  const Monster* seen = alreadyHave<Monster>(roaming.info.monsterid);
  ASSERT_TRUE(seen);
  EXPECT_LE(getGridDistance(seen->lastCell, {roaming.info.pos.tx, roaming.info.pos.ty}), 1);

  // Picks up what lies there.
  map.drop({.num = 1, .goodstypeid = 24000101}, {me.lastCell.tx + 2, me.lastCell.ty});
  ASSERT_TRUE(until([] { return !getAll<Drops>().empty(); }));
  pass(1.5);
  player::tap((*getAll<Drops>().begin()).convertToWorldSpace({}));
  EXPECT_TRUE(until([] { return getAll<Drops>().empty(); }, 5));
  EXPECT_EQ(map.drops.size(), 0);

  // The server has the last word about where the player is.
  say(m_move_sync_toc{onServer().id(), {50, 101, 4}});
  pass(0.5);
  EXPECT_EQ(me.lastCell, MapCell(50, 101));

  // The line breaks; after the question the player is back where it was, and the map lives again.
  const MapCell last = placeOnServer();
  server().command("cut");
  ASSERT_TRUE(comesToSee("重连", 10));
  EXPECT_FALSE(GameGlobal.alreadyEnterGame);
  press("重连");
  ASSERT_TRUE(until([] { return GameGlobal.alreadyEnterGame; }, 10));
  pass(2);
  EXPECT_EQ(me.lastCell, last);
  EXPECT_FALSE(getAll<Monster>().empty());
}

}  // namespace
