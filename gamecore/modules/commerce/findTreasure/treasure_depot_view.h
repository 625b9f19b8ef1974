// The page of the finds that wait to be taken into the bag.
#pragma once
#include "gamecore/proto/hunt_depot.h"
#include "gamecore/ui/ui.h"

class TreasureDepotView : public ui::BaseLayer {
 public:
  TreasureDepotView();

 private:
  static constexpr int columns = 11, pageCells = 44;
  struct Cell {
    Ref<> frame, content;
    int id = 0;  // of the goods shown
    double num = 0;
  };

  Ref<ui::Button> addArrow(std::string_view key, int step);
  void refresh();
  void show(Cell& cell, const p_goods* goods);

  ui::Form form_{*this, "TreasureDepotView"};
  std::array<Cell, pageCells> cells_;
  int page_ = 1;
  Ref<ui::Button> fetchAll_, left_, right_;
  Ref<> points_;
};
