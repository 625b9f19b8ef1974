// The tiers of the cumulative recharge in a menu, beside the reward of the selected one.
#pragma once
#include "gamecore/config/tables/total_recharge.h"
#include "gamecore/ui/ui.h"

class TotalRechargeView : public ui::BasePanel {
 public:
  TotalRechargeView();

 private:
  void fillTier(Node& cell, int index);
  void updateContentInfo();

  ui::Form form_{*this, "TotalRechargeView"};
  int index_ = 1;
  Ref<ui::TableView> menu_;
  Ref<> content_;
};
