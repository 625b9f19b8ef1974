// The whole client as a phone starts it: the phone's side of the app answers before anything else begins.
#include <SDL2/SDL_events.h>

#include <filesystem>
#include <fstream>

#include "engine/stage.h"
#include "gamecore/manager/client_settings.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/platform/android/android_call_in.h"
#include "gamecore/platform/android/android_interactive.h"
#include "native/message_dispatcher.h"
#include "practice/server.h"
#include "tests/support/game_test.h"

namespace {

struct OnAPhone : GameTest {
  explicit OnAPhone(const char* channel = "velnor_velnor_pemw") {
    // The handler goes in before launch(), so that calls made during the launch are counted too.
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

  // Reading a method that was never called yields 0, so tests can compare counts without looking
  // the name up first.
  std::map<std::string, int> calls;
};

TEST_F(OnAPhone, TheStoresLoginLeadsIntoTheWorld) {
  ASSERT_TRUE(until([this] { return calls["getSdkName"] > 0; }));
  // Each answer waits for its question: init_succ is sent only after getSdkName, login_succ only
  // after login.
  storeSays("init_succ#0#");
  ASSERT_TRUE(until([this] { return calls["login"] > 0; }));
  storeSays("login_succ#0#token|17|uid|1700000000|qq|store|app");
  ASSERT_TRUE(until([] { return sees("我知道了") && sees("本地1服"); }));
  press("我知道了");
  press("进入游戏");
  // The next screen has a button with the same label. Waiting for the server's name to go keeps
  // the second press from landing on the title screen again.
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
  // Exactly one, not merely more than none: this is the base for the count of 2 at the end.
  ASSERT_TRUE(until([this] { return calls["login"] == 1; }));
  ASSERT_TRUE(comesToSee("我知道了"));
  press("我知道了");
  press("点击屏幕登录");  // the player has closed it
  EXPECT_EQ(calls["login"], 2);
}

TEST_F(OnAPhone, ThePhoneItselfAsksWhetherToLeave) {
  ASSERT_TRUE(until([this] { return calls["getSdkName"] > 0; }));
  // A key press is a pair of events, down and up; together they may open the store's exit dialog
  // only once.
  for (const Uint32 type : {SDL_KEYDOWN, SDL_KEYUP})
    engine::Stage::handle({.key = {.type = type, .keysym = {.sym = SDLK_AC_BACK}}});
  pass(0.5);
  EXPECT_EQ(calls["showExitDialog"], 1);
  // The game's own question must not come up beside the phone's dialog.
  EXPECT_FALSE(sees("你确定要退出游戏吗？"));
}

/// A patch has spoiled the screen on which the next one is agreed to.
struct AfterABadPatch : OnAPhone {
  // The base's argument is evaluated before its constructor runs, so the spoilt layout and the
  // download folder are in place when launch() is called. The version pages are replaced only
  // after that.
  AfterABadPatch() : OnAPhone(spoilLayout()) {
    practice::Pages pages = server().web.pages();
    pages.version = {{"cs_version", "1.0.0.2130#0#0#1#0"}, {"cs_update_list", "2130/2116"}};
    server().web.serve(pages);
  }
  ~AfterABadPatch() override { std::filesystem::remove_all(downloads()); }

  static std::filesystem::path downloads() {
    // The process id keeps test runs at the same time out of each other's folders.
    return std::filesystem::temp_directory_path() / fmt::format("bad-patch-{}", getpid());
  }
  static const char* spoilLayout() {
    const auto layouts = downloads() / "patches" / clientSettings().builtVersion / "layout";
    std::filesystem::create_directories(layouts);
    std::ofstream(layouts / "UpdateView2.txt") << "questionButton = 5000 5000\n";
    MessageDispatcher::getInstance().settings.downloadFolder = downloads();
    // Returns the channel, the same as OnAPhone's default, only so that this preparation can stand
    // in the base's initialiser.
    return "velnor_velnor_pemw";
  }
};

TEST_F(AfterABadPatch, TheNextOneCanStillBeAgreedTo) {
  ASSERT_TRUE(comesToSee("更 新"));
  press("更 新");
  EXPECT_TRUE(comesToSee("获取不到服务器的更新文件2116-2130")) << "it has been asked for";
}

}  // namespace
