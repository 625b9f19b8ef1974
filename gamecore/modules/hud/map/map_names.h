// Names on the picture of a map. Where a town is crowded, a name steps aside until it covers no other, and a
// line leads back to its place.
#pragma once
#include <vector>

#include "gamecore/ui/names.h"

class MapNames : public Node {
 public:
  /// Of the picture's size. Its names also keep clear of those that `others` holds now.
  explicit MapNames(Size size, const MapNames* others = nullptr);

  void add(std::string_view name, Vec2 place, float above, Color color);

 private:
  Rect freeBoxNear(Vec2 wanted, Size size) const;

  std::vector<Rect> taken_;
  Ref<engine::Shapes> leaders_;
};
