// What of the bag is loot, remembered on this device for each character, so that a full bag may recycle it at
// a later login. Everything else is the player's own, which only he recycles.
#pragma once

namespace LootMemory {

/// With each complete list of the bag; the first after a login or return reads what the device remembers.
/// Only what has lain in the bag ever since is still loot, and nothing is if the character's last login was
/// not on this device.
void recall();
void save();
/// The connection is lost: what happens to the bag until the return is unknown.
void pause();
/// The piece has left the bag, or the player has decided about it.
void forget(int goodsId);

}  // namespace LootMemory
