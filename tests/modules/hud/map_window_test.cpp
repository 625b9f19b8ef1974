/*
 * Plays the map window on a running game: touches on the picture, boss signs, stone buttons,
 * shortcuts to NPCs, the world page, and the small map and element list on their own. A touch is
 * aimed at a map cell, turned into a screen point by the picture itself, and judged by the request
 * sent or by what is drawn. Most cases enter first and open the window afterwards; the guide flag
 * has to be up before the opening.
 */
#include "gamecore/common/travel_events.h"
#include "gamecore/modules/commerce/shop/shop_events.h"
#include "gamecore/modules/hud/map/map_element_list.h"
#include "gamecore/modules/hud/map/map_events.h"
#include "gamecore/modules/hud/map/map_model.h"
#include "gamecore/modules/hud/map/map_panel.h"
#include "gamecore/modules/hud/map/small_map_view.h"
#include "gamecore/proto/boss_sign_list.h"
#include "gamecore/proto/dabao_fb.h"
#include "gamecore/proto/map.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/place.h"
#include "tests/modules/hud/hud_test.h"

namespace {

struct MapWindow : HudTest {
  void openMap(const Start& start, const OpenClose& how = {}) {
    enter(start);
    open(OPEN_CLOSE_MAP_PANEL, how);
  }
  // Needs a map picture on the screen: at(0) throws when there is none.
  static Vec2 onPicture(MapCell cell) {
    const MapPicture& picture = *all<MapPicture>().at(0);
    return picture.convertToWorldSpace(picture.pointOf(cell));
  }
  static bool isOpen() { return !all<MapPanel>().empty(); }
};

TEST_F(MapWindow, ASecondOpeningClosesItAndTheIdleStagesNeverOpenIt) {
  openMap({});
  open(OPEN_CLOSE_MAP_PANEL);
  // The window is still there right after the second request and has gone 0.9 seconds later, so
  // closing takes time.
  EXPECT_TRUE(isOpen());
  pass(0.9);
  EXPECT_FALSE(isOpen());
  ElementsManager::getMyPlayer().setPlayerMode(PlayerMode::ON_HOOK_MODE);
  open(OPEN_CLOSE_MAP_PANEL);
  EXPECT_FALSE(isOpen());
}

TEST_F(MapWindow, TheRouteShrinksAndATapOnTheSkyLeavesItAlone) {
  openMap({});
  touch(onPicture({14, 52}));
  const int dots = count(byPicture("#map/6.png"));
  // One dot for three steps of the path, rounded up: a path of 7 gives (7 + 2) / 3 = 3 dots.
  EXPECT_EQ(dots, (GameGlobal.targetPathLen + 2) / 3);
  touch(onPicture({2, 2}));
  EXPECT_TRUE(sees("该区域不可行走"));
  pass(3);
  // The role has walked for three seconds, so some dots are gone but not all. The refused touch
  // has not wiped the route.
  EXPECT_THAT(count(byPicture("#map/6.png")), testing::AllOf(testing::Gt(0), testing::Lt(dots)));

  press("现在是走状态");
  touch(onPicture({39, 19}));
  // After the switch from walking, the same kind of touch sends a transfer of type 3 and clears
  // the dots of the old route.
  EXPECT_EQ(sent<m_map_transfer_tos>().at(0).change_type, 3);
  EXPECT_FALSE(sees(byPicture("#map/6.png")));
}

TEST_F(MapWindow, OnlyLivingMonstersWithinTenCellsHaveADot) {
  openMap({});
  // The map's own monsters would add dots of their own to the count.
  command("no-monsters", 1);
  const MapCell me = ElementsManager::getMyPlayer().gridPosition();
  for (const int away : {9, 10, 11}) {
    // A position is held in bytes, so the role must stand at least eleven cells from the left
    // edge, or the subtraction wraps round.
    const p_pos pos{static_cast<std::uint8_t>(me.tx - away), static_cast<std::uint8_t>(me.ty)};
    ElementsManager::add(
        make<Monster>(p_map_monster{.monsterid = 9000 + away, .typeid_ = 8800001, .pos = pos}))
        ->isDead = away == 9;
  }
  pass(0.3);
  EXPECT_EQ(count(byPicture("#map/5.png")), 1);
}

TEST_F(MapWindow, ABossSignFollowsStateAndPlaceUntilTheNextMap) {
  openMap({});
  const auto sign = byPicture("#map/7.png");
  // Two entries for the same boss make one sign. It is grey, so the later entry with state 0 has
  // replaced the one with state 1.
  say(m_boss_sign_list_toc{{{8800001, 1, {10, 60}}, {8800001, 0, {20, 40}}}});
  EXPECT_EQ(count(sign), 1);
  EXPECT_TRUE(isGrey(sign) && sees("远古·熔岩火灵(101)"));
  say(m_boss_sign_update_toc{{8800001, 1, {30, 50}}});
  EXPECT_FALSE(isGrey(sign));
  EXPECT_NEAR(middleOf(sign).x, onPicture({30, 50}).x, 0.1);

  goToMap(100003);
  EXPECT_FALSE(sees("远古·熔岩火灵(101)") || sees("韩三"));
}

TEST_F(MapWindow, TheStoneButtonsCountUseAndOfferToBuy) {
  openMap({.items = {{20400101, 150}, {20200101, 1}}});
  const auto offers = counted(OPEN_CLOSE_GOODS_BUY_VIEW);
  // The bag holds 150, but the button's count stops at 99.
  EXPECT_TRUE(sees("回城石(99)"));
  press("随机石(1)");
  EXPECT_TRUE(comesToSee("随机石(0)", 2) && isGrey("随机石(0)"));
  // At zero the button is grey yet still takes a press, which leads to the offer to buy.
  press("随机石(0)");
  EXPECT_EQ(*offers, 1);
}

TEST_F(MapWindow, TheShortcutsNeedLevelTwentyAndGiveWayToTheFerryman) {
  openMap({.level = 19});
  press(byKey("npcBtn1"));
  EXPECT_TRUE(sees("大于等于20级开放") && isOpen());
  // Written straight into the role, so the window that is already open must read the level at the
  // press.
  mainRole.level = 20;
  press(byKey("npcBtn3"));
  EXPECT_TRUE(sees("拍卖行系统") && isOpen()) << "nobody travels to an auction that is still closed";
  press(byKey("npcBtn1"));
  pass(0.6);
  EXPECT_EQ(sent<m_map_transfer_tos>().at(0).change_type, 0);
  EXPECT_FALSE(isOpen());

  // On this map the ferryman takes the place of the shortcuts.
  GameGlobal.map.mapId = 300003;
  open(OPEN_CLOSE_MAP_PANEL);
  EXPECT_TRUE(sees("东城船夫") && !sees(byKey("npcBtn2")));
}

TEST_F(MapWindow, AShortcutLeadsToItsNpcAgainAndAgain) {
  enter({.level = 70});
  // From the second round on the role already stands where the first journey ended, so the window
  // of the NPC has to open without a walk.
  for (int journey = 1; journey <= 3; ++journey) {
    open(OPEN_CLOSE_MAP_PANEL);
    press(byKey("npcBtn2"));
    EXPECT_TRUE(comesToSee("套 装", 5)) << journey;
    press(byPicture("#common/close1.png"));
  }
}

TEST_F(MapWindow, WhileAGuideRunsATouchLeadsToItsNpc) {
  enter({.level = 60});
  goToMap(100002);
  const auto talks = counted(OPEN_NPC_TALK_VIEW);
  MapModel::getInstance().isGuideOpenMapPanel = true;
  open(OPEN_CLOSE_MAP_PANEL);
  // The cell touched does not matter here: while the flag is up, the touch starts the walk to the
  // guide's NPC.
  touch(onPicture({2, 2}));
  close(OPEN_CLOSE_MAP_PANEL);
  EXPECT_TRUE(until([&] { return *talks == 1; }, 90));
  EXPECT_FALSE(MapModel::getInstance().isGuideOpenMapPanel);
}

TEST_F(MapWindow, TheWorldPageTestsTheLevelAndTeleportsOnce) {
  openMap({.level = 1, .dormant = true}, {.index = 2});
  press(byKey("site2"));
  EXPECT_TRUE(sees("级，无法进入！"));
  // The point is taken before the first tap, because that tap starts to close the window under the
  // second one.
  const Vec2 button = player::boundsOf(*find("传 送", beside("神域"))).center();
  player::tap(button);
  player::tapAgain(button);
  pass(1);
  EXPECT_THAT(sent<m_map_transfer_tos>(), SizeIs(1));
  EXPECT_FALSE(isOpen());
}

TEST_F(MapWindow, TheBareMapTeleportsAndTheListNamesTheNpcs) {
  enter();
  ui::addChild(LayerManager::windowLayer, make<SmallMapView>(), at(300, 100));
  ui::addChild(LayerManager::windowLayer, newMapEleListView(MapElements::npcs, {200, 500}), at(900, 100));
  touch(onPicture({14, 52}));
  // Without the window around it, the small map asks for a transfer at once, with the touched cell
  // as its target.
  EXPECT_EQ(sent<m_map_transfer_tos>().at(0).tx, 14);
  press(refTo(*all<ui::TableView>().at(0)));
  EXPECT_EQ(count(byPicture("#common/bxz.png")), 1);
}

}  // namespace
