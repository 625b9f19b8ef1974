// For buttons that spend without asking. The server's reply can come between the two halves of a double
// touch and move another offer under the finger, so the window keeps the guard, not the button:
//
//   buy->onClick([this] { if (guard_.admits()) ... });
#pragma once
#include <cstdint>

#include "gamecore/util/clock.h"

namespace ui {

class DoubleTouchGuard {
 public:
  /// False for a moment after it was last true.
  bool admits() {
    constexpr std::int64_t milliseconds = 400;
    if (getTimer() < admitsFrom_) return false;
    admitsFrom_ = getTimer() + milliseconds;
    return true;
  }

 private:
  std::int64_t admitsFrom_ = 0;
};

}  // namespace ui
