/*
 * Sends and receives frames through ProtoManager over a simulated connection and checks the bytes,
 * the numbering, who gets a message and what is logged. An outgoing message must pass the checks
 * for the entered world, unless forced, and for dormant features. An incoming one reaches the one
 * listener of its key, at once or from a queue, or is dropped behind the loading screen. Handler
 * state and log settings are shared, so the fixture puts them back.
 */
#include "gamecore/manager/proto_manager.h"

#include <gmock/gmock.h>

#include <ctime>

#include "engine/store.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/dormant.h"
#include "gamecore/proto/map.h"
#include "gamecore/proto/move.h"
#include "gamecore/proto/provisional/modules.h"
#include "gamecore/proto/system.h"
#include "tests/manager/connection.h"
#include "tests/manager/test_folder.h"
#include "tests/support/slowness.h"

namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;

struct Proto : Connection {
  std::vector<std::string> lines;
  // setSink hands back the sink that was there, kept here for the destructor. lines stands above
  // it because the new sink writes there.
  Log::Sink sink = Log::setSink([this](auto, auto, std::string_view text) { lines.emplace_back(text); });
  const Log::Level level = Log::level();

  Proto() {
    Log::setLevel(Log::Level::debug);
    connect();
    sent();
    lines.clear();
  }
  ~Proto() override {
    Log::setLevel(level);
    Log::setSink(std::move(sink));
    ProtoManager::enableHandler();
  }
};

TEST_F(Proto, FramesAreNumberedAcrossConnections) {
  const auto next = [this] {
    EXPECT_TRUE(ProtoManager::send(m_system_heartbeat_tos{.time = 1}, true));
    const std::string frame = sent();
    EXPECT_EQ(frame.substr(0, 4) + frame.substr(6), std::string("\0\0\0\x09\x22\x11\0\0\0\0\1", 11));
    // Bytes 4 and 5 hold the number, high byte first; the mask undoes the sign extension of a
    // signed char.
    return (frame[4] & 0xff) << 8 | (frame[5] & 0xff);
  };
  int last = next();
  NetManager::ports.sceneLoaded = true;  // no heartbeats by themselves
  link->cut();
  pass(5);
  sent();
  EXPECT_EQ(next(), ++last) << "a new connection goes on counting";
  while (last < 28671) ASSERT_EQ(next(), ++last);
  // The numbers run from 0 to 28671 and then start again.
  EXPECT_EQ(next(), 0);
}

TEST_F(Proto, BeforeTheWorldOnlyForcedRequestsGo) {
  EXPECT_FALSE(ProtoManager::send(m_move_walk_tos{}));
  EXPECT_EQ(sent(), "");
  EXPECT_THAT(lines, ElementsAre("注意发送失败:14 , 1793"));
  GameGlobal.alreadyEnterGame = true;
  const auto before = ProtoManager::getSSize();
  EXPECT_TRUE(ProtoManager::send(m_move_walk_tos{.pos = {.tx = 5, .ty = 6}}));
  EXPECT_EQ(ProtoManager::getSSize() - before, 12);
  ProtoManager::sendForTest();
  // The walk has nine bytes of header, skipped here, and three of body: 5, 6 and 0, which makes
  // the 12 counted above. sendForTest adds 25 more: a zero, 0x17, which is 23, and 23 zeros.
  EXPECT_EQ(sent().substr(9), std::string("\5\6\0\0\x17", 5) + std::string(23, '\0'));
}

TEST_F(Proto, ProvisionalMessagesTravelOnlyWhileDormantFeaturesAreAwake) {
  constexpr MessageKey key{provisional::welfare, 1};
  int heard = 0;
  const auto owner =
      ProtoManager::addListenServer(key, ProtoManager::WhileLoading::drop, [&](auto) { ++heard; });
  const m_system_heartbeat_tos body;
  for (const bool awake : {true, false}) {
    Dormant::awake = awake;
    // The request is forced, so awake alone decides; the heartbeat type merely lends a body to the
    // provisional key.
    EXPECT_EQ(ProtoManager::sendMessage(key, Wire<m_system_heartbeat_tos>::info(), &body, true), awake);
    EXPECT_EQ(sent().empty(), !awake);
    link->reply(packFrame({.module = key.module, .method = key.method}));
    say(m_system_heartbeat_toc{});
    EXPECT_EQ(heard, 1);
  }
}

