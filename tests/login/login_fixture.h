// The login road without a screen: the server's end of the connection and the clock are in the test's hands.
#pragma once
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/background.h"
#include "engine/canvas.h"
#include "engine/files.h"
#include "engine/stage.h"
#include "gamecore/manager/channel.h"
#include "gamecore/manager/client_settings.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/native_facts.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/modules/login/enter.h"
#include "gamecore/modules/login/login_controller.h"
#include "gamecore/modules/login/login_events.h"
#include "gamecore/modules/login/login_view.h"
#include "gamecore/util/clock.h"
#include "native/message_dispatcher.h"

// Tests share one hidden canvas, opened once for the suite, while the link and the game's start
// are renewed for each test.
class LoginTest : public testing::Test {
 protected:
  static void SetUpTestSuite() { engine::canvas::open({.size = {1280, 720}, .onScreen = false}); }
  LoginTest() {
    engine::files::setWritableFolder(folder);
    // The dispatcher owns the link from here on. The bare pointer stays for the test to speak
    // through and must not be deleted.
    native.setLink(std::unique_ptr<ServerLink>(link));
    setTimerSource([] { return now; });
    captureBuild();
    DataGlobal.gamePlatForm = "debug";
    Enter::enterGame(HeadTab{{"cs_close_notice", "1"}});
  }

  // Runs frames of 50 ms: replies first, then the clock, so timers already see the new time, then
  // the stage. Finishing background work last has it ready for the next frame.
  void pass(double seconds) {
    for (double left = seconds; left > 0; left -= 0.05) {
      native.poll();
      now += 50;
      TimerManager::update(0.05);
      engine::Stage::update(0.05f);
      engine::background::finish();
    }
  }
  template <class M>
  void say(const M& message) {
    const std::string body = encode(message);
    link->reply(packFrame({.module = M::messageKey.module, .method = M::messageKey.method, .body = body}));
    // One frame, in which poll delivers the reply and the stage takes it up.
    pass(0.05);
  }
  void save(const char* name) {
    engine::Stage::draw();
    // Without PICTURES the stage is still drawn, but no file is written.
    if (const char* to = std::getenv("PICTURES")) engine::canvas::save(std::string(to) + "/" + name + ".png");
  }

  // In milliseconds, and static, so that time runs on from test to test and the timer source needs
  // no capture.
  static inline std::int64_t now = 1'000'000;
  const std::filesystem::path folder = std::filesystem::temp_directory_path() / "client-login-test";
  MessageDispatcher& native = MessageDispatcher::getInstance();
  MemoryLink* link = new MemoryLink;
};
