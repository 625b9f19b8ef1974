// A player's death, and the ways back.
#pragma once
#include "practice/player.h"

namespace practice {

enum class Killer : std::uint8_t { player = 1, monster = 2 };

/// State of a map on which a death decides the fight: the dead wait until they are sent back.
struct Knockout {
  bool on = false;
};

/// For a player on a map: his health is gone, everybody is told, and he is offered the ways of revival.
void killPlayer(Player&, Killer, const std::string& killerName);

}  // namespace practice
