// The whole client as a phone starts it: the phone's side of the app answers before anything else begins.
#include <SDL2/SDL_events.h>

#include "engine/stage.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/platform/android/android_call_in.h"
#include "gamecore/platform/android/android_interactive.h"
#include "native/message_dispatcher.h"
#include "practice/server.h"
#include "tests/support/game_test.h"

namespace {

struct OnAPhone : GameTest {
  explicit OnAPhone(const char* channel = "velnor_velnor_pemw") {
    startOnAndroid([this](const AndroidBridge::Call& call) {
      ++calls[call.method];
      return AndroidBridge::Answer();
    });
    MessageDispatcher::getInstance().settings.channel = channel;
    launch();
    // Phones ask for updates first.
    MessageDispatcher::getInstance().settings.updateServer = server().webAddress() + "/client";
  }
  static void storeSays(const char* message) { AndroidCallIn::callIn("javaCallScriptGlobalFun", message); }

  std::map<std::string, int> calls;
};

TEST_F(OnAPhone, TheStoresLoginLeadsIntoTheWorld) {
  ASSERT_TRUE(until([this] { return calls["getSdkName"] > 0; }));
  storeSays("init_succ#0#");
  ASSERT_TRUE(until([this] { return calls["login"] > 0; }));
  storeSays("login_succ#0#token|17|uid|1700000000|qq|store|app");
  ASSERT_TRUE(until([] { return sees("我知道了") && sees("本地1服"); }));
  press("我知道了");
  press("进入游戏");
  ASSERT_TRUE(until([] { return !sees("本地1服") && sees("进入游戏"); }));
  press("进入游戏");
  EXPECT_TRUE(until([] { return GameGlobal.alreadyEnterGame; }));
  EXPECT_EQ(calls["registerScriptCallbackOnPause"], 1);
}

struct WithoutALoginButton : OnAPhone {
  WithoutALoginButton() : OnAPhone("sorvu_sorvu_mbvn") {}
};

TEST_F(WithoutALoginButton, ATouchOpensTheStoresLoginAgain) {
  ASSERT_TRUE(until([this] { return calls["getSdkName"] > 0; }));
  storeSays("init_succ#0#");
  ASSERT_TRUE(until([this] { return calls["login"] == 1; }));
  ASSERT_TRUE(until([] { return sees("我知道了"); }));
  press("我知道了");
  press("点击屏幕登录");  // the player has closed it
  EXPECT_EQ(calls["login"], 2);
}

TEST_F(OnAPhone, ThePhoneItselfAsksWhetherToLeave) {
  ASSERT_TRUE(until([this] { return calls["getSdkName"] > 0; }));
  for (const Uint32 type : {SDL_KEYDOWN, SDL_KEYUP})
    engine::Stage::handle({.key = {.type = type, .keysym = {.sym = SDLK_AC_BACK}}});
  pass(0.5);
  EXPECT_EQ(calls["showExitDialog"], 1);
  EXPECT_FALSE(sees("你确定要退出游戏吗？"));
}

}  // namespace
