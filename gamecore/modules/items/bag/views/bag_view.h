// The bag window: pages of cells behind three tabs, and beside them the carried shop or the depot.
#pragma once
#include "gamecore/modules/items/bag/bag_grids.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/ui/base_panel.h"
#include "gamecore/ui/choices.h"

class BagView : public ui::BasePanel {
 public:
  explicit BagView(const OpenClose& how);

  void onEnter() override;
  void onExit() override;
  /// A touch beside the window and its side panel closes it.
  bool onTouchBegan(const Touch& touch) override;

 private:
  enum class Side { none, shop, depot };

  void showCapacity();
  void showRedPoints();
  void selectKind(BagModel::View kind);
  void goodsChanged();
  void sizeChanged();

  void cellClicked(const GoodsModel& cell);
  /// One tap shows the tip; a second one on the same item stores it.
  void depotCellClicked(const GoodsModel& cell);
  void finishDepotClick();
  bool mayBuyCells() const;
  void offerCellsUpTo(int position);

  void toggleShop();
  /// Slides aside for the panel, or back without one.
  void showSide(Side side, Own<Node> panel);

  ui::Form form_{*this, "BagView"};
  BagModel& bag_ = BagModel::getInstance();
  BagModel::View kind_ = BagModel::ALL_CELLS;
  Ref<ui::TabBar> tabs_;
  Ref<CellPages> pages_;
  Ref<Label> capacity_;
  Ref<ui::Button> shopBtn_, recycleBtn_;

  Side side_ = Side::none;
  Ref<> sidePanel_;
  float shift_ = 0;  // to the left

  struct DepotClick {
    GoodsPtr item;
    bool twice = false;
    TimerId wait = 0;
  } depotClick_;
};
