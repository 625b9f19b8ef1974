// A practice server and clients that are nothing but a connection.
#pragma once
#include <gtest/gtest.h>
#include <unistd.h>

#include <deque>
#include <filesystem>
#include <thread>

#include "gamecore/log/log.h"
#include "gamecore/proto/catalogue.h"
#include "gamecore/proto/role.h"
#include "practice/server.h"

namespace practice {

// The client's end of a connection.
struct Client {
  // Has to outlive the client, since each pass polls it.
  Server& server;
  std::unique_ptr<ServerLink> link;
  FrameReader frames;
  struct Message {
    MessageKey key;
    std::string body;
  };
  // Messages in the order of their arrival, asked for or not; pass appends them and get takes them
  // from the front.
  std::deque<Message> waiting;
  const bool overSocket;

  // The initializer of link reads the parameter overSocket; the member of that name is declared
  // later and isn't set yet.
  explicit Client(Server& server, bool overSocket = false)
      : server(server), link(overSocket ? makeSocketLink() : server.link()), overSocket(overSocket) {
    link->open("127.0.0.1", server.gamePort());
    // Gives the connection up to 1000 steps of 0.01, ten seconds of the server's time.
    for (int i = 0; i < 1000 && link->state == ServerLink::State::connecting; i++) pass(0.01);
    link->write(std::string(25, '\0'));
  }

  void pass(double seconds) {
    // A real socket needs real time to carry bytes, however many seconds the server is told have
    // passed.
    if (overSocket) std::this_thread::sleep_for(std::chrono::milliseconds(1));
    // The server goes first, so that what it answers in this step can be read from the link right
    // away.
    server.poll(seconds);
    std::string bytes;
    link->poll(bytes);
    frames.feed(bytes);
    Frame frame;
    while (frames.next(frame)) waiting.push_back({{frame.module, frame.method}, std::string(frame.body)});
  }
  bool connected() const { return link->state == ServerLink::State::open; }

  template <class Ask>
  void send(const Ask& ask) {
    link->write(
        packFrame({.module = Ask::messageKey.module, .method = Ask::messageKey.method, .body = encode(ask)}));
  }
  /// The next such message, for which half a minute of the server's time may pass; the others are dropped.
  template <class Reply>
  Reply get() {
    for (int i = 0; i < 300; i++) {
      while (!waiting.empty()) {
        const Message message = std::move(waiting.front());
        waiting.pop_front();
        if (message.key == Reply::messageKey) return decode<Reply>(message.body);
      }
      pass(0.1);
    }
    // The test fails but runs on with an empty reply.
    ADD_FAILURE() << "no " << Wire<Reply>::info().name;
    return {};
  }
  template <class Reply, class Ask>
  Reply ask(const Ask& request) {
    // Drops what came earlier, so that an old message of the same type can't pass for the answer.
    waiting.clear();
    send(request);
    return get<Reply>();
  }

  m_role_chose_toc begin(const std::string& account = "tester", const std::string& name = "叶长风") {
    const double id = server.createCharacter(account, {.name = name}).role().base.role_id;
    ask<m_role_auth_toc>(m_role_auth_tos{.account_name = account});
    return ask<m_role_chose_toc>(m_role_chose_tos{.roleid = id});
  }
  /// Creates a character, logs in with it and enters the world.
  Player& play(const Profile& profile = {}, const std::string& account = "tester") {
    return resume(server.createCharacter(account, profile).role().base.role_id, account);
  }
  Player& resume(double id, const std::string& account = "tester") {
    ask<m_role_auth_toc>(m_role_auth_tos{.account_name = account});
    ask<m_role_chose_toc>(m_role_chose_tos{.roleid = id});
    enter();
    return *server.online(id);
  }
  m_map_enter_toc enter() { return ask<m_map_enter_toc>(m_map_enter_tos{}); }
};

// A folder that outlives the server, which saves when it ends.
struct Folder {
  // The process id keeps tests that run side by side out of each other's folder.
  const std::filesystem::path path =
      std::filesystem::temp_directory_path() / fmt::format("practice-{}", getpid());
  ~Folder() { std::filesystem::remove_all(path); }
};

struct PracticeServer : testing::Test {
  // Declared before the server and so destroyed after it, when the server has saved.
  Folder kept;
  const std::filesystem::path& folder = kept.path;
  std::string saveFile = (folder / "characters.json").string();
  // A fixed clock and seed make each run the same.
  Server server{Options{.saveFile = saveFile, .webFolder = folder.string(), .now = 1'700'000'000, .seed = 5}};
  // Warnings and errors since the sink was set. A test that expects one has to take it out, or the
  // destructor fails the test.
  std::string logged;
  Log::Sink before = Log::setSink([this](auto level, auto, auto text) {
    if (level >= Log::Level::warn) logged += fmt::format("{}\n", text);
  });

  ~PracticeServer() override {
    // The sink writes to logged, which is destroyed before the server, so it has to go first.
    Log::setSink(before);
    EXPECT_EQ(logged, "");
  }
};

}  // namespace practice
