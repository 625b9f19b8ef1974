// Dims the whole screen and swallows every touch while something has to be waited for.
#pragma once
#include "gamecore/ui/names.h"

class WaitingView : public Node {
 public:
  /// It stands with its origin in the middle of the screen; `dimming` is a fraction.
  explicit WaitingView(float dimming = 0.5f);

  void startWaiterEffect();
  void stopWaiterEffect();

 private:
  Ref<Sprite> waiter_;
};
