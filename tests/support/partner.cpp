/*
 * Forks a child that runs a client of its own, and commands it over a socket pair. The host writes
 * a deed and then, in answerOf(), serves the child's requests for time until the result comes; the
 * child reads orders one by one in live() and carries them out in obey(). Time passes through the
 * host, which polls the server, sends the same step to the other partners and updates its own
 * client before it lets the asker go on. An order or request is followed by waiting for its
 * answer, so the two ends must keep taking turns.
 */
#include "tests/support/partner.h"

#include <fmt/ranges.h>
#include <sys/socket.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <cstdlib>
#include <sstream>
#include <vector>

#include "engine/background.h"
#include "gamecore/modules/client.h"
#include "gamecore/util/chance.h"
#include "practice/server.h"
#include "tests/support/log_watch.h"

namespace {

/// Between the two processes. Both have the same program at the same place, so a function's address will do.
struct Message {
  enum class Kind { pass, done, deed, failed } kind = Kind::done;
  double seconds = 0;
  Partner::Deed deed = nullptr;
  std::string text = {};
};

class Line {
 public:
  explicit Line(int socket) : socket_(socket) {}
  ~Line() {
    shutdown(socket_, SHUT_RDWR);  // later partners have inherited copies
    close(socket_);
  }
  Line(const Line&) = delete;

  // The head goes first, with the length of the text, because a stream socket keeps no borders
  // between messages. Its raw bytes can be read back since both ends run the same program.
  void write(const Message& message) const {
    const Head head{message.kind, message.seconds, message.deed, message.text.size()};
    send(&head, sizeof head);
    send(message.text.data(), message.text.size());
  }
  /// False once the other process has ended.
  bool read(Message& message) const {
    Head head;
    if (!receive(&head, sizeof head)) return false;
    message = {head.kind, head.seconds, head.deed, std::string(head.size, ' ')};
    return receive(message.text.data(), head.size);
  }

 private:
  struct Head {
    Message::Kind kind;
    double seconds;
    Partner::Deed deed;
    std::size_t size;
  };
  void send(const void* data, std::size_t size) const {
    for (auto* at = static_cast<const char*>(data); size > 0;) {
      // The socket may take only part of the data, hence the loop. MSG_NOSIGNAL turns a vanished
      // reader into an error to throw, where SIGPIPE would end this process.
      const ssize_t sent = ::send(socket_, at, size, MSG_NOSIGNAL);
      if (sent <= 0) throw std::runtime_error("the other client's process has ended");
      at += sent, size -= static_cast<std::size_t>(sent);
    }
  }
  bool receive(void* data, std::size_t size) const {
    for (auto* at = static_cast<char*>(data); size > 0;) {
      const ssize_t received = recv(socket_, at, size, 0);
      // Zero means that the other end has closed, a negative number an error; both count as its
      // end. An empty text asks for no bytes and never gets here.
      if (received <= 0) return false;
      at += received, size -= static_cast<std::size_t>(received);
    }
    return true;
  }
  int socket_;
};

// In the process with the server.
std::vector<const Line*> lines;  // to the partners who play
// Set by join(), so it is null until the first partner enters.
practice::Server* server = nullptr;
// In a partner's process.
const Line* home = nullptr;
// Filled by the deed that join() sends, before the client there starts; it stays empty in the
// host.
std::optional<partners::Elsewhere> joined;

/// Serves the partner until he has done what he was told; his client asks for the time that he needs.
std::string answerOf(const Line& line) {
  Message message;
  while (line.read(message)) {
    if (message.kind == Message::Kind::done) return message.text;
    if (message.kind == Message::Kind::failed) throw std::runtime_error(message.text);
    server->poll(message.seconds);
    for (const Line* other : lines) {
      // The asker is waiting for its release and would take a second message for that. It updates
      // its own client once the release comes.
      if (other == &line) continue;
      other->write(message);
      answerOf(*other);
    }
    client::update(message.seconds);
    engine::background::finish();
    // The empty message releases the asker, after the server, the other partners and this client
    // have all had the same step.
    line.write({});
  }
  throw std::runtime_error("a partner's client has crashed");
}

// A step of time updates the client directly. WholeClient::pass() would ask the host for time
// again while the host waits for this answer.
void obey(WholeClient& game, LogWatch& log, const Message& order) {
  if (order.kind == Message::Kind::pass) {
    client::update(order.seconds);
    engine::background::finish();
    return home->write({});
  }
  try {
    std::string answer = order.deed(game, order.text);
    // Errors in the log make a deed fail even if it returned an answer.
    if (const auto errors = log.takeErrors(); !errors.empty())
      throw std::runtime_error(fmt::format("logged: {}", fmt::join(errors, "; ")));
    home->write({.text = std::move(answer)});
  } catch (const std::exception& problem) {
    home->write({.kind = Message::Kind::failed, .text = problem.what()});
  }
}

// Returns when the host closes its end, since read() then fails. The seed is set before the client
// starts, because launch() puts 1 only where none is set; so this client's chances differ from the
// host's.
void live(const Line& line) {
  home = &line;
  fixedSeed = 2;
  LogWatch log;
  WholeClient game;
  for (Message order; line.read(order);) obey(game, log, order);
}

}  // namespace

