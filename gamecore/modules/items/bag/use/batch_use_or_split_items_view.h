// Asks how many items of a stack are to be used at once, or split off into a new stack.
#pragma once
#include "gamecore/modules/items/bag/bag_events.h"
#include "gamecore/ui/base_panel.h"

class BatchUseOrSplitItemsView : public ui::BasePanel {
 public:
  explicit BatchUseOrSplitItemsView(const OpenClose& how);

 private:
  void act(int count);

  ui::Form form_{*this, "BatchUseOrSplitItemsView"};
  BatchUseOrSplit task_;
};
