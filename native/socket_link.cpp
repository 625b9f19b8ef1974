/*
 * Carries the byte stream over a TCP socket without blocking the main loop. open() starts a lookup
 * and then a connection attempt, whose handlers run inside poll() on the shared io_context; once
 * ready() has opened the stream, poll() sends what write() left over and reads what has come. A
 * handler may run after its attempt was dropped, so it checks a weak pointer to attempt_ before it
 * touches the link.
 */
#define ASIO_STANDALONE
#include <asio.hpp>

#include "native/server_link.h"

namespace {

using asio::ip::tcp;

// Never destroyed: its end would wait for a name that is still being looked up.
asio::io_context& context() {
  static auto& io = *new asio::io_context;
  return io;
}

class SocketLink : public ServerLink {
 public:
  ~SocketLink() override { drop(); }

  void open(const std::string& address, int port) override {
    drop();
    state = State::connecting;
    reason.clear();
    outgoing_.clear();
    // "first%%second" gives the name "first" and, from two characters behind the mark, the other
    // name "second".
    const std::size_t end = address.find("%%");
    connect(address.substr(0, end), port, end == address.npos ? "" : address.substr(end + 2));
  }

  void close(std::string_view why) override {
    if (state == State::connecting || state == State::open) end(std::string(why));
  }

  void write(std::string_view bytes) override {
    if (state != State::open) return;
    outgoing_ += bytes;
    // Tried at once instead of at the next poll; a failing socket therefore ends the connection
    // inside write().
    flush();
  }

  void poll(std::string& received) override {
    // An io_context that ran out of work counts as stopped, and poll() would run no handler until
    // it is restarted.
    context().restart();
    const bool wasOpen = state == State::open;
    context().poll();
    if (!wasOpen || state != State::open) return;
    flush();
    read(received);
  }

  std::size_t unsent() const override { return outgoing_.size(); }

 private:
  /// Some servers have a second name, for networks that don't know the first.
  void connect(const std::string& address, int port, const std::string& other) {
    socket_ = std::make_shared<tcp::socket>(context());
    attempt_ = std::make_shared<char>();
    auto resolver = std::make_shared<tcp::resolver>(context());
    const auto refused = [this, port, other](const asio::error_code& fault) {
      // The second name is passed on with an empty `other`, so its failure ends the attempt
      // instead of trying again.
      other.empty() ? end(fault.message()) : connect(other, port, "");
    };
    // Holding `socket` keeps it alive until the connect operation has finished, even if drop() has
    // let go of it.
    auto tried = [this, refused, socket = socket_, attempt = std::weak_ptr(attempt_)](
                     const asio::error_code& fault, const tcp::endpoint&) {
      if (attempt.expired()) return;
      fault ? refused(fault) : ready();
    };
    auto found = [this, refused, resolver, tried, attempt = std::weak_ptr(attempt_)](
                     const asio::error_code& fault, const tcp::resolver::results_type& endpoints) {
      // Has to come first: after drop() socket_ is null, and the link itself may be gone.
      if (attempt.expired()) return;
      if (fault) return refused(fault);
      asio::async_connect(*socket_, endpoints, tried);
    };
    resolver->async_resolve(address, std::to_string(port), found);
  }

  void ready() {
    asio::error_code fault;
    socket_->non_blocking(true, fault);
    // A blocking socket would hold up the main loop, so this failure ends the connection; faults
    // of the options below are ignored.
    if (fault) return end(fault.message());
    socket_->set_option(tcp::no_delay(true), fault);
    socket_->set_option(asio::socket_base::keep_alive(true), fault);
    // A peer whose machine is gone answers nothing at all; without this the system tries for a quarter of an
    // hour.
    using namespace asio::detail::socket_option;
#if defined(TCP_USER_TIMEOUT)
    socket_->set_option(integer<IPPROTO_TCP, TCP_USER_TIMEOUT>(20000), fault);
#elif defined(TCP_RXT_CONNDROPTIME)  // Apple's, in seconds
    socket_->set_option(integer<IPPROTO_TCP, TCP_RXT_CONNDROPTIME>(20), fault);
#endif
    state = State::open;
  }

  void flush() {
    while (state == State::open && !outgoing_.empty()) {
      asio::error_code fault;
      const std::size_t taken = socket_->write_some(asio::buffer(outgoing_), fault);
      // What the system did not take stays in outgoing_ for the next poll.
      if (fault == asio::error::would_block) return;
      if (fault) return end(fault.message());
      outgoing_.erase(0, taken);
    }
  }

  void read(std::string& received) {
    // Bounded, so that a server that never stops talking can't hold up the frame.
    static constexpr std::size_t block = 64 * 1024, most = 1024 * 1024;
    const std::size_t before = received.size();
    // Sixteen full blocks reach the bound; the rest waits in the socket for the next poll.
    while (state == State::open && received.size() - before < most) {
      const std::size_t begin = received.size();
      received.resize(begin + block);
      asio::error_code fault;
      const std::size_t got = socket_->read_some(asio::buffer(&received[begin], block), fault);
      received.resize(begin + got);
      if (fault == asio::error::would_block) return;
      // Bytes read before the fault stay in `received` and are still handed out.
      if (fault) end(fault == asio::error::eof ? "the server closed the connection" : fault.message());
    }
  }

  void end(const std::string& why) {
    state = State::ended;
    reason = why;
    drop();
  }

  void drop() {
    // Goes first, so that handlers cancelled by closing the socket find their attempt expired.
    attempt_.reset();
    if (!socket_) return;
    asio::error_code ignored;
    socket_->close(ignored);
    socket_.reset();
  }

  std::shared_ptr<tcp::socket> socket_;
  std::shared_ptr<char> attempt_;  // gone as soon as nobody waits for this attempt any more
  std::string outgoing_;
};

}  // namespace

std::unique_ptr<ServerLink> makeSocketLink() { return std::make_unique<SocketLink>(); }
