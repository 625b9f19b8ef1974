// For buttons that stay as they are and spend without asking: two quick taps on them would pay twice. What
// changes, moves or comes up after the first tap needs no guard (docs/ui.md). A reply may rebuild the button,
// so the window keeps the guard:
//
//   buy->onClick([this] { if (guard_.admits()) ... });
#pragma once
#include <cstdint>

#include "gamecore/util/clock.h"

namespace ui {

class DoubleTouchGuard {
 public:
  /// False for a moment after it was last true. Where one guard serves several buttons, `thing` tells them
  /// apart: two quick taps on different things both count.
  bool admits(std::int64_t thing = 0) {
    constexpr std::int64_t milliseconds = 400;
    if (thing == thing_ && getTimer() < admitsFrom_) return false;
    admitsFrom_ = getTimer() + milliseconds;
    thing_ = thing;
    return true;
  }

 private:
  std::int64_t admitsFrom_ = 0, thing_ = 0;
};

}  // namespace ui
