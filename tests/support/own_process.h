// Runs work in a child process, where a fresh client can start and a crash harms nobody.
#pragma once
#include <functional>
#include <string>

struct ProcessResult {
  bool passed = false;
  std::string output;  // all that it printed, and the signal that ended it
};

/// The work passes by returning true. It counts as hung after a minute of processor time, or after ten on the
/// clock. The caller must have no other threads.
ProcessResult inOwnProcess(const std::function<bool()>& work);
