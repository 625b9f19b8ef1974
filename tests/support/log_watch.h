// Reads the log for as long as it lives. Warnings and errors are still printed.
#pragma once
#include <memory>
#include <string>
#include <vector>

class LogWatch {
 public:
  LogWatch();
  ~LogWatch();

  /// The errors since the last call, each as "topic: text".
  std::vector<std::string> takeErrors();
  /// Whether a line of any level has held this text.
  bool logged(std::string_view part) const;

 private:
  struct Lines;
  std::unique_ptr<Lines> lines_;
};
