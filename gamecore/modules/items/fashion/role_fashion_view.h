// The fashion page of the role window: what is worn beside what is owned.
#pragma once
#include "gamecore/modules/items/bag/bag_grids.h"
#include "gamecore/modules/items/fashion/fashion_figure.h"
#include "gamecore/ui/base_layer.h"

class RoleFashionView : public ui::BaseLayer {
 public:
  RoleFashionView();

 private:
  void refresh();
  Own<Node> newCell(int index);
  void showTip(const GoodsPtr& fashion);

  ui::Form form_{*this, "RoleFashionView"};
  int kind_ = 0;
  std::vector<p_goods> listed_;
  Ref<FashionFigure> figure_;
  Ref<CellPages> pages_;
  Ref<engine::AtlasLabel> power_;
};
