// Work done off the main thread, with its answer back on the main thread.
#pragma once
#include <functional>

namespace engine::background {

/// `work` runs off the main thread, one after the other; what it returns runs on the main thread.
using Answer = std::function<void()>;
void run(std::function<Answer()> work);

/// Runs the answers that have arrived; called once a frame.
void deliver();

/// Waits for all work and runs its answers; for tests and whoever steps time by hand.
void finish();
/// Only waits: the answers come with the next frame.
void wait();

}  // namespace engine::background
