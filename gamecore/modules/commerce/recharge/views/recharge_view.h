// The window in which the player buys ingots and sees what paying brings, a page each.
#pragma once
#include "gamecore/manager/open_close.h"
#include "gamecore/ui/ui.h"

class RechargeView : public ui::BasePanel {
 public:
  explicit RechargeView(const OpenClose& how);
  void reopen(const OpenClose& how);

  /// While the first-recharge offer runs, it opens in place of the gold page. True: it has.
  static bool divertsToFirstRecharge(int tab);

  void goGoldBuyView();
  void goVipView();

 private:
  ui::Form form_{*this, "RechargeView"};
  Ref<ui::TabPages> pages_;
};
