// The prompt that offers a newly gained item: wear it, learn it or use it at once. A touch beside it, and for
// many items the end of a countdown, accept the offer too.
#pragma once
#include "gamecore/stores/goods_model.h"
#include "gamecore/ui/base_layer.h"
#include "gamecore/ui/form.h"

class QuickUsePanel : public ui::BaseLayer {
 public:
  explicit QuickUsePanel(const GoodsModel& goods);

  /// Uses the item and closes.
  void onCloseClickedHandler() override;
  bool onTouchBegan(const Touch& touch) override;

 private:
  void use(const GoodsModel& held) const;

  ui::Form form_{*this, "quse"};
  GoodsModel goods_;
};

/// One prompt for each item, all in the same place with the newest on top.
void offerQuickUse(const GoodsModel& goods);
/// It needs no further offer.
void pieceWorn(const p_goods& worn);
/// After a lost line, which may have swallowed the request to wear a piece.
void offerUnwornAgain();
