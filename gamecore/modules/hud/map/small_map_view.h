// For developers: the bare picture of the current map. A touch teleports or walks there.
#pragma once
#include "gamecore/modules/hud/map/map_picture.h"

class SmallMapView : public Node {
 public:
  explicit SmallMapView(bool istransfer = true);

 private:
  Ref<MapPicture> picture_;
};
