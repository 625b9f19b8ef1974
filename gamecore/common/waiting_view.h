// Keeps the player from touching anything while the client waits.
#pragma once
#include "gamecore/ui/base_layer.h"

class WaitingView : public ui::BaseLayer {
 public:
  /// Darkens the screen by this share.
  explicit WaitingView(float alpha = 0.5f);

  /// A turning wheel.
  void startWaiterEffect();
  void stopWaiterEffect();
  bool onTouchBegan(const Touch&) override { return true; }

 private:
  Ref<> waiter_;
};
