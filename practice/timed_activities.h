// Which timed activities (rows of the table activity) run now. Clients are told of each start and end.
#pragma once
#include "practice/player.h"

namespace practice {

// Events of the server.
struct ActivityStarted {
  int id = 0;
  std::int32_t endTime = 0;
};
struct ActivityEnded {
  int id = 0;
};

/// Without seconds it runs as long as its row says. For one that runs, this only moves the end.
void startActivity(Server&, int id, int seconds = 0);
void stopActivity(Server&, int id);
/// 0 when it isn't running.
std::int32_t activityEnd(Server&, int id);

}  // namespace practice
