/*
 * Lays copies of one still picture along a straight line, one per frame, and fades them until the
 * trail is gone. The constructor lays the first copy. After that the frame callback fades what is
 * there and lays the next, or, once the last copy is laid and none is visible, removes the node
 * and calls `done`.
 */
#include "gamecore/scene/effects/can_yi_view.h"

#include <cmath>

#include "gamecore/log/log.h"
#include "gamecore/ui/place.h"

CanYiView::CanYiView(AnimationView::Still ghost, Vec2 way, std::function<void()> done)
    : ghost_(std::move(ghost)), done_(std::move(done)) {
  constexpr float apart = 25;
  // A way of 100 gives 4 steps of 25, so five copies at 0 to 100; a way of 0 gives a single copy.
  allnum_ = std::hypot(way.x, way.y) / apart;
  step_ = allnum_ > 0 ? way * (1 / allnum_) : Vec2{};
  lay();
  everyFrame([this](float) { update(); });
}

/// A new one joins in every frame, and the older fade the faster.
void CanYiView::update() {
  bool visible = false;
  // Three copies lose 30, 20 and 10 in this frame, the oldest the most.
  int fading = 10 * static_cast<int>(mclist_.size());
  for (const auto& ghost : mclist_) {
    const int opacity = ghost->getOpacity();
    if (opacity > 0) {
      ghost->setOpacity(opacity - fading);
      visible |= opacity >= fading;
    }
    fading -= 10;
  }
  if (static_cast<float>(count_) <= allnum_) return lay();
  if (visible) return;
  // Taken out first, because removing the node may destroy it and its members.
  const auto done = std::move(done_);
  removeFromParent();
  if (done) done();
}

void CanYiView::lay() {
  const Vec2 corner = {ghost_.place.x, ghost_.place.y};
  const auto ghost = ui::addChild(*this, make<Sprite>(ghost_.picture),
                                  at(corner + step_ * static_cast<float>(count_++)).anchor(0, 0));
  ghost->setFlippedX(ghost_.flipped);
  mclist_.push_back(ghost);
}

void AnimationManager::showCanYiEffect(const Animations& body, int dir, Node& layer, Vec2 from, Vec2 to,
                                       std::function<void()> done) {
  if (!body.fashionAnimate()) return Log::debug("animation", "a figure without a body leaves no trail");
  auto ghost = body.fashionAnimate()->getCurrentInfo(ACTION_STAND, dir);
  ui::addChild(layer, make<CanYiView>(std::move(ghost), to - from, std::move(done)), at(from));
}
