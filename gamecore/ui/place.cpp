/*
 * Works out positions from the current sizes of nodes, so a node that is resized later must be
 * placed again.
 */
#include "gamecore/ui/place.h"

namespace ui {

Ref<Sprite9> addBackground(Node& node, std::string_view image, float margin) {
  const Size size = node.getContentSize();
  return addChildEx(node, make<Sprite9>(image, Size{size.width - 2 * margin, size.height - 2 * margin}),
                    {0.5f, 0.5f});
}

Vec2 pointIn(const Node& node, Vec2 fraction, Vec2 offset) {
  const Size size = node.getContentSize();
  return Vec2{size.width * fraction.x, size.height * fraction.y} + offset;
}

void alignCenter(const Node& target, Node& child, Vec2 fraction, Vec2 offset) {
  child.setPosition(pointIn(target, fraction, offset));
}

void setOffset(Node& node, Vec2 by) { node.setPosition(node.getPosition() + by); }

void layoutAverage(Node& container) {
  const auto count = container.getChildrenCount();
  // At least 1, so that an empty container does not divide by zero.
  const float share = container.getContentSize().width / static_cast<float>(std::max<std::size_t>(count, 1));
  for (std::size_t i = 0; i < count; ++i) {
    Node& child = container.childAt(i);
    const float width = child.getContentSize().width * child.getScaleX();
    const float middle = share * (static_cast<float>(i) + 0.5f);
    // Corrects for the anchor, so that the child's middle lands on `middle`. Three children in a
    // width of 300 have middles 50, 150 and 250; a first child 40 wide with anchor 0 is put at 30.
    child.setPositionX(middle + (child.getAnchorPoint().x - 0.5f) * width);
  }
}

void removeSelf(const Ref<>& node) {
  if (node) node->removeFromParent();
}

}  // namespace ui
