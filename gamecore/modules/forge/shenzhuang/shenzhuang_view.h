// The windows of myth equipment.
#pragma once
#include "gamecore/modules/forge/hero_equip_window.h"

/// The ten slots of a character, and what can be made in the selected one.
class ShenzhuangView : public HeroEquipWindow {
 public:
  ShenzhuangView();

 private:
  void updateView() override;
  void showFigure();
  void refresh();
  void createAttrNode();
  Own<Node> createOneAttr(const ItemVoRow& piece, const Text& title) const;
  void getFragments();

  ui::Form form_{*this, "ShenzhuangView"};
  int selected_ = 0;  // a load position
  Ref<> figure_, marks_, detail_;
  Ref<ui::Button> fragmentsBtn_;
};

/// Turns the myth items of the bag into fragments, one by one.
class ShenzhuangDivide : public ui::BasePanel {
 public:
  ShenzhuangDivide();

 private:
  void updateTableView();
  void fill(Node& cell, int goodsId, const ItemVoRow& type);

  ui::Form form_{*this, "ShenzhuangView"};
  std::vector<std::pair<int, const ItemVoRow*>> items_;
  Ref<ui::TableView> list_;
};
