// Stands between the client and the practice server: it notes every request, adds what a test says in the
// server's name, and holds back what the server is to keep silent about.
#pragma once
#include <functional>
#include <memory>
#include <set>
#include <string>
#include <vector>

#include "gamecore/proto/codec.h"
#include "native/frame.h"
#include "native/server_link.h"

class Wiretap : public ServerLink {
 public:
  explicit Wiretap(std::unique_ptr<ServerLink> server) : server_(std::move(server)) { current = this; }

  static inline Wiretap* current = nullptr;
  /// Where the requests go from here; may be replaced.
  std::unique_ptr<ServerLink>& server() { return server_; }

  void open(const std::string& address, int port) override;
  void close(std::string_view why) override;
  void write(std::string_view bytes) override;
  void poll(std::string& received) override;

  void say(MessageKey, std::string_view body);

  struct Request {
    MessageKey key;
    std::string body;
  };
  std::vector<Request> requests;
  /// Hears of each request that passes, in place of the server, which gets it when `deliver` is called.
  std::function<void(const Request&, const std::function<void()>& deliver)> onRequest;

  bool silent = false;               // only heartbeats pass, in either direction
  std::set<std::uint32_t> silenced;  // keys that pass in neither direction
  bool late = false;                 // replies wait until it is off again

 private:
  bool passes(const Frame&) const;
  void followServer();

  std::unique_ptr<ServerLink> server_;
  FrameReader fromClient_, fromServer_;
  std::size_t greeting_ = 0;  // zero bytes still to come before the first request
  std::string said_;
};
