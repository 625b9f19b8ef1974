// The repair window: the damaged pieces of the bag and the main role as they were when it opened, and what
// the selected one costs.
#pragma once
#include "gamecore/stores/goods_model.h"
#include "gamecore/ui/base_panel.h"
#include "gamecore/ui/table_view.h"

class MoneyLabel;

class MaintainEquipView : public ui::BasePanel {
 public:
  MaintainEquipView();

 private:
  /// Null beyond the list, and once the piece has left the player.
  GoodsPtr pieceAt(int index) const;
  void fill(Node& place, int index);
  void select(int index);
  void showSelected();
  void repairSelected() const;
  void repairAll() const;

  ui::Form form_{*this, "MaintainEquipView"};
  std::vector<int> ids_;  // those of the bag first
  int inBag_ = 0, selected_ = 0;
  Subscription following_;
  Ref<ui::GridView> grid_;
  Ref<Label> endurance_;
  Ref<MoneyLabel> cost_;
};
