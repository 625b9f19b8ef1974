// Every window's first opening, each in a client that has opened no other: the longest drawn frame from the
// touch until the server's answer is shown. The practice server's own work is counted too.
//   WINDOW=BAG bench-game windows     only those whose name holds the word
#include <cstdlib>
#include <sstream>

#include "bench/districts/bench.h"
#include "engine/stage.h"
#include "gamecore/common/window_list.h"
#include "gamecore/modules/client.h"
#include "tests/support/examples.h"
#include "tests/support/own_process.h"

namespace {

constexpr double kGoal = 30;
constexpr std::size_t kNamed = 10;

/// The rest of each line that the child process prints behind this mark.
constexpr std::string_view kTold = "told: ";
std::vector<std::string> toldBy(const std::function<void(Bench&)>& child) {
  limitProcess();  // anew: all children together may take longer than a hung one
  const ProcessResult result = inOwnProcess([&child] {
    Bench game;
    child(game);
    return true;
  });
  if (!result.passed) throw std::runtime_error(result.output);
  std::vector<std::string> told;
  std::istringstream lines(result.output);
  for (std::string line; std::getline(lines, line);)
    if (line.starts_with(kTold)) told.push_back(line.substr(kTold.size()));
  return told;
}

/// The examples of the window checks, and the windows that open by their event alone.
std::vector<Example> everyWindow() {
  std::vector<Example> all = Examples::all();
  const auto names = toldBy([](Bench& game) {
    game.enter({.dormant = true});
    for (const ListedWindow& window : allWindows) fmt::print("{}{}\n", kTold, window.event->name());
  });
  for (const std::string& name : names)
    if (WindowEvent* event = WindowEvent::named(name); !std::ranges::count(all, event, &Example::window))
      all.push_back({.name = name, .window = event});
  if (const char* words = std::getenv("WINDOW"))
    std::erase_if(all, [words](const Example& one) { return one.name.find(words) == std::string::npos; });
  return all;
}

double longestFrameOfOpening(Bench& game, const Example& example) {
  const auto drawSomeFrames = [&game] {
    for (int frame = 0; frame < 3; ++frame) game.pass(1 / 60.0), client::draw();
  };
  WholeClient::Start start = example.start;
  start.dormant = start.drawn = true;
  game.enter(start);
  drawSomeFrames();
  if (example.before) example.before(game), drawSomeFrames();

  static double longest = 0, frameBegan = figures::threadMilliseconds();
  engine::Stage::root().everyFrame([](float) {
    client::draw();
    const double now = figures::threadMilliseconds();
    longest = std::max(longest, now - std::exchange(frameBegan, now));
  });
  if (example.show)
    example.show(game), game.pass(0.5);
  else
    game.open(*example.window, example.how);
  return longest;
}

void measureWindows(Bench&) {
  std::vector<std::pair<double, std::string>> openings;
  for (const Example& example : everyWindow()) {
    const auto told =
        toldBy([&](Bench& game) { fmt::print("{}{}\n", kTold, longestFrameOfOpening(game, example)); });
    openings.emplace_back(std::stod(told.at(0)), example.name);
  }
  std::ranges::sort(openings, std::greater());
  figures::withoutGoal("windows, dialogs and panels opened", static_cast<double>(openings.size()), "");
  figures::withoutGoal("the median", openings.at(openings.size() / 2).first, "ms");
  // The ten slowest, and whatever else misses the goal.
  for (std::size_t i = 0; i < openings.size() && (i < kNamed || openings[i].first > kGoal); ++i)
    figures::atMost(openings[i].second, openings[i].first, kGoal, "ms");
}

const Benchmark windows{"game/windows", measureWindows};

}  // namespace
