// The developer switches that a build carries.
#pragma once
#include <string>
#include <vector>

struct SelfDev {
  bool logSlowCalls = false;             // log event listeners and sheet registrations that hold up a frame
  bool showSliceForTest = false;         // debug builds: draw which tiles are taken
  bool ignoreAutoOpen = false;           // do not announce newly opened systems
  std::string testname;                  // offered as the account name while none is remembered
  std::vector<std::string> quietTopics;  // topics of the log that nobody wants to read just now
};

inline SelfDev selfDev;
