// The whole client without a screen, with a practice server in the same process and a clock driven by hand.
// There is one a process: the client's state lives as long as that.
#pragma once
#include <filesystem>
#include <functional>

#include "engine/types.h"
#include "practice/server.h"

class WholeClient {
 public:
  explicit WholeClient(engine::Size screen = {1280, 720});
  ~WholeClient();

  /// So many seconds of play, for the client and the server alike.
  void pass(double seconds);
  /// Plays on until this holds. False when it does not within so many seconds.
  bool until(const std::function<bool()>& holds, double seconds = 20);
  void save(const std::filesystem::path& picture);

  practice::Server server;

 private:
  std::filesystem::path home_;
};
