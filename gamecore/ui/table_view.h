// Lists: rows of one size, of which only those on the screen exist. A row that scrolls out is filled anew
// for the entry that scrolls in.
//
//   list_ = form_.add("list", ui::newSimpleTableview({
//       .count = members.size(), .view = {412, 540}, .cell = {412, 75},
//       .fill = [this](Node& cell, int index) { fillMember(cell, members[index - 1]); },
//   }));
#pragma once
#include "gamecore/ui/scroll_view.h"

namespace ui {

struct ListOptions {
  Dir dir = Dir::VER;
  Count count = 0;
  Size view;
  Size cell;
  /// Builds one entry in an empty cell of the cell's size. Entries are counted from 1.
  std::function<void(Node& cell, int index)> fill;
  /// Shows or hides the selection mark; absent: cells show no selection.
  std::function<void(Node& cell, bool on)> highlight = {};
  int selected = 0;  // 0: none
  bool scrollBar = false;
};

class TableView : public ScrollView {
 public:
  explicit TableView(ListOptions options);

  /// Called when a touch selects an entry.
  void setSelectItemHandler(std::function<void(int index)> work) { select_ = std::move(work); }
  /// A touch may select the entry only where this agrees; the point is the cell's own.
  void setCellValid(std::function<bool(int index, Vec2 point)> test) { valid_ = std::move(test); }

  /// Fills the visible cells anew; with a count the list changes its length and keeps its place.
  void flushView();
  void flushView(Count count);
  /// Fills one entry anew if it is on the screen.
  void updateCell(int index);

  Ref<> getCellByIndex(int index) const;  // empty when it is not on the screen
  std::vector<Ref<>> getCurShowItems() const;
  int getCurrentIndex() const { return selected_; }
  int count() const { return options_.count; }
  /// Selects from code; 0: nothing. The handler is not called.
  void setDefaultIndex(int index);
  void removeCurHighlight() { setDefaultIndex(0); }
  void scrollToIndex(int index);
  bool isTouchInViewRect(Vec2 world) const { return containsWorldPoint(world); }

 protected:
  void onScrolled() override;
  /// The node of the entry at a point; empty where there is none.
  virtual Ref<> entryAt(Vec2 world) const;

 private:
  struct Cell {
    Ref<> node;
    int index = 0;  // 0: free
  };
  float step() const { return dir() == Dir::VER ? options_.cell.height : options_.cell.width; }
  int indexAt(Vec2 world) const;
  void fill(Cell& cell, int index);
  void resize();

  ListOptions options_;
  std::vector<Cell> cells_;
  Ref<> content_;
  std::function<void(int)> select_;
  std::function<bool(int, Vec2)> valid_;
  int selected_ = 0;
};

Own<TableView> newSimpleTableview(ListOptions options);

/// A list whose rows hold several items of one size, as bags and shops do.
class GridView : public TableView {
 public:
  struct Options {
    Count count = 0;  // of items
    int perLine = 5;
    Size view;
    Size item;  // with the gap to its neighbours
    /// Builds one item in an empty place of the item's size. Items are counted from 1.
    std::function<void(Node& place, int index)> fill;
    bool scrollBar = false;
  };
  explicit GridView(Options options);

  // As for a list, but of items.
  void setSelectItemHandler(std::function<void(int index)> work);
  void flushView() { TableView::flushView(); }
  void flushView(Count count);
  void updateCell(int index) { TableView::updateCell(lineOf(index)); }
  void scrollToIndex(int index) { TableView::scrollToIndex(lineOf(index)); }
  int count() const { return *items_; }

 protected:
  Ref<> entryAt(Vec2 world) const override;

 private:
  GridView(Options options, std::shared_ptr<int> count);
  int lineOf(int index) const { return (index + perLine_ - 1) / perLine_; }
  std::shared_ptr<int> items_;  // the rows read it too
  int perLine_, touched_ = 0;
  float itemWidth_;
};
Own<GridView> newGridview(GridView::Options options);

/// One page at a time; a flick turns it.
class PageView : public TableView {
 public:
  struct Options {
    Count count = 0;
    Size page;
    std::function<void(Node& page, int index)> fill;
    int first = 1;
  };
  explicit PageView(Options options);

  void pageChangedHandler(std::function<void(int page)> work) { changed_ = std::move(work); }
  int getCurPageIndex() const { return page_; }
  Ref<> getCurPageView() const { return getCellByIndex(page_); }
  void jumpToPage(int page);  // at once
  void turnToPage(int page);  // as a flick does

 protected:
  void onScrolled() override;
  float restFor(float offset, float speed) const override;

 private:
  std::function<void(int)> changed_;
  int page_ = 1;
};
Own<PageView> newPageTableview(PageView::Options options);

}  // namespace ui
