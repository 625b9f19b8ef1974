// A connection whose server's end is in the test's hands, with a clock that the test moves.
#pragma once
#include <gtest/gtest.h>

#include "gamecore/manager/client_settings.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/net_manager.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/manager/unanswered.h"
#include "gamecore/util/clock.h"
#include "native/message_dispatcher.h"

struct Connection : testing::Test {
  static inline std::int64_t now = 0;  // milliseconds
  MessageDispatcher& native = MessageDispatcher::getInstance();
  MemoryLink* link = new MemoryLink;

  Connection() {
    native.setLink(std::unique_ptr<ServerLink>(link));
    setTimerSource([] { return now += 0; });
    now += 1'000'000;
    GameGlobal = {};
    commonConfig = {.ip = "game.server", .port = 9001};
    NetManager::init();
    ProtoManager::init();
    ProtoManager::unanswered::forget();  // what other tests have asked
  }
  ~Connection() override {
    NetManager::ports = {};
    NetManager::init();
    native.setLink(makeSocketLink());
    native.handlers = {};
    for (const char* timer : {"netheartBeat", "resumeReconnect", "protoManager"})
      TimerManager::clearTimer(timer);
    setTimerSource(nullptr);
    commonConfig = {};
    GameGlobal = {};
  }

  /// Frames of 50 ms.
  void pass(double seconds) {
    for (int i = 0; i < seconds * 20 - 0.5; ++i) {
      native.poll();
      now += 50;
      TimerManager::update(0.05);
    }
  }
  void connect() {
    NetManager::loginLinkServerSocket();
    native.poll();
  }

  /// The server says this, and the client hears it.
  template <class M>
  void say(const M& message) {
    const std::string body = encode(message);
    link->reply(packFrame({.module = M::messageKey.module, .method = M::messageKey.method, .body = body}));
    native.poll();
  }
  std::string sent() { return std::exchange(link->sent, {}); }
};
