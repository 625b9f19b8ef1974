/*
 * Arranges children in rows and columns and sizes their parent to match. lineUp() measures all
 * nodes first and places them in a second pass; the row and column classes call it again after
 * each added node. LabelContentUtil instead remembers the height of each line, drops the oldest
 * ones when the sum passes the limit, and restacks the rest from the top.
 */
#include "gamecore/ui/stack.h"

namespace ui {

Size lineUp(const std::vector<Ref<>>& nodes, Dir dir, float gap) {
  const auto sizeOf = [](const Ref<>& node) {
    const Size size = node->getContentSize();
    // Scaled nodes count with the size they show on screen.
    return Size{size.width * node->getScaleX(), size.height * node->getScaleY()};
  };
  Size all;
  // These references name the sides of the total by direction, so one loop measures rows and
  // columns alike.
  float& along = dir == Dir::HOR ? all.width : all.height;
  float& across = dir == Dir::HOR ? all.height : all.width;
  for (const auto& node : nodes) {
    const Size size = sizeOf(node);
    // The first node has no gap before it: widths 30 and 50 with a gap of 10 make 90.
    along += (dir == Dir::HOR ? size.width : size.height) + (node == nodes.front() ? 0 : gap);
    across = std::max(across, dir == Dir::HOR ? size.height : size.width);
  }
  float from = 0;
  for (const auto& node : nodes) {
    const Size size = sizeOf(node);
    // Columns count down from the top edge because y grows upwards, which is why the total height
    // must be known beforehand.
    const Vec2 corner = dir == Dir::HOR ? Vec2{from, (all.height - size.height) / 2}
                                        : Vec2{(all.width - size.width) / 2, all.height - from - size.height};
    const Vec2 anchor = node->getAnchorPoint();
    // Moves from the lower left corner to the node's own anchor, so nodes with different anchors
    // still line up.
    node->setPosition(corner + Vec2{anchor.x * size.width, anchor.y * size.height});
    from += (dir == Dir::HOR ? size.width : size.height) + gap;
  }
  return all;
}

Ref<> AutoCenterPanel::addNode(Own<Node> node) {
  nodes_.push_back(addChild(std::move(node)));
  setContentSize(lineUp(nodes_, Dir::HOR, gap_));
  return nodes_.back();
}

void AutoCenterPanel::clear() {
  nodes_.clear();
  removeAllChildren();
  setContentSize({});
}

Ref<> FoldingMenuItem::addNode(Own<Node> node) {
  nodes_.push_back(addChild(std::move(node)));
  setContentSize(lineUp(nodes_, Dir::VER, gap_));
  return nodes_.back();
}

void FoldingMenuItem::clear() {
  nodes_.clear();
  removeAllChildren();
  setContentSize({});
}

// --- LabelContentUtil ---

LabelContentUtil::LabelContentUtil(Options options)
    : Node(options.size),
      height_(options.size.height),
      maxHeight_(std::max(options.maxHeight, height_)),
      gap_(options.gap) {}

void LabelContentUtil::setSize(Size size) {
  height_ = size.height;
  maxHeight_ = std::max(maxHeight_, height_);
  setContentSize(size);
  place();
}

void LabelContentUtil::setMaxHeight(float height) {
  // Measured against the present height, which may have grown with the lines, so a lower limit
  // cannot cut into lines already shown.
  if (height >= getContentSize().height) maxHeight_ = height;
}

Ref<> LabelContentUtil::addNode(Own<Node> node, float anchorX, float x) {
  // With the anchor at the bottom, the y that place() sets is the line's lower edge.
  node->setAnchorPoint({anchorX, 0});
  node->setPositionX(x);
  const float height = gap_ + node->getContentSize().height;
  const Ref<> line = addChild(std::move(node));
  // The height is kept as it was counted, so dropping the line later takes exactly that much off
  // used_, even if the node has changed or gone.
  lines_.push_back({line, height});
  used_ += height;
  // The newest line stays, also when it is taller than the log may be.
  while (used_ > maxHeight_ && lines_.size() > 1) {
    if (lines_.front().node) lines_.front().node->removeFromParent();
    used_ -= lines_.front().height;
    lines_.pop_front();
  }
  place();
  return line;
}

void LabelContentUtil::place() {
  // Few lines still start at the top of the full height: two of 24 in a height of 200 stand at 176
  // and 152. When the lines need 260, the node becomes 260 high and they start there.
  float y = std::max(height_, used_);
  setContentSize({getContentSize().width, y});
  for (const Line& line : lines_) {
    y -= line.height;
    if (line.node) line.node->setPositionY(y);
  }
}

void LabelContentUtil::clear() {
  lines_.clear();
  used_ = 0;
  removeAllChildren();
  // With used_ at 0 this shrinks the node back to its basic height.
  place();
}

}  // namespace ui
