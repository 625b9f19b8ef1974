// The prompt that offers a newly gained item: wear it, learn it or use it at once. A touch beside it, and for
// many items the end of a countdown, accept the offer too.
#pragma once
#include <map>

#include "gamecore/stores/goods_model.h"
#include "gamecore/ui/base_layer.h"
#include "gamecore/ui/layout.h"

class QuickUsePanel : public ui::BaseLayer {
 public:
  explicit QuickUsePanel(const GoodsModel& goods);

  /// Uses the item and closes.
  void onCloseClickedHandler() override;
  bool onTouchBegan(const Touch& touch) override;

 private:
  Layout layout_{"quse"};
  GoodsModel goods_;
};

/// The open prompts: one for each item, all in the same place with the newest on top.
class QuickUseOffers {
 public:
  void show(const GoodsModel& goods);

 private:
  std::map<int, Ref<QuickUsePanel>> open_;  // by the item's id
};
