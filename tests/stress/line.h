// The client's line to a practice server. It can be listened to, and it breaks when and how it is told.
#pragma once
#include <functional>
#include <optional>

#include "gamecore/proto/codec.h"
#include "native/frame.h"
#include "native/server_link.h"

namespace practice {
class Server;
}

struct Message {
  MessageKey key;
  std::string body;
  bool operator==(const Message&) const = default;
};

class Line : public ServerLink {
 public:
  Line(practice::Server&, std::unique_ptr<ServerLink>);

  void open(const std::string& address, int port) override;
  void close(std::string_view why) override;
  void write(std::string_view bytes) override;
  void poll(std::string& received) override;

  practice::Server& server() { return *server_; }
  /// Breaks, and leads to this server from now on.
  void leadTo(practice::Server&);
  /// What the server has said and the client not yet heard is lost, but for this share of its bytes.
  void cut(double share = 0);

  /// Hears of each request in place of the server, which gets it and carries it out when `deliver` is called.
  std::function<void(const Message&, const std::function<void()>& deliver)> onRequest;
  std::function<void(const Message&)> onReply;
  /// Changes what the server says before the client hears it.
  std::function<void(Message&)> distort;
  int attempts = 0;  // to connect

 private:
  void followLink();

  practice::Server* server_;
  std::unique_ptr<ServerLink> link_;
  FrameReader replies_;
  std::optional<std::string> lastBytes_;  // of a line that is cut, until the client finds out
};
