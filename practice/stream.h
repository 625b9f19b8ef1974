// Where clients come in, and the bytes of each: over a socket, or inside this process.
#pragma once
#include <memory>
#include <string>

#include "native/server_link.h"

namespace practice {

struct Stream {
  virtual ~Stream() = default;
  /// Takes in what has arrived and hands on what is to go, without waiting.
  virtual void move() {}

  std::string received, toSend;
  bool open = true;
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
