// The dormant page of the map window: the great maps as sites on a chart and as a list, to walk or teleport
// to.
#pragma once
#include "gamecore/ui/base_layer.h"

class WorldMapView : public ui::BaseLayer {
 public:
  explicit WorldMapView(Size size);
};
