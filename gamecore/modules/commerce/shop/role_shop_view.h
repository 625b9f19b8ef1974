// The carried shop: potions and sundries wherever the player is, and the goods sold last to be bought back.
#pragma once
#include "gamecore/manager/open_close.h"
#include "gamecore/ui/ui.h"

class RoleShopView : public ui::BasePanel {
 public:
  explicit RoleShopView(const OpenClose& how);

 private:
  void showTab(int index);
  int count() const;
  void fillOffer(Node& place, int index);
  void fillSold(Node& place, int index);

  ui::Form form_{*this, "RoleShopView"};
  int curIdx_;
  Ref<ui::GridView> grid_;
  Ref<> tip_;
};
