// The login road without a screen. The server's end of the connection and the clock are in the test's hands;
// the player reads and presses what stands on the screen.
#pragma once
#include <SDL2/SDL_events.h>
#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <unistd.h>

#include "engine/background.h"
#include "engine/canvas.h"
#include "engine/files.h"
#include "engine/stage.h"
#include "gamecore/manager/client_settings.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/manager/native_facts.h"
#include "gamecore/manager/net_manager.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/modules/start/login/connection_dialogs.h"
#include "gamecore/modules/start/login/enter.h"
#include "gamecore/modules/start/login/login_controller.h"
#include "gamecore/modules/start/login/login_events.h"
#include "gamecore/modules/start/login/login_road.h"
#include "gamecore/modules/start/login/login_view.h"
#include "gamecore/proto/map.h"
#include "gamecore/util/clock.h"
#include "native/message_dispatcher.h"
#include "tests/support/player.h"

class LoginTest : public testing::Test {
 protected:
  static void SetUpTestSuite() { engine::canvas::open({.size = {1280, 720}, .onScreen = false}); }

  LoginTest() {
    std::filesystem::remove_all(folder);
    engine::files::setWritableFolder(folder);
    native.setLink(std::unique_ptr<ServerLink>(link));
    setTimerSource([] { return now; });
    GameGlobal = {};
    DataGlobal = {};
    commonConfig = {};
    captureBuild();
    DataGlobal.gamePlatForm = "debug";
    installConnectionDialogs();
    Enter::enterGame(HeadTab{{"cs_close_notice", "1"}});
    pass(0.05);
  }
  ~LoginTest() override {
    engine::Stage::clear();
    NetManager::ports = {};
    setTimerSource(nullptr);
    std::filesystem::remove_all(folder);
  }

  void pass(double seconds) {
    for (double left = seconds; left > 0.001; left -= 0.05) {
      native.poll();
      now += 50;
      TimerManager::update(0.05);
      engine::background::finish();
      engine::Stage::update(0.05f);
    }
  }

  // --- The server ---
  template <class M>
  void say(const M& message) {
    const std::string body = encode(message);
    link->reply(packFrame({.module = M::messageKey.module, .method = M::messageKey.method, .body = body}));
    pass(0.05);
  }
  /// The last request of this kind since the last question; the others are forgotten.
  template <class M>
  std::optional<M> sent() {
    std::string_view bytes = link->sent;
    while (bytes.starts_with(std::string_view("\0\0\0\0\0", 5)))
      bytes.remove_prefix(25);  // how a connection opens
    FrameReader frames;
    frames.feed(bytes);
    std::optional<M> last;
    for (Frame frame; frames.next(frame);)
      if (MessageKey{frame.module, frame.method} == M::messageKey) last = decode<M>(frame.body);
    link->sent.clear();
    return last;
  }

  /// The map that the client has asked to enter since the last question.
  int enteredMap() {
    const auto asked = sent<m_map_enter_tos>();
    return asked ? asked->map_id : 0;
  }

  // --- The player ---
  static bool sees(std::string_view text) { return static_cast<bool>(player::sees(text)); }
  void press(std::string_view text) {
    ASSERT_TRUE(player::taps(text)) << text;
    pass(0.05);
  }
  void touch(Vec2 at) {
    player::tap(at);
    pass(0.05);
  }

  /// Replaces what stands in the box at this point, and leaves it.
  void type(Vec2 at, std::string_view text) {
    touch(at);
    SDL_Event key{.type = SDL_KEYDOWN};
    key.key.keysym = {.sym = SDLK_a, .mod = KMOD_CTRL};
    engine::Stage::handle(key);
    player::types(text);
    touch({1270, 360});
  }

  /// Up to the connection, on a server that is open.
  void logIn(const std::string& account = "tester") {
    DataGlobal.serverlist["本地1服"] = server;
    Dispatcher::dispatchEvent(EventType::SELECT_SERVER_CHANGED, server);
    LoginController::getLoginView()->exeView(account);
    press("进入游戏");
    pass(0.1);
  }

  const ServerEntry server{"本地1服", "127.0.0.1", 9001, "0", "2024-01-01 00:00:00"};
  static inline std::int64_t now = 1'000'000;
  const std::filesystem::path folder =
      std::filesystem::temp_directory_path() / fmt::format("client-login-test-{}", getpid());
  MessageDispatcher& native = MessageDispatcher::getInstance();
  MemoryLink* link = new MemoryLink;
};
