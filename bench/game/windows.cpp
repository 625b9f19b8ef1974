// Every window's first opening, each in a client that has opened no other: the longest drawn frame from the
// touch until the server's answer is shown. The practice server's own work is counted too.
//   WINDOW=BAG bench-game windows     only those whose name holds the word
#include <unistd.h>

#include <sstream>

#include "bench/districts/bench.h"
#include "engine/background.h"
#include "engine/stage.h"
#include "gamecore/common/window_list.h"
#include "gamecore/modules/client.h"
#include "tests/support/examples.h"
#include "tests/support/own_process.h"

namespace {

constexpr double kGoal = 30;
constexpr std::size_t kNamed = 10;
constexpr std::string_view kMark = "opened ";  // begins the line in which a child process tells its figure

bool isWanted(std::string_view name) {
  const char* word = std::getenv("WINDOW");
  return !word || name.find(word) != name.npos;
}

void enterWorld(Bench& game, WholeClient::Start start) {
  start.dormant = start.drawn = true;
  game.enter(start);
}

void drawSomeFrames(Bench& game) {
  for (int frame = 0; frame < 3; ++frame) game.pass(1 / 60.0), client::draw();
}

[[gnu::noinline]] void measureOpening(Bench& game, const Example& example) {
  static double longest = 0, frameBegan = figures::threadMilliseconds();
  engine::Stage::onFrame([](float) {
    client::draw();
    const double now = figures::threadMilliseconds();
    longest = std::max(longest, now - std::exchange(frameBegan, now));
  });
  if (example.show)
    example.show(game), game.pass(0.5);
  else
    game.open(*example.window, example.how);
  fmt::print("{}{} {}\n", kMark, longest, example.name);
  std::fflush(stdout);
}

/// Those that open by their event alone, each in a copy of one client.
bool measurePlainWindows() {
  Bench game;
  enterWorld(game, {.veteran = true});
  drawSomeFrames(game);
  engine::background::stop();
  for (const ListedWindow& window : allWindows) {
    const Example plain = {.name = std::string(window.event->name()), .window = window.event};
    if (std::ranges::count(Examples::all(), window.event, &Example::window) || !isWanted(plain.name))
      continue;
    const ProcessResult copy = inOwnProcess([&]() -> bool {
      if (window.view()) game.close(*window.event);  // it came up by itself
      drawSomeFrames(game);
      measureOpening(game, plain);
      _exit(0);  // the threads that an orderly end waits for were not copied
    });
    fmt::print("{}", copy.output);
    if (!copy.passed) return false;
  }
  return true;
}

bool measureExample(const Example& example) {
  Bench game;
  enterWorld(game, example.start);
  drawSomeFrames(game);
  if (example.before) example.before(game);
  drawSomeFrames(game);
  measureOpening(game, example);
  return true;
}

void measureWindows(Bench&) {
  std::vector<std::pair<double, std::string>> openings;
  const auto collect = [&openings](const std::function<bool()>& measure) {
    limitProcess();  // anew: all of them together may take longer than a hung one
    const ProcessResult result = inOwnProcess(measure);
    if (!result.passed) throw std::runtime_error(result.output);
    std::istringstream lines(result.output);
    for (std::string line; std::getline(lines, line);)
      if (line.starts_with(kMark))
        openings.emplace_back(std::stod(line.substr(kMark.size())), line.substr(line.rfind(' ') + 1));
  };
  collect(measurePlainWindows);
  for (const Example& example : Examples::all())
    if (isWanted(example.name)) collect([&] { return measureExample(example); });

  std::ranges::sort(openings, std::greater());
  figures::withoutGoal("windows, dialogs and panels opened", static_cast<double>(openings.size()), "");
  figures::withoutGoal("the median", openings.at(openings.size() / 2).first, "ms");
  // The ten slowest, and whatever else misses the goal.
  for (std::size_t i = 0; i < openings.size() && (i < kNamed || openings[i].first > kGoal); ++i)
    figures::atMost(openings[i].second, openings[i].first, kGoal, "ms");
}

const Benchmark windows{"game/windows", measureWindows};

}  // namespace
