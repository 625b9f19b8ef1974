// The page of the daily discounts, which VIP players may buy a few times a day.
#pragma once
#include "gamecore/proto/vip_shop.h"
#include "gamecore/ui/ui.h"

class RechargeView;

class VipShopView : public ui::BaseLayer {
 public:
  explicit VipShopView(RechargeView& parent);

 private:
  void fill(Node& cell, const p_shop& sale);
  void addPurchase(Node& cell, const p_shop& sale);

  ui::Form form_{*this, "VipShopView"};
  RechargeView& window_;
  Ref<ui::TableView> list_;
};
