// The one node that shows the current map: its ground, what stands on it in four layers, and the camera that
// follows my player. It turns touches of the ground into walks.
//
// Everything is drawn in points of the map, counted from its lower left corner. Figures stand in the middle
// layer, sorted by their feet.
#pragma once
#include <vector>

#include "gamecore/scene/map/map_node.h"
#include "gamecore/scene/map/snow.h"
#include "gamecore/scene/map/static_elements.h"
#include "native/map_cell_service.h"

struct p_map_role;
struct p_pos;

class SceneView : public Node {
 public:
  /// Made on the first call, in the lowest layer of the screen, where it stays.
  static SceneView& getInstance();
  SceneView() : snow_(*this) {}
  void init();

  Ref<MapNode> map;
  Ref<> lowLayer;     // effects under the figures, carts
  Ref<> middleLayer;  // figures, drops, portals, decorations
  Ref<> highLayer;    // NPCs, effects over the figures
  Ref<> topLayer;     // words and numbers

  // --- Entering a map ---
  /// Shows the map and asks the server to let my player onto it; the reply leads to enterMap.
  void preEnterMap(int mapId);
  /// The same without asking.
  void preEnterMap2(int mapId);
  void enterMap(const p_pos& pos, const p_map_role& info);
  /// Shows the NPCs and decorations of another map on this one.
  void shadowMap(int mapId);
  /// Takes everything but my player off the map.
  void clear();
  /// Ends the effects that are not part of a figure.
  void clearEffect();
  /// The ways out of this map, and within it.
  const std::vector<JumpPoint>& allTurns() const { return allTurns_; }

  // --- Following my player ---
  void centerView(Vec2 point);
  /// How far my player is on the screen from where the camera likes to have it, near the edges of the map.
  Vec2 sceneViewRes() const { return sceneViewRes_; }
  /// My player has walked into this cell, which may lead out of the map.
  void changeCell(MapCell cell);
  /// My player was put there: the way out that lies there stays quiet until it has stepped off.
  void arrivedAt(MapCell cell);
  /// Whether one way out may be taken from both cells.
  bool isSameWayOut(MapCell, MapCell) const;
  /// Takes that way out all the same.
  void leaveFrom(MapCell cell);
  /// The point of the map on which a finger rests, for my player to follow.
  std::optional<Vec2> getCurrentTouchPosition() const;
  /// Sorts the figures by their feet, also those that an effect has moved.
  void autoChangeOrder();

  // --- Over the ground ---
  void setBgColor(Color color);
  void removeBgColor();

 private:
  void updateMapData(int mapId);
  const JumpPoint* jumpPointAt(MapCell cell) const;
  bool leaveBy(const JumpPoint&, MapCell cell);
  bool onTouchBegan(Vec2 at);

  std::vector<JumpPoint> allTurns_;
  const JumpPoint* standsOn_ = nullptr;
  StaticElements statics_;
  bool entered_ = false;
  Vec2 sceneViewRes_;
  Snow snow_;
  Ref<> overlay_;
  std::int64_t lastTouchTime_ = 0;     // milliseconds
  std::optional<Vec2> touchLocation_;  // of a finger that is down, on the screen
};
