// Random touches over the veteran's windows, while the server goes about its day. Nothing may be logged as an
// error, and whatever has come up can be closed by touches.
#include "tests/stress/random_player.h"

namespace {

constexpr int kTouches = 4000;

void touchAtRandom(Session& game) {
  game.begin(game.someVeteran());
  RandomPlayer player(game);
  while (player.touches < kTouches && game.returnToWorld()) {
    if (!game.oneIn(3)) player.openSomeWindow();  // else it starts from the main screen
    for (auto left = 5 + game.below(50); left > 0 && player.touches < kTouches; --left) {
      player.touch();
      if (game.oneIn(60)) player.stirServer();
      if (game.oneIn(40)) game.paint();
      if (openWindows().empty() && game.oneIn(4)) break;
    }
    if (!game.oneIn(5)) player.closeAll();
  }
  fmt::print("  {} touches in {} kinds of window\n", player.touches, player.touchedWindows.size());
}

}  // namespace

const Run touchesRun{"touches", 50, touchAtRandom};
