// A carousel: the current page large in the middle, its neighbours smaller at its sides, round and round. A
// drag turns it by one page.
#pragma once
#include <optional>

#include "gamecore/ui/names.h"

namespace ui {

class XPageView : public engine::ClipNode {
 public:
  struct Options {
    Count pageSize = 0;  // how many pages there are; at least 3
    Size size = {100, 100};
    Size itemSize = {100, 100};  // of a page
    /// Builds a page in an empty node of that size. Pages are counted from 1.
    std::function<void(Node& page, int index)> fill;
    int defaultIndex = 1;
  };
  explicit XPageView(Options options);

  int getCurrentPage() const { return current_; }
  /// Builds the pages anew; another count begins at page 1.
  void flushView() { flushView(options_.pageSize); }
  void flushView(Count count);
  void jumpToPage(int page);
  void changePageToNext() { turn(1); }
  void changePageToPrev() { turn(-1); }
  /// The pages shown now, from the left.
  std::vector<int> shownPages() const;

 private:
  struct Slot {
    Ref<> node;
    int page;
  };
  int pageAfter(int page, int steps) const;
  void show(Slot& slot, int page);
  void place(std::size_t slot, float seconds);
  void turn(int way);
  static void check(int count);

  Options options_;
  std::vector<Slot> slots_;
  int current_;
  std::optional<int> finger_;  // the one that may drag
  float dragged_ = 0;
  bool dragging_ = false;
};
Own<XPageView> newXPageView(XPageView::Options options);

}  // namespace ui