TEST_F(Proto, AMessageHasOneOwner) {
  std::vector<int> heard;
  const auto key = m_system_heartbeat_toc::messageKey;
  auto owner = ProtoManager::on<m_system_heartbeat_toc>([&](auto& beat) { heard.push_back(beat.time); });
  auto late = ProtoManager::on<m_system_heartbeat_toc>([&] { heard.push_back(-1); });
  EXPECT_FALSE(late);
  EXPECT_THAT(lines, ElementsAre("重复监听协议名：-----m_system_heartbeat_toc-----"));
  // A refused subscription owns nothing: ending it must leave the first listener in place, as the
  // next message shows.
  late.end();
  say(m_system_heartbeat_toc{.time = 1});

  // A body that breaks off reaches nobody and leaves those behind it alone.
  link->reply(packFrame({.module = key.module, .method = key.method, .body = "ab"}));
  say(m_system_heartbeat_toc{.time = 2});
  EXPECT_THAT(heard, ElementsAre(1, 2));
  EXPECT_THAT(lines.back(), HasSubstr("34,4352"));

  // A window that closes on the message it waited for; the next one may take over at once.
  owner.end();
  // The handler ends its own subscription while it runs. Its captures must live until it returns,
  // which reading alive checks, and the successor gets the next message, not this one.
  owner = ProtoManager::on<m_system_heartbeat_toc>([&, alive = std::make_shared<int>(3)](auto&) {
    owner.end();
    heard.push_back(*alive);
    late = ProtoManager::on<m_system_heartbeat_toc>([&] { heard.push_back(4); });
  });
  say(m_system_heartbeat_toc{});
  say(m_system_heartbeat_toc{});
  EXPECT_THAT(heard, ElementsAre(1, 2, 3, 4));
}

TEST_F(Proto, TheLoadingScreenLetsTheLoginRoadThrough) {
  int walks = 0, errors = 0;
  const auto walk = ProtoManager::on<m_move_walk_path_toc>([&] { ++walks; });
  const auto error =
      ProtoManager::on<m_system_error_toc>([&] { ++errors; }, ProtoManager::WhileLoading::handle);
  ProtoManager::disableHandler();
  const auto before = ProtoManager::getRSize();
  say(m_move_walk_path_toc{});
  say(m_system_error_toc{});
  EXPECT_EQ(walks, 0);
  EXPECT_EQ(errors, 1);
  EXPECT_GT(ProtoManager::getRSize(), before) << "dropped messages are counted";
  EXPECT_THAT(lines, Contains("忽略这个协议:m_move_walk_path_toc"));
  ProtoManager::enableHandler();
  EXPECT_EQ(walks, 0) << "what was dropped does not come back";
  say(m_move_walk_path_toc{});
  EXPECT_EQ(walks, 1);
}

TEST_F(Proto, QueuedMessagesAreHandledSixAFrame) {
  testFolder();
  // init reads this entry, so it is set before the call and can be taken out after it; queueing
  // stays on.
  engine::deviceStore().setText("needtimerproto", "needtimerproto");
  ProtoManager::init();
  engine::deviceStore().remove("needtimerproto");
  std::vector<int> heard;
  const auto owner =
      ProtoManager::on<m_system_heartbeat_toc>([&](auto& beat) { heard.push_back(beat.time); });
  for (int i = 0; i < 10; ++i) say(m_system_heartbeat_toc{.time = i});
  EXPECT_THAT(heard, ElementsAre());
  TimerManager::update(0.01);
  EXPECT_THAT(heard, ElementsAre(0, 1, 2, 3, 4, 5));
  TimerManager::update(0.01);
  EXPECT_THAT(heard, ElementsAre(0, 1, 2, 3, 4, 5, 6, 7, 8, 9));
}

TEST_F(Proto, TenThousandMessagesASecondMissNoFrame) {
  std::size_t seen = 0;
  const auto owner =
      ProtoManager::on<m_map_slice_enter_toc>([&](auto& slice) { seen += slice.roles.size(); });
  m_map_slice_enter_toc crowd;
  crowd.roles.assign(5, {.role_name = "a player with a name", .family_name = "a family"});
  crowd.monsters.resize(5);
  const std::string body = encode(crowd);
  for (int frame = 0; frame < 60; ++frame) {
    // 10000 / 60 is 166 in whole numbers, so 60 frames bring 9960 messages with 5 roles each,
    // 49800 together. They are packed before the clock is read, so that poll alone is timed.
    for (int i = 0; i < 10000 / 60; ++i) link->reply(packFrame({.module = 13, .method = 1665, .body = body}));
    const std::clock_t start = std::clock();
    native.poll();
    EXPECT_LT(std::clock() - start, kSlower * CLOCKS_PER_SEC / 60) << "of the processor's time";
  }
  EXPECT_EQ(seen, 5u * 60 * (10000 / 60));
}

TEST_F(Proto, TrafficCanBeWatched) {
  GameGlobal.alreadyEnterGame = true;
  // A switch: this call turns the watching on, the same call below turns it off.
  ProtoManager::setSendMonitorStatus();
  say(m_system_error_toc{});
  say(m_system_heartbeat_toc{});
  ProtoManager::send(m_system_heartbeat_tos{});
  ProtoManager::setSendMonitorStatus();
  EXPECT_THAT(lines, Contains("接收协议:m_system_error_toc"));
  EXPECT_THAT(lines, Not(Contains(HasSubstr("协议:m_system_heartbeat"))));

  // The flood makes m_system_error_toc the most frequent message here, so a report limited to one
  // entry must name it.
  for (int i = 0; i < 30000; ++i) say(m_system_error_toc{});
  lines.clear();
  ProtoManager::printprotostatistics(1);
  EXPECT_THAT(lines, ElementsAre(HasSubstr("m_system_error_toc")));
}

}  // namespace
