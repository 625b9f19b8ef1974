/*
 * Keeps the benchmarks, runs them and holds their figures against their goals. Benchmark objects
 * put themselves into a map before main() starts; main() walks it in order of name and gives each
 * a process with a new Bench.
 */
#include "bench/districts/bench.h"

#include "gamecore/modules/client.h"
#include "native/frame.h"
#include "native/message_dispatcher.h"
#include "tests/support/allocations.h"
#include "tests/support/log_watch.h"
#include "tests/support/own_process.h"

namespace {

// A static inside the function, because constructors in other files may run first and need the map
// to exist. Names must differ: emplace() ignores a second entry of the same name.
std::map<std::string, std::function<void(Bench&)>>& benchmarks() {
  static std::map<std::string, std::function<void(Bench&)>> all;
  return all;
}

}  // namespace

void Bench::milliseconds(std::string_view what, double goal, const Work& work, const Work& undo) {
  figure(what, figures::medianOf(figures::threadMilliseconds, work, undo), goal, "ms");
}

void Bench::allocations(std::string_view what, long goal, const Work& work, const Work& undo) {
  const auto count = [] { return static_cast<double>(allocationCount()); };
  figure(what, figures::medianOf(count, work, undo), static_cast<double>(goal), "allocations");
}

void Bench::figure(std::string_view what, double value, double goal, std::string_view unit) {
  figures::atMost(what, value, goal, unit);
}

void Bench::frame() { client::update(1 / 60.0); }
void Bench::drawnFrame() { client::frame(1 / 60.0); }

// Goes straight to the message handler; the length it is given counts the frame header too.
void Bench::hear(MessageKey key, std::string_view body) {
  MessageDispatcher::getInstance().handlers.message(key.module, key.method,
                                                    static_cast<int>(kFrameHeader + body.size()), body);
}

Benchmark::Benchmark(std::string name, std::function<void(Bench&)> run) {
  benchmarks().emplace(std::move(name), std::move(run));
}

int main(int count, char** words) {
  // The 0 keeps a driver that the caller has already set.
  setenv("SDL_VIDEODRIVER", "dummy", 0);
  setenv("SDL_AUDIODRIVER", "dummy", 0);
  bool allRan = true;
  for (const auto& benchmark : benchmarks()) {
    if (count > 1 && benchmark.first.find(words[1]) == std::string::npos) continue;
    const ProcessResult result = inOwnProcess([&] {
      // Made before the client, so that it also watches it being built. A single logged error
      // fails the benchmark.
      LogWatch log;
      Bench game;
      benchmark.second(game);
      return log.takeErrors().empty();
    });
    fmt::print("{}\n{}{}", benchmark.first, result.output, result.passed ? "" : "  FAILED\n");
    allRan &= result.passed;
  }
  return allRan ? 0 : 1;
}
