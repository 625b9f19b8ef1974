/*
 * Drives the dispatcher by repeated polls and compares what its handlers heard, written into one
 * string so that the order counts too. Most tests use an in-memory link, whose server side the
 * test plays by accepting, replying and cutting; the later ones use a real socket against a
 * listener on loopback. State 0 reports an open connection and state 1 a failed or ended one.
 * Starting, closing and replying take effect in the handlers only at a poll, so each step is
 * followed by one.
 */
#include "native/message_dispatcher.h"

#include <stdexcept>

#include <arpa/inet.h>
#include <gtest/gtest.h>
#include <sys/socket.h>
#include <unistd.h>

#include "gamecore/log/log.h"
#include "tests/support/polling.h"

namespace {

struct MessageDispatcherTest : testing::Test {
  MessageDispatcher dispatcher;
  // Points into the link that the dispatcher owns after setLink, so it is of use only to tests
  // that keep this link. Those that install a socket link leave it alone.
  MemoryLink* server = nullptr;
  std::string seen;  // states and messages in the order in which they were heard
  std::string logged;
  // Initialised after logged, which the sink writes to, and keeps the previous sink. The
  // destructor must put that one back, because the lambda holds this fixture's address.
  Log::Sink before = Log::setSink([this](auto, auto, auto text) { logged += fmt::format("{}\n", text); });

  MessageDispatcherTest() {
    auto link = std::make_unique<MemoryLink>();
    server = link.get();
    dispatcher.setLink(std::move(link));
    dispatcher.handlers.netState = [this](int state) { seen += fmt::format("state{} ", state); };
    dispatcher.handlers.message = [this](int module, int method, int length, std::string_view body) {
      seen += fmt::format("{}/{}:{}:{} ", module, method, length, body);
    };
  }
  ~MessageDispatcherTest() override { Log::setSink(before); }

  void connect() {
    dispatcher.startNetWork("here", 9001);
    dispatcher.poll();
  }
  // Keeps the dispatcher polling while it waits, as nothing else moves its data. The leading ::
  // reaches the free function that this member hides.
  bool pollUntil(const std::function<bool()>& done) {
    return ::pollUntil(done, [this] { dispatcher.poll(); });
  }
};

TEST_F(MessageDispatcherTest, ReportsTheConnectionAndItsMessagesInOrder) {
  // Sent without a connection, this text is dropped and not kept for later: after connecting, the
  // link holds "block" alone.
  dispatcher.sendMessageToServer("lost");
  connect();
  EXPECT_EQ(seen, "state0 ");
  dispatcher.sendMessageToServer("block");
  EXPECT_EQ(server->sent, "block");
  // The reported length exceeds the body by 9: 10 for "a" and 9 for an empty body. The messages
  // that came before the cut are delivered ahead of state1, and the second poll adds nothing.
  server->reply(packFrame({.module = 9, .method = 1, .body = "a"}));
  server->reply(packFrame({.module = 9, .method = 2}));
  server->cut();
  dispatcher.poll();
  dispatcher.poll();
  EXPECT_EQ(seen, "state0 9/1:10:a 9/2:9: state1 ");
}

TEST_F(MessageDispatcherTest, ReportsFailureAndClosingOnce) {
  server->accepting = false;
  connect();
  dispatcher.poll();
  EXPECT_EQ(seen, "state1 ");
  server->accepting = true;
  connect();
  dispatcher.closeNetWork();
  EXPECT_EQ(seen, "state1 state0 ") << "only a poll calls back";
  dispatcher.poll();
  // The end was already reported by the poll before, so closing again must not produce a second
  // state1.
  dispatcher.closeNetWork();
  dispatcher.poll();
  EXPECT_EQ(seen, "state1 state0 state1 ");
}

TEST_F(MessageDispatcherTest, MessagesOfAnEndedConnectionReachNobody) {
  for (const bool restart : {false, true}) {
    seen.clear();
    connect();
    dispatcher.handlers.message = [&](int module, int, int, std::string_view body) {
      // The handler ends the connection while the second frame of the same delivery is still
      // waiting. That frame must be dropped in both cases. After a restart the next report is the
      // new connection's state0, with no state1 for the old one.
      restart ? dispatcher.startNetWork("there", 1) : dispatcher.closeNetWork();
      seen += fmt::format("{}:{} ", module, body);
    };
    server->reply(packFrame({.module = 1, .body = "first"}) + packFrame({.module = 2, .body = "second"}));
    dispatcher.poll();
    dispatcher.poll();
    EXPECT_EQ(seen, restart ? "state0 1:first state0 " : "state0 1:first state1 ");
  }
}

TEST_F(MessageDispatcherTest, AFaultInOneMessageLeavesTheNextAlone) {
  connect();
  dispatcher.handlers.message = [&](int module, int, int, std::string_view) {
    if (module == 1) throw std::runtime_error("oops");
    seen += "second";
  };
  server->reply(packFrame({.module = 1}) + packFrame({.module = 2}));
  dispatcher.poll();
  EXPECT_EQ(seen, "state0 second");
}

TEST_F(MessageDispatcherTest, BrokenAndStalledStreamsEndWithAReason) {
  dispatcher.patience.stallSeconds = 0.02;
  connect();
  // Four bytes of 0xFF read as a signed length give -1, which can be no message, so the stream
  // ends at the first poll.
  server->reply("\xFF\xFF\xFF\xFF rubbish");
  dispatcher.poll();
  EXPECT_EQ(seen, "state0 state1 ");
  EXPECT_NE(logged.find("a message of -1 bytes"), logged.npos) << logged;

  connect();
  // Twelve bytes cannot hold the header and the 11 bytes of body, so the reader waits for the rest
  // until stallSeconds has run out.
  server->reply(packFrame({.module = 1, .body = "never whole"}).substr(0, 12));
  EXPECT_TRUE(pollUntil([&] { return seen == "state0 state1 state0 state1 "; })) << seen;
  EXPECT_NE(logged.find("stopped in the middle of a message"), logged.npos) << logged;
}

// A listening socket on loopback whose clients are served by hand.
struct Listener {
  int listening = socket(AF_INET, SOCK_STREAM, 0), client = -1, port = 0;

