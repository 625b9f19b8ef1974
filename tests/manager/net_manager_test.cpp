/*
 * Takes NetManager through logins, broken lines and reconnections on a simulated connection with
 * simulated time. A test makes the line break or refuse, lets seconds pass, and compares what
 * reached the ports and the GAME_NET_DISCONNECT listener, recorded as short texts in order, along
 * with the number of attempts. What is expected depends on how far the player had got: before the
 * world a lost connection is retried by itself, in the world the player is asked first.
 */
#include "gamecore/manager/net_manager.h"

#include <gmock/gmock.h>

#include "gamecore/manager/core_events.h"
#include "gamecore/proto/move.h"
#include "tests/manager/connection.h"

namespace {

using testing::ElementsAre;

struct Net : Connection {
  std::vector<std::string> happened;
  Subscription disconnects = Dispatcher::addEventListener(
      EventType::GAME_NET_DISCONNECT, [this] { happened.push_back("GAME_NET_DISCONNECT"); });

  // The lambdas copy note and with it this, while ports is static: they must not be called once
  // the fixture is gone.
  Net() {
    const auto note = [this](std::string what) { happened.push_back(std::move(what)); };
    auto& ports = NetManager::ports;
    ports.sendReloginRequest = [=](const std::string& account) { note("login " + account); };
    ports.waitingEffect = [=](bool shown) { note(shown ? "wait" : "go on"); };
    ports.reconnectPanel = [=](const std::string& text) { note(text.empty() ? "dialog closed" : text); };
    ports.notice = [=](std::string_view text, bool) { note(std::string(text)); };
    NetManager::currentAccount = "tester";
  }

  std::vector<std::string> news() { return std::exchange(happened, {}); }
  // Connecting and 0.05 seconds bring the login request; the flags then stand for the entered
  // world and the loaded scene. The heartbeat timer is stopped and earlier traffic dropped, so
  // that a test starts from silence.
  void enterWorld() {
    connect();
    pass(0.05);
    GameGlobal.alreadyEnterGame = NetManager::ports.worldEntered = NetManager::ports.sceneLoaded = true;
    TimerManager::clearTimer("netheartBeat");
    news();
    sent();
  }
  void cut() {
    link->cut();
    native.poll();
  }
  static bool request(bool force = false) { return ProtoManager::send(m_move_walk_tos{}, force); }

