// Messages of the phone's side that come while the player is away. They wait, and are heard in their order a
// moment after the player is back.
#pragma once
#include <deque>
#include <functional>

#include "gamecore/util/signal.h"

class HeldWork {
 public:
  /// At once, or behind what waits.
  void run(std::function<void()> work);
  void hold();
  /// What waits runs two seconds later, unless it is held again by then.
  void release();

 private:
  void replay();

  bool held_ = false;
  std::deque<std::function<void()>> waiting_;
  Subscription replay_;
};
