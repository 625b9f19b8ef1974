// The two ways in which the depot is shown.
#pragma once
#include "gamecore/stores/goods_model.h"
#include "gamecore/ui/base_panel.h"

/// The stand-alone window: the depot beside the bag. A tap moves an item across.
class DepotView : public ui::BasePanel {
 public:
  DepotView();
  void reopen(const OpenClose& how);

 private:
  void depotCellClicked(const GoodsPtr& cell);

  ui::Form form_{*this, "DepotView"};
};

/// The page that the bag window shows at its side. It asks for the depot's content whenever it comes up.
class DepotBagView : public ui::BasePanel {
 public:
  explicit DepotBagView(const OpenClose& how);
  /// Closes the bag window that holds it, too.
  void onCloseClickedHandler() override;

 private:
  void cellClicked(const GoodsPtr& cell);

  ui::Form form_{*this, "DepotBagView"};
  bool besideBag_;
};
