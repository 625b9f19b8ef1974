/*
 * Checks what a map holds and shows around my player: where the camera rests, which NPCs, torches
 * and portals are there, who is drawn in front and which items may be used. The NPC tests move the
 * player with changePosition(), let a few frames run through standing() and compare the sets of
 * ids before and after. A shadow map and a wider screen repeat that under other conditions.
 * Entering a map again is how several tests show that nothing of the earlier state remains.
 */
#include "gamecore/manager/layer_manager.h"
#include "gamecore/scene/elements/npc.h"
#include "gamecore/scene/elements/others_ele.h"
#include "gamecore/scene/elements/portal.h"
#include "gamecore/scene/item_use_limit.h"
#include "gamecore/scene/map/cells.h"
#include "tests/scene/map_scene.h"

namespace {

using namespace ElementsManager;

class MapView : public MapScene {
 protected:
  /// The NPCs that stand on the map, after both kinds had their frame.
  static std::set<ElementId> standing() {
    // Three frames. Elements are not there at once after a move, so reading the ids straight away
    // would give the old set.
    pass(0.05);
    std::set<ElementId> ids;
    for (const Npc& npc : getAll<Npc>()) ids.insert(npc.id);
    return ids;
  }
  // Reads the map's data slice by slice, whatever stands there at the moment, and so gives a list
  // to measure standing() against. The id 666666 is left out.
  static std::vector<MapElement> npcsOfTheMap() {
    std::vector<MapElement> all;
    for (int column = 0; column < GameGlobal.map.xClientSliceNum; ++column)
      for (int row = 0; row < GameGlobal.map.yClientSliceNum; ++row)
        for (const MapElement& npc :
             MapCellService::getInstance().getElementsInfo(column, row, MapCellService::NPC_TYPE))
          if (npc.id != 666666) all.push_back(npc);
    return all;
  }
  // Counts the ids of the first set that the second lacks, not the other way round. A result equal
  // to the size of the first means that the two share nothing.
  static std::size_t missing(const std::set<ElementId>& all, const std::set<ElementId>& from) {
    return static_cast<std::size_t>(
        std::ranges::count_if(all, [&](ElementId id) { return !from.contains(id); }));
  }
};

TEST_F(MapView, TheCameraFollowsAndStopsAtTheEdges) {
  enter(drawn, 30, 36);  // 3600 x 2880 points
  // The view would put the player at (640, 300) but is held between 0 and -2320 across and 0 and
  // -2160 down; what is cut off is the rest. At x = 100 it wants 540, stops at 0 and leaves 540.
  // At x = 3500 it wants -2860, stops at -2320 and leaves -540.
  const struct {
    Vec2 player, view, rest;
  } cases[] = {{{1830, 1460}, {-1190, -1160}, {0, 0}},
               {{100, 1460}, {0, -1160}, {540, 0}},
               {{3500, 1460}, {-2320, -1160}, {-540, 0}},
               {{1830, 100}, {-1190, 0}, {0, 200}},
               {{1830, 2800}, {-1190, -2160}, {0, -340}}};
  SceneView& view = SceneView::getInstance();
  for (const auto& one : cases) {
    view.centerView(one.player);
    EXPECT_EQ(view.getPosition(), one.view) << one.player.x << "," << one.player.y;
    EXPECT_EQ(view.sceneViewRes(), one.rest);
  }
}

TEST_F(MapView, NpcsComeAndGoWithTheSlicesAroundMyPlayer) {
  MyPlayer& player = enter(home, 50, 101);
  const auto town = standing();
  EXPECT_GE(town.size(), 8u);
  // Away and back without a frame in between: NPCs marked to go must not vanish, nor may any stand
  // there twice over under new ids.
  player.changePosition(100, 58);
  player.changePosition(50, 101);
  EXPECT_EQ(standing(), town) << "back before the next frame";
  player.changePosition(100, 58);
  const auto wood = standing();
  EXPECT_EQ(missing(town, wood), town.size()) << "nobody is left behind";
  player.changePosition(50, 101);
  EXPECT_EQ(standing(), town);
}

TEST_F(MapView, AWideScreenHasItsNpcsUpToBothEdges) {
  MyPlayer& player = enter(home, 50, 101);
  // The layer is shared with later tests, so its size is put back at the end. The checks are
  // EXPECT and not ASSERT, which would leave before that.
  const Size usual = LayerManager::sceneLayer->getContentSize();
  LayerManager::sceneLayer->setContentSize({1600, 720});
  for (int tx = 4; tx < 124; tx += 5) {
    player.changePosition(tx, 101);
    const auto here = standing();
    // The view moves against the player, so its negated x is the map point at the left edge of the
    // screen.
    const float left = -SceneView::getInstance().getPositionX();
    for (const MapElement& npc : npcsOfTheMap()) {
      const float x = gridToPixel(npc.tx, npc.ty).x;
      // Demands an NPC only when it is at most seven rows from the player and within the 1600
      // points of the screen; the others may stand or not.
      const bool beside = std::abs(npc.ty - 101) < 8;
      EXPECT_TRUE(!beside || x < left || x > left + 1600 || here.contains(npc.id))
          << npc.id << " from " << tx;
    }
  }
  LayerManager::sceneLayer->setContentSize(usual);
}

TEST_F(MapView, AShadowMapLendsItsPeopleAndNothingElse) {
  MyPlayer& player = enter(home, 50, 101);
  const auto own = standing();
  const auto ways = SceneView::getInstance().allTurns().size();
  // From here the NPCs come from 100002, while the map's id and its ways stay those of home.
  // Entering again ends the loan.
  SceneView::getInstance().shadowMap(100002);
  player.changePosition(60, 76);
  const auto lent = standing();
  EXPECT_FALSE(lent.empty());
  EXPECT_EQ(missing(own, lent), own.size());
  EXPECT_EQ(GameGlobal.map.mapId, home);
  EXPECT_EQ(SceneView::getInstance().allTurns().size(), ways);
  enter(home, 50, 101);
  EXPECT_EQ(GameGlobal.map.shadow_mapid, 0);
  EXPECT_EQ(standing(), own);
}

TEST_F(MapView, TorchesOfTheTableLightTheirMap) {
  enter(100002, 60, 76);
  pass(0.05);
  EXPECT_FALSE(getAll<OthersEle>().empty());
}

TEST_F(MapView, PortalsOfTheServerLeadAway) {
  MyPlayer& player = enter(home, 50, 101);
  add(make<Portal>(p_map_portal{.id = 3, .to_map_id = 100001, .to_tx = 7, .to_ty = 8, .pos = at(52, 101)}));
  // The way leads across the portal at 52 without using it: the one request found below belongs to
  // the walk back.
  player.runToPoint(55, 101);
  pass(2);
  EXPECT_EQ(player.lastCell, MapCell(55, 101)) << "whoever is sent past it stays on the map";
  // walkOrRun() does not pass over it as runToPoint() did: he stops at 52, short of 50, and the
  // change is asked for.
  player.walkOrRun(gridToPixel(50, 101));
  pass(2);
  const auto changes = asked<m_map_change_map_tos>();
  ASSERT_EQ(changes.size(), 1u);
  EXPECT_EQ(changes[0].tx, 7);
  EXPECT_EQ(player.lastCell, MapCell(52, 101)) << "the walk ends there";
  enter(home, 50, 101);
  EXPECT_EQ(portalAt({52, 101}), nullptr) << "another map, other portals";
}

TEST_F(MapView, WhoeverStandsLowerIsDrawnOverTheOthers) {
  enter(home, 50, 101);
  Monster& one = *add(make<Monster>(monster(1, 52, 100)));
  Monster& two = *add(make<Monster>(monster(2, 52, 102)));
  // Draws first, because the order of the children is brought up to date by then. Later children
  // cover earlier ones, so the search runs from the end and the first hit is the one in front; 0
  // means neither is there.
  const auto inFront = [&] {
    engine::Stage::draw();
    const Node& layer = *SceneView::getInstance().middleLayer;
    for (std::size_t i = layer.getChildrenCount(); i-- > 0;)
      if (&layer.childAt(i) == &one || &layer.childAt(i) == &two)
        return static_cast<Monster&>(layer.childAt(i)).id;
    return ElementId{0};
  };
  EXPECT_EQ(inFront(), 2);
  // Walks from row 100 to 103, past the other on 102, so the order has to turn round while both
  // stay on the map.
  one.startRoute({{53, 101}, {53, 102}, {53, 103}});
  pass(2);
  EXPECT_EQ(inFront(), 1);
}

TEST_F(MapView, SomeMapsForbidKindsOfItems) {
  EXPECT_TRUE(ItemUseLimit::canUse(203));
  enter(710001, 20, 20);
  EXPECT_FALSE(ItemUseLimit::canUse(203));
  EXPECT_FALSE(ItemUseLimit::canUse(275));
  // Other kinds stay allowed on the same map, so the ban goes by kind; back at home it is gone.
  EXPECT_TRUE(ItemUseLimit::canUse(201));
  enter(home, 50, 101);
  EXPECT_TRUE(ItemUseLimit::canUse(203));
}

}  // namespace
