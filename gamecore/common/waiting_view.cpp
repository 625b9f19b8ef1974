/*
 * Darkens the screen and shows a wheel that turns without end; starting again replaces the wheel.
 */
#include "gamecore/common/waiting_view.h"

#include "gamecore/ui/place.h"
#include "gamecore/ui/sprite.h"

WaitingView::WaitingView(float alpha) : BaseLayer(ui::Touches::swallowed) {
  // The share becomes a whole number up to 255: 0.5 gives 127.
  ui::addDimming(*this, static_cast<int>(alpha * 255));
}

void WaitingView::startWaiterEffect() {
  stopWaiterEffect();
  waiter_ = ui::addChild(*this, ui::newSpr("other/waiterqq.png"), at(0, 0));
  waiter_->runAction(action::forever(action::rotateBy(1.6f, 360)));
}

void WaitingView::stopWaiterEffect() { ui::removeSelf(std::exchange(waiter_, nullptr)); }
