// Adds widgets to one node by the keys of one layout file.
//
//   LayoutPlacer put_{"VaryBossView", *this};
//   put_(ui::newLabel("操作"), "actionTitle");
//   put_.left(ui::newLabel("剩余次数："), "remain");
#pragma once
#include "gamecore/ui/place.h"

class LayoutPlacer {
 public:
  LayoutPlacer(std::string_view view, Node& parent) : layout_(view), parent_(&parent) {}

  /// By its middle.
  template <class T>
  Ref<T> operator()(Own<T> node, std::string_view key, const At& place = anchored(0.5f, 0.5f)) const {
    return ui::addChildAuto(layout_, *parent_, std::move(node), key, place);
  }
  /// By the middle of its left edge.
  template <class T>
  Ref<T> left(Own<T> node, std::string_view key) const {
    return (*this)(std::move(node), key, anchored(0, 0.5f));
  }
  /// By its lower left corner.
  template <class T>
  Ref<T> corner(Own<T> node, std::string_view key) const {
    return (*this)(std::move(node), key, anchored(0, 0));
  }
  Vec2 operator[](std::string_view key) const { return layout_[key]; }

  /// The same layout for another node.
  LayoutPlacer into(Node& parent) const { return {layout_.view(), parent}; }
  /// Replaces `group` by an empty node over the whole parent, for widgets that are built anew together.
  LayoutPlacer renew(Ref<>& group) const {
    ui::removeSelf(group);
    group = parent_->addChild(make<Node>(parent_->getContentSize()));
    return into(*group);
  }

 private:
  Layout layout_;
  Node* parent_;
};
