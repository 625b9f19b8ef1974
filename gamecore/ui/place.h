// Putting nodes into windows, and taking them out again.
//
//   ui::addChild(*this, ui::newSpr("#common/gold.png"), at(40, 20).anchor(0, 0.5f).z(2));
//   title_ = form_.add("title", ui::newLabel("背包"));
#pragma once
#include <optional>

#include "gamecore/ui/layout.h"
#include "gamecore/ui/names.h"

/// Where and how a child is added; what is not said stays as the child has it.
class At {
 public:
  At() = default;
  At(Vec2 position) : position_(position) {}
  At anchor(float x, float y) const {
    At changed = *this;
    changed.anchor_ = Vec2{x, y};
    return changed;
  }
  At z(int z) const {
    At changed = *this;
    changed.z_ = z;
    return changed;
  }

  void apply(Node& child) const {
    if (anchor_) child.setAnchorPoint(*anchor_);
    if (position_) child.setPosition(*position_);
  }
  int z() const { return z_; }

 private:
  std::optional<Vec2> position_, anchor_;
  int z_ = 0;
};

inline At at(float x, float y) { return At(Vec2{x, y}); }
inline At at(Vec2 position) { return At(position); }
/// For children that are placed by their layout key.
inline At anchored(float x, float y) { return At().anchor(x, y); }

namespace ui {

template <class T>
Ref<T> addChild(Node& parent, Own<T> child, const At& place = {}) {
  place.apply(*child);
  return parent.addChild(std::move(child), place.z());
}
template <class Parent, class T>
Ref<T> addChild(const Ref<Parent>& parent, Own<T> child, const At& place = {}) {
  return addChild(*parent, std::move(child), place);
}

/// Fills the node with a stretched picture, under what is added later. A margin keeps rows of a list apart.
Ref<Sprite9> addBackground(Node& node, std::string_view image, float margin = 0);

/// A point of the node as fractions of its size, moved by an offset.
Vec2 pointIn(const Node& node, Vec2 fraction, Vec2 offset = {});

/// Adds the child at such a point of its parent.
template <class T>
Ref<T> addChildEx(Node& parent, Own<T> child, Vec2 fraction, Vec2 offset = {}, const At& place = {}) {
  place.apply(*child);
  child->setPosition(pointIn(parent, fraction, offset));
  return parent.addChild(std::move(child), place.z());
}

template <class Parent, class T>
Ref<T> addChildEx(const Ref<Parent>& parent, Own<T> child, Vec2 fraction, Vec2 offset = {},
                  const At& place = {}) {
  return addChildEx(*parent, std::move(child), fraction, offset, place);
}

/// Moves a child to such a point of the target.
void alignCenter(const Node& target, Node& child, Vec2 fraction = {0.5f, 0.5f}, Vec2 offset = {});
void setOffset(Node&, Vec2 by);
/// Spreads the children evenly across the container's width.
void layoutAverage(Node& container);

/// Gone already: nothing happens.
void removeSelf(const Ref<>& node);
inline void removeSelf(Node* node) {
  if (node) node->removeFromParent();
}
inline bool isExist(const Ref<>& node) { return static_cast<bool>(node); }

}  // namespace ui
