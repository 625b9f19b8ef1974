// The VIP page of the recharge window: each level's privileges, and its gift to be bought.
#pragma once
#include "gamecore/ui/ui.h"

class RechargeView;

class VIPView : public ui::BaseLayer {
 public:
  explicit VIPView(RechargeView& parent);

 private:
  void addHead(RechargeView& parent);
  void fillLevel(Node& cell, int level);
  void selectDefault();
  void select(int level);
  void showGift();

  ui::Form form_{*this, "VIPView"};
  int level_ = 1;
  Ref<ui::TableView> levels_;
  Ref<> details_;
};
