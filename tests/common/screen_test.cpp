/*
 * Checks helpers around the screen: lights on buttons, the shaken map, covers against touches,
 * geometry, choices remembered for a role, windows listing ways to obtain an item, and the wheel.
 * Nodes are hung under the fixture's root and then read by their pictures, texts or positions. The
 * remembered choices depend on the global role id and server time, which the test changes to play
 * another role or the next day.
 */
#include "gamecore/common/screen.h"

#include "gamecore/common/ba_gua_node.h"
#include "gamecore/common/button_effects.h"
#include "gamecore/common/device_memory.h"
#include "gamecore/common/link_view.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/ui/sprite.h"
#include "tests/common/common_scene.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

using Screen = CommonScene;

TEST_F(Screen, AButtonHasOneLightOfEachKind) {
  using namespace GameUtil;
  const auto button = ui::addChild(root, ui::newBlueButton());
  const auto lights = [&] { return seen(*button); };
  // Three calls leave one entry: neither the repeat nor the long light adds a second picture.
  addRedEffToBtn(*button), addRedEffToBtn(*button), addLongEffToBtn(*button);
  EXPECT_THAT(lights(), ElementsAre("anniu"));
  removeLongEffFromBtn(*button);
  // Four calls give three pictures, because the light and the 领取 effect share btn.
  addBigRedEffToBtn(*button), addLightEffToBtn(*button), addJiaHaoEffToBtn(*button),
      addLingQuEffToBtn(*button);
  EXPECT_THAT(lights(), ElementsAre("anniu_big", "btn", "jiahao"));
  removeRedEffFromBtn(*button), removeLightEffFromBtn(*button), removeLingQuEffToBtn(*button);
  // Removing a light that is already gone must do no harm.
  removeRedEffFromBtn(*button);
  EXPECT_THAT(lights(), IsEmpty());
  // An effect added with true as its last argument outlasts the ordinary removal.
  addLingQuEffToBtn(*button, {}, true), removeLingQuEffToBtn(*button);
  EXPECT_THAT(lights(), ElementsAre("btn"));
}

TEST_F(Screen, AShakenMapComesToRestInItsPlace) {
  const auto& map = *LayerManager::sceneLayer;
  GameUtil::shakeScreen(0.1f);
  pass(0.2f);
  EXPECT_FALSE(map.getPosition() == Vec2());
  pass(0.5f);
  // Compared exactly, since a leftover offset would add up over repeated shakes.
  EXPECT_EQ(map.getPosition(), Vec2());
  GameUtil::shakeScreen(0);
  pass(0.2f);
  GameUtil::stopShakeScreen();
  EXPECT_EQ(map.getPosition(), Vec2());
}

TEST_F(Screen, ACoveredPlaceIsNotTouched) {
  int clicks = 0;
  const auto button = ui::addChild(root, ui::newBlueButton(), at(200, 200));
  button->onClick([&] { ++clicks; });
  const auto cover =
      GameUtil::addNotTouchRect(root, {.size = {100, 100}, .position = {200, 200}, .anchor = {0.5f, 0.5f}});
  tap(button);
  EXPECT_EQ(clicks, 0);
  // With the cover moved away the same touch gets through, so the cover was what stopped it.
  cover->setPosition(800, 200);
  tap(button);
  EXPECT_EQ(clicks, 1);
}

TEST_F(Screen, PlacesAndDirections) {
  const auto node = ui::addChild(root, ui::newNode({40, 20}), at(100, 50).anchor(0, 0));
  const auto other = ui::addChild(root, ui::newNode(), at(10, 10));
  // The anchor is the lower left corner, yet the location is the centre: 100 + 40 / 2 and 50 + 20
  // / 2.
  EXPECT_EQ(GameUtil::getWindowLocation(*node), Vec2(120, 60));
  EXPECT_EQ(GameUtil::getLocation(*other, *node, Size{10, 10}), Vec2(95, 45));
  // Zero degrees points up and the angle grows clockwise.
  for (const auto& [to, angle] :
       {std::pair{Vec2(0, 10), 0.0f}, {{10, 0}, 90}, {{0, -10}, 180}, {{-10, 0}, 270}})
    EXPECT_NEAR(GameUtil::calculateRotateAngle({}, to), angle, 0.01f);
  // The curve is wider than high: for 50 it lies 50 below the centre at 90 degrees, but 90 to the
  // left at 180.
  const Vec2 quarter = GameUtil::getCirclePos(50, 90);
  EXPECT_NEAR(quarter.x, 0, 0.01f);
  EXPECT_NEAR(quarter.y, -50, 0.01f);
  EXPECT_NEAR(GameUtil::getCirclePos(50, 180).x, -90, 0.01f);
}

