#include "gamecore/common/waiting_view.h"

#include "engine/canvas.h"

WaitingView::WaitingView(float dimming) {
  const Size screen = engine::canvas::size();
  const auto dark = addChild(make<Layer>(screen, Color{0, 0, 0, static_cast<std::uint8_t>(dimming * 255)}));
  dark->setPosition(-screen.width / 2, -screen.height / 2);
  onTouch({.began = [](const Touch&) { return true; }});
}

void WaitingView::startWaiterEffect() {
  if (!waiter_) waiter_ = addChild(make<Sprite>("other/waiterqq.png"));
  waiter_->stopAllActions();
  waiter_->setRotation(0);
  waiter_->runAction(
      action::forever(action::sequence(action::rotateTo(0.8f, 180), action::rotateTo(0.8f, 360))));
}

void WaitingView::stopWaiterEffect() {
  if (waiter_) waiter_->removeFromParent();
}
