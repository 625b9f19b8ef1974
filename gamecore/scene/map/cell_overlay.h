// For developers: which cells around my player can be walked on, and who holds them.
#pragma once
#include "gamecore/ui/names.h"

class CellOverlay : public Node {
 public:
  void draw(engine::Painter&) override;
};
