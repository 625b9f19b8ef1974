#include "gamecore/util/clock.h"

#include <time.h>

#include <chrono>

namespace {

std::int64_t machineClock() {
#ifdef CLOCK_BOOTTIME
  // The standard clock of Android stands still while the device sleeps, and cooldowns would with it.
  timespec now{};
  if (clock_gettime(CLOCK_BOOTTIME, &now) == 0)
    return std::int64_t{now.tv_sec} * 1000 + now.tv_nsec / 1000000;
#endif
  using namespace std::chrono;
  return duration_cast<milliseconds>(steady_clock::now().time_since_epoch()).count();
}

std::int64_t (*source)() = machineClock;

}  // namespace

std::int64_t getTimer() { return source(); }

void setTimerSource(std::int64_t (*now)()) { source = now ? now : machineClock; }
