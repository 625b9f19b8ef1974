// The window of a gift box from which the player takes one of several prizes. The choice that was made last
// for this type of box is preselected.
#pragma once
#include "gamecore/common/goods_item.h"
#include "gamecore/modules/items/selectgit/selectgit_events.h"
#include "gamecore/ui/base_panel.h"

struct Box2Row;

class SelectgitView : public ui::BasePanel {
 public:
  /// Without a box it previews the first of the table.
  explicit SelectgitView(const OpenClose& how);
  /// Null when the table does not know the box.
  static const Box2Row* rowOf(const OpenClose& how);

 private:
  SelectgitView(const Box2Row& row, int goodsId);
  void select(int choice);
  void confirm();

  GiftBox box_;
  std::vector<Ref<GoodsItem>> cells_;
  int selected_ = 0;  // counted from 1
};
