// When the bosses of the public maps are back. The time runs whether or not anybody is on their map.
#pragma once
#include "practice/server.h"

namespace practice {

/// Event of the server: a boss of a public map has died, or is back.
struct BossChanged {
  int typeId = 0;
  bool alive = false;
};

/// 0 while it lives.
int bossBackAt(Server&, int typeId);

}  // namespace practice
