// The whole client with what the practice server offers to all features.
#include "gamecore/manager/game_global.h"

#include "gamecore/stores/role_model.h"
#include "practice/rules.h"
#include "tests/support/game_test.h"

namespace {

// Takes a veteran and his companion through an instance that ends by itself, then skips a day,
// comparing the client's map and clock with what the server was told to do.
struct Practising : GameTest {};

TEST_F(Practising, TheVeteranTakesACompanionThroughAnInstance) {
  enter({.veteran = true});
  EXPECT_EQ(myRole.level, 120);
  constexpr int town = 120001, cave = 900001;
  practice::sendTo(onServer(), practice::openInstance(onServer(), cave, 10));
  ASSERT_TRUE(server().command("companion"));
  ASSERT_TRUE(until([&] { return onServer().map && GameGlobal.map.mapId == cave; }));
  // Nothing sends him out here; the instance opened with 10 seconds has to run out.
  EXPECT_TRUE(until([&] { return onServer().map && GameGlobal.map.mapId == town; }));

  const auto before = GameGlobal.serverTime;
  ASSERT_TRUE(server().command("skip 86400"));
  pass(0.1);
  EXPECT_NEAR(GameGlobal.serverTime - before, 86400, 3);
}

}  // namespace
