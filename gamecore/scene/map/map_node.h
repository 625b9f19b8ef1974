// The ground of the map, in pictures of 720 x 480 points around what the screen shows. Marks on the ground
// are its children.
#pragma once
#include <vector>

#include "gamecore/ui/names.h"

class MapNode : public Node {
 public:
  /// Another map; GameGlobal.map tells which.
  void preChangeMap();
  /// What of the map is on the screen now.
  void updateMap(const Rect& seen);

 private:
  struct Slice {
    int column, row;
    Ref<Sprite> ground;
    friend bool operator==(const Slice& a, const Slice& b) { return a.column == b.column && a.row == b.row; }
  };
  struct Range {
    int left = 0, right = -1, top = 0, bottom = -1;
    bool holds(const Slice& slice) const {
      return slice.column >= left && slice.column <= right && slice.row >= top && slice.row <= bottom;
    }
    friend bool operator==(const Range&, const Range&) = default;
  };
  void paint(const Slice&);

  std::vector<Slice> slices_;
  Range shown_;
};
