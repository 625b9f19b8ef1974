// Where clients come in, and the bytes of each: over a socket, or inside this process.
#pragma once
#include <deque>
#include <memory>
#include <string>

#include "native/server_link.h"

namespace practice {

struct Stream {
  virtual ~Stream() = default;
  /// Takes in what has arrived and hands on what is to go, without waiting.
  virtual void move() {}

  /// Goes out after so many seconds, and behind all that was sent before.
  void send(std::string bytes, double delay);
  void passTime(double seconds);
  bool isAllSent() const { return toSend.empty() && delayed.empty(); }

  std::string received, toSend;
  bool open = true;

 private:
  struct Delayed {
    double seconds;
    std::string bytes;
  };
  std::deque<Delayed> delayed;
};

class Door {
 public:
  /// Listens on loopback; port 0 takes any free one.
  explicit Door(int port);
  ~Door();

  int port() const;
  /// The next client that waits, or null.
  std::shared_ptr<Stream> next();
  /// A client's way in that needs no socket. It may outlive the door.
  std::unique_ptr<ServerLink> link();

 private:
  struct Inside;
  std::shared_ptr<Inside> inside_;
};

}  // namespace practice
