// Asks how many times an offer of the exchange window is to be taken.
#pragma once
#include "gamecore/common/money.h"
#include "gamecore/config/tables/npc_exchange.h"
#include "gamecore/manager/open_close.h"
#include "gamecore/ui/ui.h"

class GoodsExchangeView : public ui::BasePanel {
 public:
  explicit GoodsExchangeView(const OpenClose& how);
  /// A second opening closes it.
  void reopen(const OpenClose&) { onCloseClickedHandler(); }

 private:
  void choose(int count);

  ui::Form form_{*this, "GoodsExchangeView"};
  NpcExchangeRow offer_;
  int count_ = 1;
  Ref<Label> score_;  // one of these two shows the price
  Ref<MoneyLabel> coins_;
};
