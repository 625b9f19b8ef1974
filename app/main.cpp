// The client as a program: its window and its options.
#include <SDL2/SDL.h>

#include <chrono>
#include <cstdio>
#include <thread>

#include "engine/stage.h"
#include "gamecore/log/crash.h"
#include "gamecore/manager/dormant.h"
#include "gamecore/modules/client.h"
#include "gamecore/platform/device.h"
#include "native/message_dispatcher.h"

namespace {

// Printed both for --help and for a word that cannot be understood.
constexpr const char* help = R"(Starts the client.
  --home DIR     where this player's files lie
  --size WxH     size of the screen in points (1280x720)
  --draw WITH    software, or a graphics card by opengl, opengles2 … (the card, if there is one)
  --developer    show the developers' tools, write the log and reload changed layouts
  --dormant      wake the features that the live game has switched off
  --resources    choose before the login whose resources to show
)";

/// Until the window is closed.
void play() {
  const double tick = 1.0 / static_cast<double>(SDL_GetPerformanceFrequency());
  Uint64 before = SDL_GetPerformanceCounter();
  for (bool open = true; open;) {
    for (SDL_Event event; SDL_PollEvent(&event);) {
      // Closing does not leave at once: the remaining events are handled and this pass still runs
      // and shows its frame.
      if (event.type == SDL_QUIT) open = false;
      engine::Stage::handle(event);
    }
    const Uint64 now = SDL_GetPerformanceCounter();
    // `exchange` hands back the previous reading and stores this one, so a frame's length spans
    // the whole pass before it, sleep included.
    client::frame(static_cast<double>(now - std::exchange(before, now)) * tick);
    engine::Stage::present();
    const double used = static_cast<double>(SDL_GetPerformanceCounter() - now) * tick;
    // Holds the loop to about 60 passes a second: 5 ms of work leaves some 11.7 ms of sleep. A
    // longer frame goes on at once.
    if (used < 1 / 60.0) std::this_thread::sleep_for(std::chrono::duration<double>(1 / 60.0 - used));
  }
}

}  // namespace

int main(int count, char** words) {
  Log::reportCrashes();
  client::Options options;
  bool developer = false;
  for (int i = 1; i < count; ++i) {
    const std::string_view word = words[i];
    // Empty after the last word, so an option without its value falls through to the help.
    const char* value = i + 1 < count ? words[i + 1] : "";
    if (word == "--resources") {
      options.chooseResources = true;
    } else if (word == "--developer") {
      developer = true;
    } else if (word == "--dormant") {
      Dormant::awake = true;
    } else if (word == "--draw" && *value) {
      // With this priority the word also wins over an SDL_RENDER_DRIVER set in the environment. It
      // has to be set before the client starts and makes its renderer.
      SDL_SetHintWithPriority(SDL_HINT_RENDER_DRIVER, words[++i], SDL_HINT_OVERRIDE);
    } else if (word == "--home" && *value) {
      options.home = words[++i];
    } else if (word == "--size" &&
               std::sscanf(value, "%fx%f", &options.size.width, &options.size.height) == 2) {
      ++i;
    } else {
      // Asked for, the help goes to stdout with status 0; after a bad word it goes to stderr with
      // status 2. Nothing has been started by then.
      std::fputs(help, word == "--help" ? stdout : stderr);
      return word == "--help" ? 0 : 2;
    }
  }
  // `&=` can only switch the setting off: --developer keeps what the build chose.
  MessageDispatcher::getInstance().settings.isDebug &= developer;  // a release build has no tools to show
  try {
    client::start(options);
    play();
    client::stop();
    restartIfAsked(words);
    return 0;
  } catch (const std::exception& problem) {
    std::fprintf(stderr, "%s\nWithout a screen, ./run --tour DIR walks the main road and saves pictures.\n",
                 problem.what());
    return 1;
  }
}
