// The people whom the player fights and is ranked among, and fights against their mirrors.
#pragma once
#include <span>
#include "practice/rules.h"

namespace practice {

struct Rival {
  double id;
  const char* name;
  std::uint8_t category, sex;
  std::int16_t level, grade;  // as a veteran meets them
  double strength;            // 1 is a fair match for whoever fights them; from about 1.5 on they win
};
/// The strongest first.
std::span<const Rival> rivals();
/// Null for another id.
const Rival* rivalOf(double id);

/// With a level and a grade near the player's own.
Rival rivalFor(Player&, const Rival&);
int powerOf(const Rival&, Player& against);

/// A monster that looks like the rival. Its life and blows are measured against the player; `share` weakens
/// one of a crowd.
Monster& spawnMirror(Map&, Player& against, const Rival&, MapCell, double share = 1);

/// Sends the player to a private map with the rival's mirror. `decided` runs once, when either is dead or
/// five minutes are over; some seconds later the player is sent back.
void startDuel(Player&, int mapId, const Rival&, double secondsAfter,
               std::function<void(Player&, bool won)> decided);

/// Event of a player, raised by the command "win-fight".
struct WinningFight {};

}  // namespace practice
