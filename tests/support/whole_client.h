// The whole client without a screen, with a practice server in the same process and a clock driven by hand.
// There is one a process: the client's state lives as long as that.
#pragma once
#include <filesystem>
#include <functional>

#include "practice/server.h"

class WholeClient {
 public:
  explicit WholeClient(practice::Options server = {.now = 1'700'000'000, .seed = 1});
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
