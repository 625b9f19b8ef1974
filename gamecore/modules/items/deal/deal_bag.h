// The unbound items of the bag in the trade window, as they were when it opened. Those on offer are covered.
#pragma once
#include <set>

#include "gamecore/stores/goods_model.h"
#include "gamecore/ui/table_view.h"

class DealBag : public Node {
 public:
  DealBag();

  void putinGoods(int goodsId);
  void takeoutGoods(int goodsId);

 private:
  void fill(Node& place, int index);
  void redraw(int goodsId);
  void showTip(int goodsId);
  void offer(int goodsId);

  std::vector<GoodsPtr> entries_;
  std::set<int> offered_;  // ids
  Ref<ui::GridView> grid_;
};
