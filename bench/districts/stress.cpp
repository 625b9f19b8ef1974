// Plays the veteran at random. It fails on a crash and on whatever is logged as an error.
//   SEED=7 TOUCHES=20000 build/dev/bench/bench-districts stress
#include <fmt/ranges.h>

#include <cstdlib>
#include <random>

#include "bench/districts/bench.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/ui/ui.h"
#include "practice/rules.h"

namespace {

// A value that is no number gives 0 and not the default, as atoi does.
int fromEnvironment(const char* name, int otherwise) {
  const char* value = std::getenv(name);
  return value ? std::atoi(value) : otherwise;
}

// A hidden node ends the search for its whole branch, since its children are not shown either. A
// button yields its centre in world coordinates, which is where a touch has to land.
void collectButtons(const Node& node, std::vector<Vec2>& places) {
  if (!node.isVisible()) return;
  if (dynamic_cast<const ui::Button*>(&node)) {
    const Size size = node.getContentSize();
    places.push_back(node.convertToWorldSpace({size.width / 2, size.height / 2}));
  }
  for (std::size_t i = 0; i < node.getChildrenCount(); ++i) collectButtons(node.childAt(i), places);
}

/// The buttons of the frontmost layer that has any.
std::vector<Vec2> buttonsInFront() {
  std::vector<Vec2> places;
  // From front to back, and a layer is searched only while nothing has been found. So a window's
  // buttons hide those of the main screen.
  for (const auto& layer : {LayerManager::alertLayer, LayerManager::windowLayer, LayerManager::uiLayer})
    if (layer && places.empty()) collectButtons(*layer, places);
  return places;
}

/// After a cut line or a visit to the list of characters.
bool isInWorldOrReturns(Bench& game) {
  // Gives up after 30 passes of one second. Either label may be on screen, so both are tried each
  // time.
  for (int second = 0; second < 30 && !GameGlobal.alreadyEnterGame; ++second) {
    for (const char* way : {"重连", "进入游戏"})
      if (game.sees(way)) game.press(way);
    game.pass(1);
  }
  if (!GameGlobal.alreadyEnterGame) fmt::print("  stuck at: {}\n", fmt::join(game.texts(), " | "));
  return GameGlobal.alreadyEnterGame;
}

const Benchmark randomPlay{
    "stress/touches", [](Bench& game) {
      // The same seed and settings draw the same numbers, which lets a failing run be repeated.
      std::mt19937 dice(fromEnvironment("SEED", 1));
      // The limit must not be 0, as the remainder would divide by it.
      const auto below = [&dice](std::size_t limit) { return dice() % limit; };
      game.enter({.veteran = true, .serverDay = fromEnvironment("DAY", 20)});

      const int touches = fromEnvironment("TOUCHES", 2000);
      int done = 0;
      for (; done < touches && isInWorldOrReturns(game); ++done) {
        const std::vector<Vec2> buttons = buttonsInFront();
        // Braces evaluate from left to right, so the order of the two draws is fixed.
        const Vec2 anywhere{static_cast<float>(below(1280)), static_cast<float>(below(720))};
        // The test for an empty list comes first and keeps 0 from reaching below. With buttons
        // present, one touch in four still goes anywhere.
        game.touch(buttons.empty() || below(4) == 0 ? anywhere : buttons[below(buttons.size())]);
        game.forgetSent();
        // On average 2,000 touches bring 33 cleared screens, 10 waits, 4 skips and 5 cut lines.
        // After a cut the loop's condition brings the player back.
        if (below(60) == 0) PanelManager::clearView();
        if (below(200) == 0) game.pass(5);
        if (below(500) == 0) game.server().command("skip 1800");
        if (below(400) == 0) game.server().command("cut");
      }
      // The loop ends early only when the way back failed, so anything above 0 misses the goal.
      game.figure("touches left when the player had logged out", touches - done, 0, "");
    }};

}  // namespace
