// Nodes that put their children in line by themselves.
#pragma once
#include <deque>

#include "gamecore/ui/names.h"

namespace ui {

/// Puts equal gaps between nodes, from the left or from the top, and gives the size they take together.
/// They are centred on the other axis.
Size lineUp(const std::vector<Ref<>>& nodes, Dir dir, float gap);
template <class T>
Size lineUp(const std::vector<Ref<T>>& nodes, Dir dir, float gap) {
  return lineUp(std::vector<Ref<>>(nodes.begin(), nodes.end()), dir, gap);
}

/// A row that stays as wide as what is in it: with the anchor (0.5, 0.5) it stays centred.
class AutoCenterPanel : public Node {
 public:
  explicit AutoCenterPanel(float gap = 10) : gap_(gap) { setAnchorPoint({0.5f, 0.5f}); }
  Ref<> addNode(Own<Node> node);
  void clear();

 private:
  std::vector<Ref<>> nodes_;
  float gap_;
};

/// A column that grows downwards, mostly as the content of a scroll view.
class FoldingMenuItem : public Node {
 public:
  explicit FoldingMenuItem(float gap = 0) : gap_(gap) {}
  Ref<> addNode(Own<Node> node);
  void clear();

 private:
  std::vector<Ref<>> nodes_;
  float gap_;
};

/// Lines stacked from the top edge downwards, as in a log. The stack grows with them up to a greatest height;
/// then the oldest lines leave.
class LabelContentUtil : public Node {
 public:
  struct Options {
    Size size = {200, 200};
    float maxHeight = 0;  // never below the height
    float gap = 4;        // above each line
  };
  explicit LabelContentUtil(Options options);

  void setSize(Size size);
  void setWidth(float width) { setSize({width, height_}); }
  void setHeight(float height) { setSize({getContentSize().width, height}); }
  /// A value below the height is ignored.
  void setMaxHeight(float height);
  void setGap(float gap) { gap_ = gap; }

  /// The line's anchor becomes (anchorX, 0).
  Ref<> addNode(Own<Node> node, float anchorX = 0, float x = 0);
  template <class T>
  Ref<T> addNode(Own<T> node, float anchorX = 0, float x = 0) {
    const Ref<T> ref(node.get());
    addNode(Own<Node>(std::move(node)), anchorX, x);
    return ref;
  }
  void clear();

  /// What the lines take, gaps included.
  float getRealContentHeight() const { return used_; }

 private:
  struct Line {
    Ref<> node;
    float height;  // with the gap above it
  };
  void place();

  std::deque<Line> lines_;
  float height_, maxHeight_, gap_, used_ = 0;
};

}  // namespace ui
