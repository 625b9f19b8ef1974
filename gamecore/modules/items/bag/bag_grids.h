// Item cells in rows and on pages, for the bag and the windows that are laid out like it.
#pragma once
#include <span>

#include "gamecore/modules/items/bag/bag_item.h"
#include "gamecore/ui/table_view.h"

/// Cells in lines, from the upper left.
class CellGrid : public Node {
 public:
  struct Shape {
    int perLine = 5, lines = 1;
    Size step = {80, 80};  // from one cell to the next; cells are scaled down to fit

    int count() const { return perLine * lines; }
    Size size() const {
      return {step.width * static_cast<float>(perLine), step.height * static_cast<float>(lines)};
    }
  };
  /// The cell of an entry, counted from 1; null leaves its place empty.
  using MakeCell = std::function<Own<Node>(int index)>;

  /// The `number`-th grid of this shape, counted from 1.
  CellGrid(Shape shape, int number, const MakeCell& makeCell);
};

/// Pages of cells that a flick turns, above a dot for each page.
class CellPages : public Node {
 public:
  CellPages(CellGrid::Shape page, int pages, CellGrid::MakeCell makeCell);

  int page() const { return view_->getCurPageIndex(); }
  void jumpToPage(int page) { view_->jumpToPage(page); }
  /// Builds the cells anew. The page stays unless it is gone.
  void flushView(int pages);
  void flushView() { flushView(view_->count()); }

 private:
  void showDots();
  Ref<ui::PageView> view_;
  Ref<> dots_;
};

/// The cells of what the bag shows (BagModel::getBagShowGoods); they report their taps to BagModel.
struct BagPageItem {
  static constexpr CellGrid::Shape shape{.perLine = 5, .lines = 4, .step = {80, 78.75f}};
  static Own<Node> createNode(int index);
};

/// One line of the same cells, for a scrolling grid with pages of 25.
class BagGridView : public CellGrid {
 public:
  BagGridView(int page, int line)
      : CellGrid({.step = {77, 76}}, (page - 1) * 5 + line, BagPageItem::createNode) {}
};

/// One line of ten cells over a list of the caller's; empty or locked cells follow the end of the list.
class BagClassifyGridView : public CellGrid {
 public:
  BagClassifyGridView(std::span<const GoodsPtr> list, int line);
};
