// Exchanges the best stone of each kind for the next stage.
#pragma once
#include "gamecore/modules/growth/godStoneSys/god_stone_model.h"
#include "gamecore/ui/ui.h"

class GodStoneExchangePanel : public ui::BasePanel {
 public:
  GodStoneExchangePanel();

 private:
  void refresh();
  void fill(Node& cell, const GodStoneModel::Exchange& row);
  void exchange(const GodStoneModel::Exchange& row);

  ui::Form form_{*this, "godExChange"};
  std::vector<GodStoneModel::Exchange> rows_ = GodStoneModel::getStoneMax();
  Ref<ui::TableView> list_;
};
