/*
 * Carries bytes between the server and its clients, over TCP on this machine or within the
 * process. Either way the server works with a Stream and its two buffers, received and toSend.
 * Door::next hands out new streams, local ones before sockets. SocketStream::move exchanges the
 * buffers with its socket, while LocalLink shares its stream with the server through the door's
 * queue and empties toSend in poll. Nothing here waits, so next, move and poll have to be called
 * again and again.
 */
#define ASIO_STANDALONE
#include "practice/stream.h"

#include <asio.hpp>

namespace practice {
namespace {

using asio::ip::tcp;

struct SocketStream : Stream {
  explicit SocketStream(tcp::socket given) : socket(std::move(given)) {
    asio::error_code ignored;
    socket.non_blocking(true, ignored);
    socket.set_option(tcp::no_delay(true), ignored);
  }

  void move() override {
    // One block: whoever sends without a pause must leave time for the others.
    char block[4 * 1024];
    asio::error_code fault;
    // A read that fails adds nothing. Having nothing to read counts as would_block and is no
    // reason to close.
    received.append(block, socket.read_some(asio::buffer(block), fault));
    if (fault && fault != asio::error::would_block) open = false;
    // Cleared so that an empty read doesn't keep the write loop from starting.
    fault = {};
    while (!fault && !toSend.empty()) toSend.erase(0, socket.write_some(asio::buffer(toSend), fault));
    if (fault && fault != asio::error::would_block) open = false;
    constexpr std::size_t mostUnread = 4 << 20;
    // Ends the connection of a client that doesn't read, before more than 4 MiB pile up for long.
    if (toSend.size() > mostUnread) open = false;
  }

  tcp::socket socket;
};

using Waiting = std::deque<std::shared_ptr<Stream>>;

class LocalLink : public ServerLink {
 public:
  // Held weakly, so a link doesn't keep the queue alive once the door is gone.
  explicit LocalLink(std::weak_ptr<Waiting> door) : door_(std::move(door)) {}
  ~LocalLink() override { close("gone"); }

  void open(const std::string&, int) override {
    // The server may still hold the earlier stream and learns from this that it has ended.
    if (stream_) stream_->open = false;
    stream_ = std::make_shared<Stream>();
    state = State::connecting;
    if (const auto door = door_.lock())
      door->push_back(stream_);
    else
      stream_->open = false;
  }
  void close(std::string_view why) override {
    // The first reason stays: closing again, as the destructor does, changes nothing.
    if (state != State::connecting && state != State::open) return;
    stream_->open = false;
    state = State::ended;
    reason = why;
  }
  void write(std::string_view bytes) override {
    // Dropped while still connecting; poll has to open the link first.
    if (state == State::open) stream_->received += bytes;
  }
  void poll(std::string& received) override {
    if (state == State::connecting && stream_->open) {
      state = State::open;
    } else if (state == State::open || state == State::connecting) {
      // Taken before the check for the end, so the server's last bytes still arrive.
      received += std::exchange(stream_->toSend, {});
      if (!stream_->open) close("the server closed the connection");
    }
  }

 private:
  std::weak_ptr<Waiting> door_;
  std::shared_ptr<Stream> stream_;
};

}  // namespace

void Stream::send(std::string bytes, double delay) {
  // Bytes without a delay also queue up if others wait, which keeps the order of sending.
  if (delay <= 0 && delayed.empty())
    toSend += bytes;
  else
    delayed.push_back({delay, std::move(bytes)});
}

void Stream::passTime(double seconds) {
  for (Delayed& one : delayed) one.seconds -= seconds;
  // Only the front is looked at. With delays of 2 and 0.5 seconds nothing leaves after one second,
  // and both leave after two.
  for (; !delayed.empty() && delayed.front().seconds <= 0; delayed.pop_front())
    toSend += delayed.front().bytes;
}

struct Door::Inside {
  asio::io_context io;
  tcp::acceptor acceptor{io};
  std::shared_ptr<Waiting> waiting = std::make_shared<Waiting>();
};

Door::Door(int port) : inside_(std::make_shared<Inside>()) {
  // Bound to loopback, so only this machine can connect. With port 0 the system picks one, which
  // port() tells.
  const tcp::endpoint here(asio::ip::address_v4::loopback(), static_cast<std::uint16_t>(port));
  inside_->acceptor.open(here.protocol());
  inside_->acceptor.set_option(asio::socket_base::reuse_address(true));
  inside_->acceptor.bind(here);
  inside_->acceptor.listen();
  // Lets next return at once when nobody is waiting.
  inside_->acceptor.non_blocking(true);
}

Door::~Door() = default;

int Door::port() const { return inside_->acceptor.local_endpoint().port(); }

std::shared_ptr<Stream> Door::next() {
  Waiting& waiting = *inside_->waiting;
  if (!waiting.empty()) {
    const auto stream = waiting.front();
    waiting.pop_front();
    return stream;
  }
  asio::error_code fault;
  tcp::socket socket = inside_->acceptor.accept(fault);
  // Nobody waiting shows up as a fault, too, so null means only that there is no stream this time.
  if (fault) return nullptr;
  return std::make_shared<SocketStream>(std::move(socket));
}

std::unique_ptr<ServerLink> Door::link() { return std::make_unique<LocalLink>(inside_->waiting); }

}  // namespace practice