  Listener() {
    sockaddr_in address{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
    socklen_t size = sizeof address;
    // The port is still 0 here, which lets the system pick a free one; getsockname then tells
    // which. The backlog set by listen lets a client connect before accept is called.
    bind(listening, reinterpret_cast<sockaddr*>(&address), size);
    listen(listening, 1);
    getsockname(listening, reinterpret_cast<sockaddr*>(&address), &size);
    port = ntohs(address.sin_port);
  }
  ~Listener() {
    close(client);
    close(listening);
  }
  void accept() { client = ::accept(listening, nullptr, nullptr); }
};

TEST_F(MessageDispatcherTest, TalksOverASocket) {
  dispatcher.setLink(makeSocketLink());
  int closed = 0;
  {
    // The inner scope matters: leaving it closes the client, which must show as state1 after the
    // reply, and the listening socket, so that the same port refuses the next attempt.
    Listener listener;
    closed = listener.port;
    dispatcher.startNetWork("127.0.0.1", listener.port);
    ASSERT_TRUE(pollUntil([&] { return seen == "state0 "; })) << seen;
    listener.accept();

    // More than the system buffers, so that it leaves in several polls.
    const std::string large(5'000'000, 'x');
    dispatcher.sendMessageToServer(large);
    std::string got, block(1 << 16, '\0');
    EXPECT_TRUE(pollUntil([&] {
      // Must not block, since sending and receiving share this thread and the dispatcher needs its
      // next poll to send more. Without data recv returns -1, and the round is skipped.
      const auto size = recv(listener.client, block.data(), block.size(), MSG_DONTWAIT);
      if (size > 0) got.append(block, 0, static_cast<std::size_t>(size));
      return got.size() == large.size();
    }));
    const std::string reply = packFrame({.module = 34, .method = 4352, .body = "ok"});
    send(listener.client, reply.data(), reply.size(), 0);
  }
  EXPECT_TRUE(pollUntil([&] { return seen == "state0 34/4352:11:ok state1 "; })) << seen;
  seen.clear();
  dispatcher.startNetWork("127.0.0.1", closed);
  EXPECT_TRUE(pollUntil([&] { return seen == "state1 "; })) << "refused";
}

TEST_F(MessageDispatcherTest, TriesTheSecondNameOfAServer) {
  dispatcher.setLink(makeSocketLink());
  Listener listener;
  dispatcher.startNetWork("127.0.0.2%%127.0.0.1", listener.port);
  EXPECT_TRUE(pollUntil([&] { return seen == "state0 "; })) << seen;
}

TEST_F(MessageDispatcherTest, GivesUpOnAPeerThatStopsReading) {
  dispatcher.setLink(makeSocketLink());
  dispatcher.patience.stallSeconds = 0.05;
  Listener listener;
  dispatcher.startNetWork("127.0.0.1", listener.port);
  ASSERT_TRUE(pollUntil([&] { return seen == "state0 "; }));
  // Nobody accepts or reads here, so the system buffers fill up long before 20 million bytes have
  // left, and the writing stalls.
  dispatcher.sendMessageToServer(std::string(20'000'000, 'x'));
  EXPECT_TRUE(pollUntil([&] { return seen == "state0 state1 "; }));
  EXPECT_NE(logged.find("the server stopped reading"), logged.npos) << logged;
}

TEST_F(MessageDispatcherTest, AnswersByNumber) {
  dispatcher.settings.updateServer = "http://update/";
  EXPECT_EQ(dispatcher.callBackForScript(NativeQuery{1}), "http://update/");
  EXPECT_EQ(dispatcher.callBackForScript(NativeQuery{99}), "");
}

}  // namespace