TEST_F(Screen, WhatARoleChoseIsItsOwnAndEndsWithTheDay) {
  using namespace GameUtil;
  mainRole.role_id = 0;
  setQiPaoByKeys(1);
  EXPECT_FALSE(getQiPaoByKeys(1)) << "nobody has logged in";
  for (const int role : {71, 72}) {
    mainRole.role_id = role;
    // Role 71 has set this key by the time 72 asks, so a shared record would show here.
    EXPECT_FALSE(getQiPaoByKeys(1));
    setAutoRunMainMission(role == 72);
    EXPECT_EQ(getAutoRunMainMission(), role == 72);
    setQiPaoByKeys(1);
  }
  EXPECT_TRUE(getQiPaoByKeys(1));
  // One day in seconds. The bubble is forgotten, while the choice to run missions stays.
  GameGlobal.serverTime += 86400;
  EXPECT_FALSE(getQiPaoByKeys(1));
  EXPECT_TRUE(getAutoRunMainMission());
}

// --- Ways to obtain ---

/// An item group that the game data has ways for.
int someGroup() {
  // Group 0 and groups with a single way are passed over. Throwing stops the test with a clear
  // cause if the data holds no fitting group.
  for (const auto& [group, ways] : gameconfig::waysToGroup)
    if (group != 0 && ways.size() > 1) return group;
  throw std::logic_error("no group");
}

TEST_F(Screen, WaysToAnItemAreFollowedOnce) {
  const int group = someGroup();
  const std::string cmd(gameconfig::waysToGroup[group].front()->cmd);
  std::vector<std::string> told;
  const auto view = ui::addChild(root, ui::newGetWayView());
  view->setCloseHandle([&] { told.push_back("followed"); });
  view->createView({group, group});
  EXPECT_EQ(std::ranges::count_if(seen(*view), [](auto& text) { return text.starts_with("获得"); }), 3);
  view->onLink(cmd);
  // From here on the link goes to the callback, and the close handle doesn't run a second time.
  view->setCallBack([&](const std::string& link) { told.push_back(link); });
  view->onLink(cmd);
  EXPECT_THAT(told, ElementsAre("followed", cmd));

  const auto popup = ui::showNewGetWayView2(ui::noWindow(), {.itemType = group});
  save("ways");
  ASSERT_TRUE(popup);
  // A touch in the corner, outside the popup, closes it.
  tap(Vec2{5, 5});
  pass(0.1f);
  EXPECT_FALSE(popup);
  EXPECT_FALSE(ui::showNewGetWayView2(ui::noWindow(), {.itemId = 1}));
}

TEST_F(Screen, EveryItemSaysWhereItComesFromAndNothingTwice) {
  constexpr int card = 30100001, boundCoins = 21000199;
  // The card has no listed ways, so the window has to fall back on the output text of the item
  // itself.
  ASSERT_TRUE(gameconfig::waysToItem[card].empty());
  const auto unlisted = ui::showNewGetWayView2(ui::noWindow(), {.itemId = card});
  ASSERT_TRUE(unlisted);
  save("origin");
  EXPECT_THAT(seen(*unlisted), testing::Contains(std::string(gameconfig::itemVO[card]->output)));

  const auto listed = ui::showNewGetWayView2(ui::noWindow(), {.itemId = boundCoins});
  EXPECT_THAT(seen(*listed), testing::Contains("每日祈祷可获得").Times(1));
}

TEST_F(Screen, TheWheelOfEight) {
  const auto wheel = ui::addChild(root, getBaGuaNode(), at(640, 360));
  save("wheel");
  // Eight wedges share 360 degrees, 45 each, so the one at index 2 stands at 90.
  EXPECT_EQ(wheel->wedges()[2]->getRotation(), 90);
}

}  // namespace