  static constexpr const char* lost = "网络断开是否进行重新连接";
  static constexpr const char* elsewhere = "该帐号已在其它地方登录\n     是否进行重新连接";
};

TEST_F(Net, LogsInBehindThePreamble) {
  NetManager::loginLinkServerSocket();
  NetManager::loginLinkServerSocket();
  EXPECT_EQ(link->attempts, 1);
  EXPECT_EQ(link->address + ":" + std::to_string(link->port), "game.server:9001");
  native.poll();
  EXPECT_EQ(sent(), std::string(25, '\0'));
  EXPECT_THAT(news(), ElementsAre("wait", "go on"));
  pass(0.05);
  EXPECT_THAT(news(), ElementsAre("login tester"));
  NetManager::loginLinkServerSocket();
  EXPECT_EQ(link->attempts, 1) << "already there";

  commonConfig.port = 9002;
  EXPECT_FALSE(NetManager::isNetAvailable());
  NetManager::loginLinkServerSocket();
  pass(0.1);
  EXPECT_EQ(link->port, 9002) << "the player has chosen another server";
  EXPECT_THAT(news(), ElementsAre("wait", "go on", "login tester"));

  // Until the scene does it, one heartbeat a second, however often it is asked for.
  sent();
  for (int i = 0; i < 100; ++i) {
    NetManager::requestHeartBeat();
    pass(0.05);
  }
  const std::string beats = sent();
  // 100 steps of 0.05 seconds are five seconds, hence five frames. Each has 13 bytes: four of
  // length, two of running number, one of module, two of method and four of body. The substr(6, 7)
  // below skips length and number.
  ASSERT_EQ(beats.size(), 5 * 13u);
  EXPECT_EQ(beats.substr(6, 7), std::string("\x22\x11\0\0\0\0\1", 7));
}

TEST_F(Net, AFirstLoginThatFailsIsGivenUp) {
  link->accepting = false;
  connect();
  pass(3.9);
  EXPECT_THAT(news(), ElementsAre("wait"));
  pass(1);
  EXPECT_THAT(news(), ElementsAre("go on"));
  EXPECT_EQ(link->attempts, 1);

  // The check of a failed attempt does not touch the next one.
  connect();
  pass(3);
  connect();
  // Now it is five seconds after the first of these two connects, so its four-second check would
  // be past, while that of the second is due in two more seconds. A "go on" here would come from
  // the stale check.
  pass(2);
  EXPECT_THAT(news(), ElementsAre("wait"));
}

TEST_F(Net, ComesBackByItselfBeforeTheWorld) {
  connect();
  cut();
  link->accepting = false;
  pass(8.2);
  EXPECT_EQ(link->attempts, 3) << "one every four seconds";
  link->accepting = true;
  pass(4);
  EXPECT_THAT(news(), ElementsAre("wait", "go on", "wait", "go on", "login tester"));
  EXPECT_TRUE(NetManager::isNetAvailable());
}

TEST_F(Net, BeforeTheWorldNobodyIsHeldFastByAServerThatIsGone) {
  connect();
  cut();
  news();
  link->accepting = false;
  pass(30);
  // The first connect and three retries; after that the question is put and the attempts stop.
  EXPECT_EQ(link->attempts, 4);
  EXPECT_THAT(news(), ElementsAre("wait", "go on", lost));
  NetManager::reconnectPressed();
  pass(10);
  EXPECT_EQ(link->attempts, 5) << "asked for once, tried once";
  EXPECT_THAT(news(), ElementsAre("dialog closed", "wait", "go on", lost));

  // A server that hangs up on whoever calls is no better.
  link->accepting = true;
  NetManager::reconnectPressed();
  for (int second = 0; second < 30; ++second) {
    pass(1);
    // Cuts as soon as netState 0 shows a connection. Being accepted must not count as success, or
    // the client would go on calling such a server without asking.
    if (GameGlobal.netState == 0) cut();
  }
  EXPECT_EQ(link->attempts, 6);
  EXPECT_EQ(news().back(), lost);

  // Nor is one whose line breaks at the same step of each login.
  NetManager::leave();
  link->attempts = 0;
  connect();
  for (int second = 0; second < 60; ++second) {
    pass(1);
    if (GameGlobal.netState != 0) continue;
    // One answer per login is no progress over the login before, so the three retries are not
    // granted anew and attempts stops at 1 + 3.
    NetManager::answered();
    cut();
  }
  EXPECT_EQ(link->attempts, 4);
  EXPECT_EQ(news().back(), lost);

  NetManager::leave();
  link->accepting = false;
  link->attempts = 0;
  connect();
  pass(30);
  EXPECT_EQ(link->attempts, 1) << "a later login is given up like the first one";
  EXPECT_THAT(news(), ElementsAre("dialog closed", "wait", "go on"));
}

TEST_F(Net, WhoeverIsRefusedIsNotLoggedInAgain) {
  connect();
  NetManager::answered();
  NetManager::refused();
  cut();
  pass(10);
  EXPECT_EQ(link->attempts, 1);
  connect();
  NetManager::refused();
  NetManager::awaitAnswer();  // he has tried again on the same connection
  cut();
  pass(5);
  // Two connects and one retry, four seconds after the cut: awaitAnswer has lifted the refusal.
  EXPECT_EQ(link->attempts, 3);
}

TEST_F(Net, InTheWorldThePlayerIsAsked) {
  enterWorld();
  cut();
  // The flag falls at once; the notice, the event and the question wait until four seconds have
  // passed.
  EXPECT_FALSE(GameGlobal.alreadyEnterGame);
  pass(3.9);
  EXPECT_THAT(news(), ElementsAre());
  pass(0.2);
  EXPECT_THAT(news(), ElementsAre("网络连接已断开", "GAME_NET_DISCONNECT", lost));
  pass(20);
  EXPECT_EQ(link->attempts, 1);
  link->accepting = false;
  NetManager::reconnectPressed();
  pass(5);
  EXPECT_THAT(news(),
              ElementsAre("dialog closed", "wait", "go on", "网络连接已断开", "GAME_NET_DISCONNECT", lost));
  link->accepting = true;
  NetManager::reconnectPressed();
  pass(5);
  EXPECT_THAT(news(), ElementsAre("dialog closed", "wait", "go on", "login tester"));
}

TEST_F(Net, ThePlayerIsAskedWhateverAFeatureDoesWhenItHearsOfABreak) {
  enterWorld();
  for (const bool fails : {false, true}) {
    const auto feature = Dispatcher::addEventListener(EventType::GAME_NET_DISCONNECT, [=] {
      // Without a connection a request raises GAME_NET_DISCONNECT and reconnects by itself. Made
      // from inside the listener, it must neither raise the event again nor take the place of the
      // question.
      request();
      if (fails) throw std::runtime_error("of the feature");
    });
    link->accepting = false;
    cut();
    pass(4.5);
    EXPECT_THAT(news(), ElementsAre("网络连接已断开", "GAME_NET_DISCONNECT", lost));
    link->accepting = true;
    NetManager::reconnectPressed();
    pass(1);
    EXPECT_THAT(news(), ElementsAre("dialog closed", "wait", "go on", "login tester"));
  }
}

TEST_F(Net, ARequestWithoutAConnectionBringsItBack) {
  enterWorld();
  cut();
  pass(1);
  EXPECT_FALSE(request());
  EXPECT_FALSE(request(true));
  EXPECT_EQ(link->attempts, 2) << "the second one does not cut off the attempt of the first";
  pass(5);
  // Each failed request raises the event. No question follows, since the connection is back before
  // the four seconds are over.
  EXPECT_THAT(news(), ElementsAre("GAME_NET_DISCONNECT", "GAME_NET_DISCONNECT", "login tester"));
}

TEST_F(Net, WhoeverComesBackInVainIsAskedWhileTheClientGoesOnTrying) {
  const auto fightOn = [this](int seconds) {
    for (int second = 0; second < seconds; ++second, pass(1)) {
      request();
      if (GameGlobal.netState == 0) NetManager::awaitAnswer();
    }
  };
  // Two ways to fail: a server that refuses, and, with silent, one that accepts but gives no
  // answer.
  for (const bool silent : {false, true}) {
    enterWorld();
    link->accepting = silent;
    cut();
    fightOn(25);
    EXPECT_THAT(news(), testing::Contains(lost));
    link->attempts = 0;
    fightOn(300);
    EXPECT_THAT(news(),
                testing::Not(testing::AnyOf(testing::Contains(lost), testing::Contains("dialog closed"))));
    EXPECT_GE(link->attempts, 10);
    // 75 is 300 seconds at one attempt every four; the lower bound shows that trying goes on
    // behind the open question.
    EXPECT_LE(link->attempts, 75);
    NetManager::giveUp(elsewhere);
    EXPECT_THAT(news(), ElementsAre("dialog closed", elsewhere)) << "another reason";
    link->accepting = true;
    NetManager::leave();
    pass(1);
  }
}

TEST_F(Net, ANewConnectionHasTimeOfItsOwnToAnswer) {
  connect();
  NetManager::awaitAnswer();
  pass(10);
  news();
  commonConfig.port = 9002;  // the player tries another server
  connect();
  NetManager::awaitAnswer();
  // That is 24 seconds after the first awaitAnswer but 14 after the second: waiting time carried
  // over from the old connection could end the new one early.
  pass(14);
  EXPECT_THAT(news(), ElementsAre("wait", "go on", "login tester"));
}

TEST_F(Net, LoggedInElsewhere) {
  enterWorld();
  GameGlobal.systemErrorNo = 10002;
  NetManager::stopAutoReconnect();
  NetManager::showReconnectPanel(elsewhere);
  // The question already open keeps its reason. Neither the request nor the check after a pause
  // reconnects below, for stopAutoReconnect leaves that to the player.
  NetManager::showReconnectPanel(lost);
  pass(10);
  EXPECT_FALSE(request());
  NetManager::removeReconnectPanelAndConnect();
  pass(10);
  EXPECT_THAT(news(), ElementsAre(elsewhere));
  EXPECT_EQ(link->attempts, 1);

  // Whoever wants the connection back is told when it fails, and when it breaks again.
  link->accepting = false;
  NetManager::reconnectPressed();
  pass(5);
  EXPECT_THAT(news(), ElementsAre("dialog closed", "wait", "go on", "网络连接已断开", "GAME_NET_DISCONNECT",
                                  elsewhere));
}

TEST_F(Net, TheFeaturesHearOfALoginElsewhereWhenThePlayerComesBack) {
  enterWorld();
  NetManager::stopAutoReconnect();
  NetManager::showReconnectPanel(elsewhere);
  pass(10);
  news();
  NetManager::reconnectPressed();
  pass(1);
  EXPECT_THAT(news(), testing::Contains("GAME_NET_DISCONNECT").Times(1));
}

TEST_F(Net, MaintenanceRefusesReconnections) {
  enterWorld();
  GameGlobal.forbidReconnect = true;
  cut();
  pass(5);
  news();
  NetManager::reconnectPressed();
  pass(5);
  EXPECT_THAT(news(), ElementsAre("dialog closed", "停机维护中..."));
  GameGlobal.isWindows = false;
  NetManager::reconnectPressed();
  EXPECT_THAT(news(), ElementsAre("wait", "停机维护中...")) << "a phone leaves the game";
  EXPECT_EQ(link->attempts, 1);
}

TEST_F(Net, ABreakThatIsFoundAfterAPauseIsAnnouncedToo) {
  enterWorld();
  cut();
  news();
  NetManager::removeReconnectPanelAndConnect();
  pass(0.2);
  // The check raises the event itself, without waiting the four seconds. At the end of the next
  // test the event is missing because it went out before the check, together with the question.
  EXPECT_THAT(news(), ElementsAre("GAME_NET_DISCONNECT", "wait", "go on", "login tester"));
}

TEST_F(Net, ChecksTheConnectionAfterAPause) {
  enterWorld();
  NetManager::removeReconnectPanelAndConnect();
  // 375 frames of 0.05 seconds make 18.75 seconds, so the timer still stands at 18.7 and is gone
  // at 18.9.
  pass(18.7);  // 375 frames
  EXPECT_TRUE(TimerManager::hasTimer("resumeReconnect"));
  pass(0.2);
  EXPECT_FALSE(TimerManager::hasTimer("resumeReconnect"));

  cut();
  pass(5);
  news();
  NetManager::removeReconnectPanelAndConnect();
  pass(0.2);
  EXPECT_THAT(news(), ElementsAre("dialog closed", "wait", "go on", "login tester"));
}

}  // namespace
