// What a window or a page asks the server for while it opens, it asks for again when the player is back after
// a lost line, and when a new day begins. Feature::window and the tabs of the widget library see to that.
#pragma once
#include <array>
#include <string>
#include <vector>

#include "gamecore/manager/dispatcher.h"
#include "gamecore/proto/codec.h"

namespace ProtoManager {

/// Notes the requests that are sent while it lives, even in vain. A younger one keeps its own to itself.
class Asking {
 public:
  Asking();
  ~Asking();
  Asking(const Asking&) = delete;
  Asking& operator=(const Asking&) = delete;

  /// Sends the noted requests again after every lost line and at midnight, as long as it is held.
  std::array<Subscription, 2> again();

  static void note(MessageKey, const std::string& body);
  /// What is sent now only fills a window that opens.
  static bool isNoting();

 private:
  struct Request {
    MessageKey key;
    std::string body;
  };
  std::vector<Request> requests_;
  Asking* older_;
};

}  // namespace ProtoManager
