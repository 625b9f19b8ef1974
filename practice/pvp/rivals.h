// The people whom the player fights and is ranked among, and fights against their mirrors.
#pragma once
#include <span>
#include "practice/rules.h"

namespace practice {

struct Rival {
  double id;
  const char* name;
  std::uint8_t category, sex;
  std::int16_t level, grade;
};
/// The strongest first.
std::span<const Rival> rivals();
/// Null for another id.
const Rival* rivalOf(double id);

/// Fights like a monster of the player's level, and looks like the rival of that name.
Monster& spawnMirror(Map&, Player& against, std::string name, MapCell);

/// Sends the player to a private map with a mirror of each name. `decided` runs once, when they are dead, the
/// player is, or five minutes are over; some seconds later the player is sent back.
Map& startDuel(Player&, int mapId, const std::vector<std::string>& names, double secondsAfter,
               std::function<void(Player&, bool won)> decided);

}  // namespace practice
