// A newcomer plays: walks, meets monsters, picks something up, is put right by the server, loses the
// connection and comes back.
#include <gtest/gtest.h>

#include "gamecore/manager/grid.h"
#include "gamecore/proto/move.h"
#include "gamecore/scene/elements/drops.h"
#include "gamecore/scene/elements/monster.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/scene_control_view.h"
#include "tests/support/player.h"
#include "tests/support/whole_client.h"

namespace {

using namespace ElementsManager;

/// Where the server has the player.
MapCell placeOnServer(WholeClient& client) {
  const practice::Map& map = client.server.map(GameGlobal.map.mapId);
  if (map.players.empty()) return {-1, -1};
  const p_pos& pos = map.players[0]->role().pos.pos;
  return {pos.tx, pos.ty};
}

void enterWorld(WholeClient& client, const char* account) {
  const auto tapWhenSeen = [&](std::string_view text) {
    ASSERT_TRUE(client.until([&] { return static_cast<bool>(player::sees(text)); })) << text;
    client.pass(0.5);
    player::taps(text);
  };
  tapWhenSeen("我知道了");
  tapWhenSeen("登陆名称");
  player::types(account);
  player::taps("进入游戏");
  ASSERT_TRUE(client.until([] { return !player::sees("登陆名称") && player::sees("进入游戏"); }));
  client.pass(2);
  player::taps("进入游戏");
  ASSERT_TRUE(client.until([] { return justGetMyPlayer() && GameGlobal.alreadyEnterGame; }));
  client.pass(2);
}

TEST(Playing, ANewcomersFirstMinutes) {
  WholeClient client;
  enterWorld(client, "newcomer");
  MyPlayer& me = getMyPlayer();
  EXPECT_EQ(me.lastCell, placeOnServer(client));

  // Walks where the player touches, and the server knows.
  const MapCell start = me.lastCell;
  player::tap({900, 300});
  EXPECT_TRUE(client.until([&] { return me.lastCell != start && !me.isWalkOrRun(); }));
  EXPECT_EQ(me.lastCell, placeOnServer(client));

  // By the joystick, back again.
  const MapCell before = me.lastCell;
  player::drags(SceneControlView::place, SceneControlView::place + Vec2{-50, 0}, [&] { client.pass(0.15); });
  client.pass(1);
  EXPECT_LT(me.lastCell.tx, before.tx - 1);
  EXPECT_EQ(me.lastCell, placeOnServer(client));

  // Monsters roam where the server has them.
  practice::Map& map = client.server.map(GameGlobal.map.mapId);
  practice::Monster& roaming = *map.spawn(100003001, {me.lastCell.tx + 3, me.lastCell.ty});
  client.pass(6);
  const Monster* seen = alreadyHave<Monster>(roaming.info.monsterid);
  ASSERT_TRUE(seen);
  EXPECT_LE(getGridDistance(seen->lastCell, {roaming.info.pos.tx, roaming.info.pos.ty}), 1);

  // Picks up what lies there.
  map.drop({.num = 1, .goodstypeid = 24000101}, {me.lastCell.tx + 2, me.lastCell.ty});
  ASSERT_TRUE(client.until([] { return !getAll<Drops>().empty(); }));
  client.pass(1.5);
  player::tap((*getAll<Drops>().begin()).convertToWorldSpace({}));
  EXPECT_TRUE(client.until([] { return getAll<Drops>().empty(); }, 5));
  EXPECT_EQ(map.drops.size(), 0);

  // The server has the last word about where the player is.
  map.players[0]->send(m_move_sync_toc{map.players[0]->id(), {50, 101, 4}});
  client.pass(0.5);
  EXPECT_EQ(me.lastCell, MapCell(50, 101));

  // The line breaks; after the question the player is back where it was, and the map lives again.
  const MapCell last = placeOnServer(client);
  client.server.command("cut");
  ASSERT_TRUE(client.until([] { return static_cast<bool>(player::sees("重连")); }, 10));
  EXPECT_FALSE(GameGlobal.alreadyEnterGame);
  player::taps("重连");
  ASSERT_TRUE(client.until([] { return GameGlobal.alreadyEnterGame; }, 10));
  client.pass(2);
  EXPECT_EQ(me.lastCell, last);
  EXPECT_FALSE(getAll<Monster>().empty());
}

}  // namespace
