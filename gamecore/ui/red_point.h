// The red dot that says: there is something for you here.
#pragma once
#include <functional>
#include <optional>
#include <string>

#include "gamecore/ui/names.h"
#include "gamecore/ui/text.h"

namespace ui {

/// A dot with an optional character or two in it.
Own<Sprite> newRedPoint(const Text& text = {});

/// The dot at the top right corner of a node, made when it is first shown.
class RedPoint {
 public:
  explicit RedPoint(Node& owner) : owner_(owner) {}

  void show(bool on, const Text& text = {});
  bool isShown() const { return point_ && point_->isVisible(); }
  void setOffset(Vec2 offset);

  /// What decides about the dot: nothing hides it, "" shows it, a text stands inside it.
  using Content = std::function<std::optional<Text>()>;
  void follow(Content content);
  void update();

 private:
  void place();
  Node& owner_;
  Ref<Sprite> point_;
  std::string text_;
  Vec2 offset_ = {2, 5};
  Content content_;
};

}  // namespace ui
