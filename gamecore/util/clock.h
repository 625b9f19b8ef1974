// The client's own millisecond clock, and the one on the wall of the game's servers.
#pragma once
#include <cstdint>

/// Milliseconds that never decrease; only differences mean something.
std::int64_t getTimer();

/// Lets a test or a run without a screen drive the clock by hand; null goes back to the machine's clock.
void setTimerSource(std::int64_t (*now)());

/// Seconds by which the servers are ahead of Greenwich. All hours and days of the game data mean theirs.
inline constexpr std::int64_t serverZone = 8 * 3600;
