// One player's offer in a trade: up to four items and an amount of silver.
#pragma once
#include "gamecore/stores/goods_model.h"
#include "gamecore/ui/form.h"
#include "gamecore/ui/inputs.h"

class DealItem : public Node {
 public:
  /// The own offer takes items out and has an input for the silver.
  DealItem(const Text& ownerName, bool isOwn);

  void updateMoney(int silver);
  /// A locked offer is covered, and its items can't be touched.
  void updateLockLayer(bool locked) { cover_->setVisible(locked); }
  void putinGoods(const p_goods& record);
  void takeoutGoods(int goodsId);

 private:
  void showSlots();
  void showTip(const GoodsPtr& goods);
  void silverTyped();

  ui::Form form_{*this, "DealItem"};
  bool isOwn_;
  std::vector<GoodsPtr> goods_;
  int silver_ = 0, ceiling_;
  Ref<> slots_, cover_;
  Ref<ui::InputBox> silverInput_;
  Ref<Label> silverLabel_;
};
