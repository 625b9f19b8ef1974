/*
 * Keeps one dot per owner, which show() makes when needed and afterwards hides or shows; update()
 * asks the content function and passes its answer to show().
 */
#include "gamecore/ui/red_point.h"

#include "gamecore/ui/label.h"
#include "gamecore/ui/place.h"

namespace ui {

Own<Sprite> newRedPoint(const Text& text) {
  auto point = make<Sprite>("#common/reddot.png");
  if (!text.empty()) addChildEx(*point, newLabel(text, {.size = 14, .color = color::white}), {0.5f, 0.5f});
  return point;
}

void RedPoint::show(bool on, const Text& text) {
  // The text of a dot cannot be changed, so another text removes it and the next step makes a new
  // one. Hiding through update() passes "", which removes a dot with "3" in it but merely hides a
  // plain one.
  if (point_ && text.string() != text_) removeSelf(point_);
  if (on && !point_) {
    text_ = text.string();
    point_ = owner_.addChild(newRedPoint(text), 10);
    place();
  }
  if (point_) point_->setVisible(on);
}

void RedPoint::setOffset(Vec2 offset) {
  offset_ = offset;
  place();
}

void RedPoint::place() {
  if (point_) alignCenter(owner_, *point_, {1, 1}, offset_);
}

void RedPoint::follow(Content content) {
  content_ = std::move(content);
  update();
}

void RedPoint::update() {
  if (!content_) return;
  const auto text = content_();
  show(text.has_value(), text.value_or(""));
}

}  // namespace ui
