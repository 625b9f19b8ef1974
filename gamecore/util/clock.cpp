#include "gamecore/util/clock.h"

#include <chrono>

namespace {

std::int64_t machineClock() {
  using namespace std::chrono;
  return duration_cast<milliseconds>(steady_clock::now().time_since_epoch()).count();
}

std::int64_t (*source)() = machineClock;

}  // namespace

std::int64_t getTimer() { return source(); }

void setTimerSource(std::int64_t (*now)()) { source = now ? now : machineClock; }
