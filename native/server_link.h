// The byte stream to the game server, as MessageDispatcher sees it. Players get a socket; a test puts a
// MemoryLink in its place and holds the server's end in its hands.
#pragma once
#include <cstddef>
#include <memory>
#include <string>
#include <string_view>

class ServerLink {
 public:
  enum class State { idle, connecting, open, ended };

  virtual ~ServerLink() = default;
  /// Starts connecting; whatever was open before is dropped.
  virtual void open(const std::string& address, int port) = 0;
  virtual void close(std::string_view why) = 0;
  virtual void write(std::string_view bytes) = 0;
  /// Moves bytes without ever waiting: what has arrived is appended to `received`.
  virtual void poll(std::string& received) = 0;
  /// Bytes written that the other side has not taken yet.
  virtual std::size_t unsent() const { return 0; }

  State state = State::idle;
  std::string reason;  // why it ended, for the log
};

std::unique_ptr<ServerLink> makeSocketLink();

/// Both ends of a connection inside one process.
class MemoryLink : public ServerLink {
 public:
  void open(const std::string& address, int port) override;
  void close(std::string_view why) override;
  void write(std::string_view bytes) override;
  void poll(std::string& received) override;

  // The server's end.
  std::string address;  // whom the client asked for last
  int port = 0;
  int attempts = 0;       // how often the client has tried to connect
  bool accepting = true;  // false: connecting fails
  std::string sent;       // everything the client wrote on this connection and nobody took yet
  void reply(std::string_view bytes);
  void cut(std::string_view why = "the server closed the connection");

 private:
  std::string waiting_;
};
