// The ground of the map, in pictures of 720 x 480 points. Marks on the ground are its children.
#pragma once
#include <vector>

#include "gamecore/ui/names.h"

class MapNode : public Node {
 public:
  /// Another map; GameGlobal.map tells which.
  void preChangeMap();
  /// The part of the map that is on the screen: its pictures are drawn, those far off are let go.
  void updateMap(Rect visible);
};
