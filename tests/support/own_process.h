// Runs work in a child process, where a fresh client can start and a crash harms nobody.
#pragma once
#include <functional>
#include <string>
#include <vector>

struct ProcessResult {
  bool passed = false;
  std::string output;  // all that it printed, and the signal that ended it
};

/// The work passes by returning true. The child has no other thread, so those that the caller has started
/// himself must be idle.
ProcessResult inOwnProcess(const std::function<bool()>& work);

/// Runs all of it at once, each in a copy of this process, client and server with it. A copy ends with its
/// work and leaves no trace here.
std::vector<ProcessResult> inCopies(const std::vector<std::function<void()>>& works);

/// From now on this process counts as hung after a minute of processor time or ten on the clock, and gets no
/// more than 2 GB. Child processes begin with this.
void limitProcess();
/// Only this of a limited process: when it crashes or hangs, it prints its last activity.
void nameActivityOnCrash();
void setActivity(std::string_view);
