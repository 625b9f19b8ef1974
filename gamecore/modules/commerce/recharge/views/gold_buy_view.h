// The page of the gold packages, tagged with the offers that add to them.
#pragma once
#include "gamecore/proto/payshop.h"
#include "gamecore/ui/ui.h"

class RechargeView;

class GoldBuyView : public ui::BaseLayer {
 public:
  explicit GoldBuyView(RechargeView& parent);

 private:
  void addSpringOffer();
  void fill(Node& place, int index);

  ui::Form form_{*this, "GoldBuyView"};
  std::vector<p_payshop_goods> packages_;
  Ref<ui::GridView> grid_;
};
