// The whole client as a phone starts it: the phone's side of the app answers before anything else begins.
#include <SDL2/SDL_events.h>

#include "engine/stage.h"
#include "gamecore/platform/android/android_interactive.h"
#include "native/message_dispatcher.h"
#include "practice/server.h"
#include "tests/support/game_test.h"

namespace {

struct OnAPhone : GameTest {
  OnAPhone() {
    startOnAndroid([this](const AndroidBridge::Call& call) {
      ++calls[call.method];
      return AndroidBridge::Answer();
    });
    launch();
    // Phones ask for updates first.
    MessageDispatcher::getInstance().settings.updateServer = server().webAddress() + "/client";
  }
  static void pressBack() {
    for (const Uint32 type : {SDL_KEYDOWN, SDL_KEYUP})
      engine::Stage::handle({.key = {.type = type, .keysym = {.sym = SDLK_AC_BACK}}});
  }

  std::map<std::string, int> calls;
};

TEST_F(OnAPhone, ThePhoneItselfAsksWhetherToLeave) {
  ASSERT_TRUE(until([] { return sees("本地1服"); }));
  pressBack();
  pass(0.5);
  EXPECT_EQ(calls["showExitDialog"], 1);
  EXPECT_FALSE(sees("你确定要退出游戏吗？"));
}

}  // namespace
