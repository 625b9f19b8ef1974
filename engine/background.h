// Work done off the main thread, with its answer back on the main thread.
#pragma once
#include <functional>
#include <memory>

namespace engine::background {

/// `work` runs off the main thread, one after the other; what it returns runs on the main thread.
using Answer = std::function<void()>;
/// Both are destroyed on the main thread.
void run(std::function<Answer()> work);

/// A callback that work may copy into its answer. What the callback holds is not copied with it, since the
/// count of a Ref must only change on the main thread.
template <class Result>
auto shared(std::function<void(Result)> done) {
  return [one = std::make_shared<std::function<void(Result)>>(std::move(done))](Result result) {
    (*one)(std::move(result));
  };
}

/// Runs the answers that have arrived; called once a frame.
void deliver();

/// Waits for all work and runs its answers; for tests and whoever steps time by hand.
void finish();
/// Only waits: the answers come with the next frame.
void wait();

/// Drops the work that has not begun, and all answers. Before the process ends, since work uses what is
/// destroyed then.
void stop();

}  // namespace engine::background
