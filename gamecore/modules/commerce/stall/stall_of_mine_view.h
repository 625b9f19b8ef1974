// The player's own stall, beside what the bag holds that may be listed.
#pragma once
#include "gamecore/stores/goods_model.h"
#include "gamecore/ui/ui.h"

class StallOfMineView : public ui::BaseLayer {
 public:
  StallOfMineView();

 private:
  void refresh();
  void fillSlot(Node& slot, int index);
  void fillBagCell(Node& place, int index);

  ui::Form form_{*this, "StallOfMineView"};
  std::vector<GoodsPtr> sellable_;
  Ref<ui::GridView> slots_, bag_;
};
