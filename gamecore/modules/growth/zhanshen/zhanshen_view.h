// The war-god window: the companions on the left, a page for the selected one in the middle, its values and
// skills on the right.
#pragma once
#include "gamecore/config/tables/zhanshen.h"
#include "gamecore/modules/growth/growth_widgets.h"

class ZhanshenView : public ui::BasePanel {
 public:
  explicit ZhanshenView(const OpenClose& how);

 private:
  void showList();
  int defaultSelection() const;
  void fillHead(Node& cell, const ZhanshenRow& row);
  bool addOfferBubble(Node& cell);

  void showPage(bool levelling);
  void showValues();
  void showWaysToCoins();
  void onChanged(int id);

  ui::Form form_{*this, "ZhanshenView"};
  int wanted_;  // the companion that the opener named
  int selected_ = 0;
  bool levelling_ = false;
  std::vector<const ZhanshenRow*> listed_;
  Ref<ui::TableView> list_;
  Ref<> page_, equipment_, values_, waysToCoins_;
};