struct Partner::Inside {
  std::unique_ptr<Line> line;
  pid_t process = 0;
  double role = 0;
};

Partner::Partner() : in_(std::make_unique<Inside>()) {
  // Text still in the buffers would be copied by the fork and printed by both processes.
  std::fflush(nullptr);
  int ends[2];
  if (socketpair(AF_UNIX, SOCK_STREAM, 0, ends) != 0 || (in_->process = fork()) < 0)
    throw std::runtime_error("no process for another client");
  if (in_->process == 0) {
    // Each process closes the end that it doesn't use. A copy left open would keep the other side
    // from noticing that its partner has ended.
    close(ends[0]);
    live(Line(ends[1]));
    std::fflush(nullptr);
    // Leaves without the exit handlers and static destructors that were copied from the host.
    // _exit() flushes nothing either, hence the call before it.
    _exit(0);
  }
  close(ends[1]);
  in_->line = std::make_unique<Line>(ends[0]);
}

// The order matters: the line leaves the list so that no more time is sent to it, closing it ends
// the child's loop, and only then can the wait for the child come to an end.
Partner::~Partner() {
  std::erase(lines, in_->line.get());
  in_->line.reset();
  waitpid(in_->process, nullptr, 0);
}

void Partner::enter(WholeClient& host, const std::string& name, const WholeClient::Start& start) {
  // The number is taken before join() adds this line, so the first to enter is partner1 and the
  // next partner2.
  const std::string account = fmt::format("partner{}", lines.size() + 1);
  join(host.server(), account, addCharacter(host.server(), account, name, start), start);
}

void Partner::enterAs(WholeClient& host) {
  practice::Player& player = host.onServer();
  join(host.server(), player.account, player.id(), {});
}

void Partner::join(practice::Server& host, const std::string& account, double role,
                   const WholeClient::Start& start) {
  server = &host;
  in_->role = role;
  lines.push_back(in_->line.get());
  // The deed can capture nothing, so its settings travel as words with spaces between, and none of
  // them may contain a space. They must be in `joined` before game.enter(), which looks there to
  // learn that the server is elsewhere.
  const auto join = [](WholeClient& game, const std::string& words) -> std::string {
    std::istringstream in(words);
    WholeClient::Start how;
    in >> joined.emplace().webAddress >> joined->account >> joined->gamePort >> joined->role >> how.dormant >>
        how.screen.width >> how.screen.height;
    game.enter(how);
    return "";
  };
  // The role is written without decimals or exponent and `dormant` as 0 or 1, which the stream
  // reads back. The rest of `start` has already gone into the character.
  does(join, fmt::format("{} {} {} {:.0f} {:d} {} {}", server->webAddress(), account, server->gamePort(),
                         role, start.dormant, start.screen.width, start.screen.height));
}

practice::Player& Partner::onServer() {
  practice::Player* player = server ? server->online(in_->role) : nullptr;
  return player ? *player : throw std::runtime_error("the partner is offline");
}

// Blocks until the deed is done, while answerOf() lets time pass for everybody. A failure there is
// thrown here with its text.
std::string Partner::does(Deed deed, const std::string& words) {
  in_->line->write({.kind = Message::Kind::deed, .deed = deed, .text = words});
  return answerOf(*in_->line);
}

void Partner::press(const std::string& text) {
  does([](WholeClient& game, const std::string& words) { return game.press(words), std::string(); }, text);
}

// An answer is a string, so "yes" stands for true and an empty one for false.
bool Partner::sees(const std::string& text) {
  return !does([](WholeClient&,
                  const std::string& words) -> std::string { return WholeClient::sees(words) ? "yes" : ""; },
               text)
              .empty();
}

namespace partners {

const Elsewhere* elsewhere() { return joined ? &*joined : nullptr; }

void pass(double seconds) {
  const Message time{.kind = Message::Kind::pass, .seconds = seconds};
  if (home) {
    home->write(time);
    // When the host is gone there is nobody left to report to, so the child ends quietly.
    if (Message answer; !home->read(answer)) _exit(0);
  }
  for (const Line* line : lines) {
    line->write(time);
    answerOf(*line);
  }
}

}  // namespace partners
