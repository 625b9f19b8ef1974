// The client's own millisecond clock.
#pragma once
#include <cstdint>

/// Milliseconds that never decrease; only differences mean something.
std::int64_t getTimer();

/// Lets a test or a run without a screen drive the clock by hand; null goes back to the machine's clock.
void setTimerSource(std::int64_t (*now)());
