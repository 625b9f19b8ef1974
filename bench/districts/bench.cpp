#include "bench/districts/bench.h"

#include <ctime>

#include "gamecore/modules/client.h"
#include "native/frame.h"
#include "native/message_dispatcher.h"
#include "tests/support/allocations.h"
#include "tests/support/log_watch.h"
#include "tests/support/own_process.h"

namespace {

std::map<std::string, std::function<void(Bench&)>>& benchmarks() {
  static std::map<std::string, std::function<void(Bench&)>> all;
  return all;
}

double threadMilliseconds() {
  timespec time;
  clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
  return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) / 1e6;
}

/// By how much the work moves the meter: 31 runs, or as few as 3 when they take more than two seconds.
double medianOf(double (*meter)(), const Bench::Work& work, const Bench::Work& undo) {
  std::vector<double> runs;
  const double end = threadMilliseconds() + 2000;
  while (runs.size() < 4 || (runs.size() < 32 && threadMilliseconds() < end)) {
    const double before = meter();
    work();
    const double after = meter();
    runs.push_back(after - before);
    if (undo) undo();
  }
  runs.erase(runs.begin());
  std::ranges::sort(runs);
  return runs[runs.size() / 2];
}

}  // namespace

void Bench::milliseconds(std::string_view what, double goal, const Work& work, const Work& undo) {
  figure(what, medianOf(threadMilliseconds, work, undo), goal, "ms");
}

void Bench::allocations(std::string_view what, long goal, const Work& work, const Work& undo) {
  const auto count = [] { return static_cast<double>(allocationCount()); };
  figure(what, medianOf(count, work, undo), static_cast<double>(goal), "allocations");
}

void Bench::figure(std::string_view what, double value, double goal, std::string_view unit) {
  fmt::print("  {:<56} {:>9.4g} {:<11} goal {:<7g} {}\n", what, value, unit, goal,
             value <= goal ? "" : "MISSED");
}

void Bench::frame() { client::update(1 / 60.0); }
void Bench::drawnFrame() { client::frame(1 / 60.0); }

void Bench::hear(MessageKey key, std::string_view body) {
  MessageDispatcher::getInstance().handlers.message(key.module, key.method,
                                                    static_cast<int>(kFrameHeader + body.size()), body);
}

Benchmark::Benchmark(std::string name, std::function<void(Bench&)> run) {
  benchmarks().emplace(std::move(name), std::move(run));
}

int main(int count, char** words) {
  setenv("SDL_VIDEODRIVER", "dummy", 0);
  setenv("SDL_AUDIODRIVER", "dummy", 0);
  bool allRan = true;
  for (const auto& benchmark : benchmarks()) {
    if (count > 1 && benchmark.first.find(words[1]) == std::string::npos) continue;
    const ProcessResult result = inOwnProcess([&] {
      LogWatch log;
      Bench game;
      benchmark.second(game);
      return log.takeErrors().empty();
    });
    fmt::print("{}\n{}", benchmark.first, result.output);
    allRan &= result.passed;
  }
  return allRan ? 0 : 1;
}
