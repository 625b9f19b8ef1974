/*
 * Reads the calling thread's processor clock around a piece of work and prints the result beside
 * its goal. medianOf and ratioOf gather runs and leave it to percentile to pick the middle one.
 * Upper limits in seconds or milliseconds are stretched on a slow machine by a factor measured
 * once, on first use. A missed goal is only printed, so the caller does not learn of it.
 */
#include "bench/figures.h"

#include <fmt/format.h>
#include <sys/resource.h>

#include <algorithm>
#include <cstdio>
#include <ctime>
#include <random>

namespace figures {
namespace {

void print(std::string_view what, double value, std::string_view unit, std::string_view goal, bool reached) {
  const std::string number = value < 1000 ? fmt::format("{:.3g}", value) : fmt::format("{:.0f}", value);
  std::string line =
      fmt::format("  {:<64} {:>8} {:<13} {:<14} {}", what, number, unit, goal, reached ? "" : "MISSED");
  // An empty unit, goal or mark leaves padding at the end, which is cut off.
  line.erase(line.find_last_not_of(' ') + 1);
  fmt::print("{}\n", line);
  std::fflush(stdout);
}

/// How many times as long as on the machine for which the goals in seconds were set; at least 1.
double slowness() {
  // The generator starts from its default seed, so each run sorts the same 200,000 numbers. At 18
  // ms the factor is 1.5; a faster machine keeps 1, so goals never tighten.
  static const double slowness = [] {
    constexpr double there = 12;  // milliseconds
    std::vector<std::uint32_t> numbers(200'000);
    const double here = medianOf(threadMilliseconds, [&numbers] {
      std::ranges::generate(numbers, std::minstd_rand());
      std::ranges::sort(numbers);
    });
    return std::max(1.0, here / there);
  }();
  return slowness;
}

// With a factor of 1.5 a goal of 16 ms becomes 24 ms, while counts, megabytes and ratios stay as
// they are.
double onThisMachine(double goal, std::string_view unit) {
  return unit == "ms" || unit == "s" ? goal * slowness() : goal;
}

}  // namespace

double threadMilliseconds() {
  timespec time;
  clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
  return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) / 1e6;
}

double millisecondsOf(const Work& work) {
  const double before = threadMilliseconds();
  work();
  return threadMilliseconds() - before;
}

double medianOf(double (*meter)(), const Work& work, const Work& undo) {
  std::vector<double> runs;
  const double end = threadMilliseconds() + 2000;
  // Four runs are made however long they take, so three remain without the first. The time that
  // undo takes is not in a run but does use up the two seconds.
  while (runs.size() < 4 || (runs.size() < 32 && threadMilliseconds() < end)) {
    const double before = meter();
    work();
    const double after = meter();
    runs.push_back(after - before);
    if (undo) undo();
  }
  runs.erase(runs.begin());
  return percentile(std::move(runs), 50);
}

double ratioOf(const Work& work, const Work& bare) {
  std::vector<double> ratios;
  // An odd number of turns makes the median one of the measured ratios. Pairing them keeps a slow
  // spell from hitting one side alone.
  for (int turn = 0; turn < 101; ++turn) ratios.push_back(millisecondsOf(work) / millisecondsOf(bare));
  return percentile(std::move(ratios), 50);
}

// Of 31 values, 50 picks index 15, the middle. 100 would give index 31 and is held to 30. An empty
// list makes at() throw.
double percentile(std::vector<double> values, int percent) {
  std::ranges::sort(values);
  return values.at(std::min(values.size() * static_cast<std::size_t>(percent) / 100, values.size() - 1));
}

double peakMegabytes() {
  rusage usage;
  getrusage(RUSAGE_SELF, &usage);
  // Linux gives this in kilobytes.
  return static_cast<double>(usage.ru_maxrss) / 1024;
}

void heading(std::string_view text) {
  fmt::print("{} (goals in seconds: {:.2f} times)\n", text, slowness());
  std::fflush(stdout);
}

void atMost(std::string_view what, double value, double goal, std::string_view unit) {
  goal = onThisMachine(goal, unit);
  print(what, value, unit, fmt::format("at most {:.3g}", goal), value <= goal);
}

// The goal is used as given, whatever the unit and the machine.
void atLeast(std::string_view what, double value, double goal, std::string_view unit) {
  print(what, value, unit, fmt::format("at least {:g}", goal), value >= goal);
}

void withoutGoal(std::string_view what, double value, std::string_view unit) {
  print(what, value, unit, "", true);
}

}  // namespace figures
