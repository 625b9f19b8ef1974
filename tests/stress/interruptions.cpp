// A phone in use: calls, other apps, a screen that turns, headphones and a shortage of memory come in the
// middle of random play, with fingers down and texts half typed. Nothing may be logged as an error, and
// afterwards touches work as before.
#include <SDL2/SDL_events.h>

#include "engine/canvas.h"
#include "engine/stage.h"
#include "gamecore/platform/pauses.h"
#include "practice/server.h"
#include "tests/stress/random_player.h"

namespace {

using engine::Stage;

constexpr int kTouches = 1500;

void finger(Session& game, Uint32 type, SDL_FingerID id) {
  const auto share = [&] { return static_cast<float>(game.below(1000)) / 1000; };
  Stage::handle(
      {.tfinger = {.type = type, .timestamp = 0, .touchId = 1, .fingerId = id, .x = share(), .y = share()}});
}

void leaveFor(Session& game, double seconds) {
  Stage::handle({.type = SDL_APP_WILLENTERBACKGROUND});
  androidOnPause();
  for (double left = seconds; left > 0; left -= 1) game.line().server().poll(std::min(left, 1.0));
  if (game.oneIn(3)) game.line().cut();
  androidOnResume();
}

void interrupt(Session& game) {
  const std::size_t fingers = game.below(3);
  for (std::size_t id = 1; id <= fingers; ++id) {
    finger(game, SDL_FINGERDOWN, static_cast<SDL_FingerID>(id));
    for (auto moves = game.below(4); moves > 0; --moves) {
      finger(game, SDL_FINGERMOTION, static_cast<SDL_FingerID>(id));
      game.play(0.03);
    }
  }
  SDL_Event composing{.edit = {.type = SDL_TEXTEDITING, .timestamp = 0, .windowID = 0, .text = "ni hao"}};
  if (game.oneIn(2)) Stage::handle(composing);

  constexpr double absences[] = {0.5, 5, 60, 300, 10800};
  const SDL_Event events[] = {
      {.window = {.type = SDL_WINDOWEVENT, .event = SDL_WINDOWEVENT_SIZE_CHANGED}},
      {.type = SDL_APP_LOWMEMORY},
      {.adevice = {.type = SDL_AUDIODEVICEREMOVED, .timestamp = 0, .which = 2}},
      {.type = SDL_RENDER_DEVICE_RESET},
  };
  if (game.oneIn(2)) {
    const double seconds = game.oneOf(absences);
    game.step(fmt::format("away for {} s with {} fingers down", seconds, fingers));
    leaveFor(game, seconds);
  } else {
    const SDL_Event& event = game.oneOf(events);
    game.step(fmt::format("event {:#x} with {} fingers down", event.type, fingers));
    Stage::handle(event);
  }
  game.play(0.1);
  if (game.oneIn(2)) game.paint();
  // The end of a touch may never be reported.
  for (std::size_t id = 1; id <= fingers; ++id)
    if (game.oneIn(2)) finger(game, SDL_FINGERUP, static_cast<SDL_FingerID>(id));
}

void playInterrupted(Session& game) {
  game.begin(game.someVeteran());
  RandomPlayer player(game);
  while (player.touches < kTouches && game.returnToWorld()) {
    if (!game.oneIn(3)) player.openSomeWindow();
    for (auto left = 5 + game.below(30); left > 0 && player.touches < kTouches; --left) {
      player.touch();
      if (game.oneIn(6)) interrupt(game);
      if (game.oneIn(60)) player.stirServer();
    }
    if (!game.oneIn(5)) player.closeAll();
  }
}

}  // namespace

const Run interruptionsRun{"interruptions", 20, playInterrupted};
