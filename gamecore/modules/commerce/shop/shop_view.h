// The main shop: three tabs of goods for ingots and bound ingots.
#pragma once
#include "gamecore/config/tables/shop2.h"
#include "gamecore/ui/ui.h"

class ShopView : public ui::BasePanel {
 public:
  explicit ShopView(const OpenClose& how);
  void onEnter() override;

 private:
  void showTab(int index);
  void show(std::vector<Shop2Row> offers);
  void fill(Node& place, int index);
  void addSearch();
  void search(const std::string& text);

  ui::Form form_{*this, "ShopView"};
  int moneyType_ = 0;
  std::vector<Shop2Row> offers_;
  Ref<ui::GridView> grid_;
};
