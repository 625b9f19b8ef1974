// One player's offer in a trade: up to four items and an amount of silver. Once the partner has taken
// something out, what he offers is marked until the player has looked at it: another sword may lie in its
// place. Silver is marked while it is less than he has offered before: one zero is quickly overlooked.
#pragma once
#include <set>

#include "gamecore/stores/goods_model.h"
#include "gamecore/ui/form.h"
#include "gamecore/ui/inputs.h"

class DealItem : public Node {
 public:
  /// The own offer takes items out and has an input for the silver.
  DealItem(const Text& ownerName, bool isOwn);

  void updateMoney(int silver);
  /// A locked offer is covered. Its items can still be looked at.
  void updateLockLayer(bool locked) { cover_->setVisible(locked); }
  void putinGoods(const p_goods& record);
  void takeoutGoods(int goodsId);
  /// Each item and the silver on a line of its own.
  Markup description() const;

 private:
  bool mayBeSwapped(int goodsId) const { return !isOwn_ && withdrawn_ && !lookedAt_.contains(goodsId); }
  bool hasLessSilver() const { return !isOwn_ && silver_ < mostSilver_; }
  void showSlots();
  void showTip(const GoodsPtr& goods);
  void silverTyped();

  ui::Form form_{*this, "DealItem"};
  bool isOwn_, withdrawn_ = false;  // something has been taken out
  std::vector<GoodsPtr> goods_;
  std::set<int> lookedAt_;  // ids
  int silver_ = 0, mostSilver_ = 0, ceiling_;
  Ref<> slots_, words_, cover_;
  Ref<ui::InputBox> silverInput_;
  Ref<Label> silverLabel_;
};
