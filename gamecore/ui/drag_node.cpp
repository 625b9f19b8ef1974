#include "gamecore/ui/drag_node.h"

#include "engine/stage.h"

namespace ui {

namespace {
constexpr float dragStart = 10;    // points a finger moves before it is no tap any more
constexpr float wheelStep = 60;    // points a notch
constexpr float wheelFlick = 600;  // points a second, enough to turn a page
}  // namespace

DragNode::DragNode(Dir dir, Size view) : ClipNode(view), dir_(dir) {
  touch_ = &onTouch({.began =
                         [this](const Touch& touch) {
                           if (finger_.value_or(touch.id) != touch.id) return false;
                           if (!mayDrag() || !containsWorldPoint(touch.location)) return false;
                           finger_ = touch.id;
                           dragging_ = false;
                           speed_ = way_ = 0;
                           onGrabbed();
                           return true;
                         },
                     .moved = [this](const Touch& touch) { move(touch); },
                     .ended = [this](const Touch&) { release(true); },
                     .cancelled = [this](const Touch&) { release(false); },
                     .swallow = false,
                     .beforeChildren = true,
                     .meaning = [](Vec2) { return engine::Meaning{}; }});
  engine::Stage::onWheel(*this, [this](float notches) {
    if (!touch_->enabled || !mayDrag() || dragging_) return false;
    onGrabbed();
    // What runs sideways is mostly pages, which only a flick turns.
    const bool flicks = dir_ != Dir::VER;
    onDragged(notches * (flicks ? 1 : wheelStep));
    onReleased(flicks ? notches * wheelFlick : 0);
    return true;
  });
  everyFrame([this](float seconds) {
    // The finger's speed, smoothed over a few frames.
    if (dragging_ && seconds > 0)
      speed_ += (std::exchange(way_, 0.0f) / seconds - speed_) * std::min(1.0f, seconds * 20);
  });
}

void DragNode::move(const Touch& touch) {
  if (!dragging_) {
    const Vec2 way = touch.location - touch.start;
    const float across = dir_ == Dir::VER ? way.x : way.y;
    if (std::abs(along(way)) <= dragStart || std::abs(along(way)) < std::abs(across)) return;
    dragging_ = true;
    touch.takeOver();
  }
  const float by = along(touch.location) - along(touch.previous);
  way_ += by;
  onDragged(by);
}

void DragNode::setScrollEnabled(bool on) {
  touch_->enabled = on;
  if (!on) finger_.reset();  // it won't be heard of again
}

void DragNode::release(bool keepsMoving) {
  finger_.reset();
  // Also after a tap, which may have stopped the content between two pages or beyond its end.
  const bool dragged = std::exchange(dragging_, false);
  onReleased(dragged && keepsMoving ? speed_ : 0);
}

}  // namespace ui
