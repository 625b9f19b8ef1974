// The recycle window: it offers up to six useless pieces at a time, of which a tap keeps one back.
#pragma once
#include <array>
#include <set>

#include "gamecore/stores/goods_model.h"
#include "gamecore/ui/base_panel.h"

class BagRongLian : public ui::BasePanel {
 public:
  BagRongLian();

 private:
  struct Slot {
    Ref<> frame, content;
    int goodsId = 0;  // 0: empty
  };

  void addAutomaticSwitch();
  /// Fills the slots with what can be recycled now.
  void flushSelectGoods();
  void fill(Slot& slot, const GoodsModel& goods);
  static void empty(Slot& slot);
  /// The player has tapped the piece: it stays out of the selection until the window closes.
  void keepBack(Slot& slot);
  void recycle();
  void showRecycled();

  ui::Form form_{*this, "BagRongLian"};
  std::array<Slot, 6> slots_;
  std::set<int> keptBack_;
  Ref<> effects_;
  Ref<ui::Button> recycleBtn_;
};
