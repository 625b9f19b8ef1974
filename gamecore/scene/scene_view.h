// The one node that shows the current map: its ground, what stands on it in four layers, and the camera that
// follows my player. It turns touches of the ground into walks.
//
// Everything is drawn in points of the map, counted from its lower left corner. Figures stand in the middle
// layer, sorted by their feet.
#pragma once
#include <unordered_map>

#include "gamecore/manager/timer_manager.h"
#include "gamecore/scene/map/static_elements.h"
#include "gamecore/scene/scene_events.h"
#include "gamecore/ui/names.h"

class MapNode;
struct p_map_role;
struct p_pos;

namespace engine {
class Particles;
}

class SceneView : public Node {
 public:
  /// Made on the first call, in the lowest layer of the screen, where it stays.
  static SceneView& getInstance();
  /// Null before that.
  static SceneView* justGetInstance();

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
  const std::vector<JumpPoint>& allTruns() const { return allTruns_; }

  // --- Following my player ---
  void centerView(Vec2 point);
  /// How far my player is from where the camera likes to have it, near the edges of the map.
  Vec2 cameraRest() const { return cameraRest_; }
  void changeSlice(int column, int row) { statics_.changeClientSlice(column, row); }
  void changeCell(MapCell cell);
  /// Where my player was put down: the way out that lies there stays quiet until it has stepped off.
  void arrivedAt(MapCell cell);
  /// The point of the map on which a finger rests.
  std::optional<Vec2> getCurrentTouchPosition() const;
  /// Sorts the figures by their feet, for those that effects have moved.
  void autoChangeOrder();

  // --- Over the ground ---
  void setBgColor(Color color);
  void removeBgColor();

  void init();
  void onEnter() override;

 private:
  const JumpPoint* jumpPointAt(MapCell cell) const;
  void updateMapData(int mapId);
  bool onTouchBegan(const Touch&);
  void snow(const SnowArea&);

  std::vector<JumpPoint> allTruns_;
  StaticElements statics_;
  Vec2 cameraRest_;
};
