// What of the bag is loot, remembered on this device for each character, so that a full bag may recycle it at
// a later login. Everything else is the player's own, which only he recycles.
#pragma once

namespace LootMemory {

/// Once after each login and return, with the complete list of the bag. Only what has lain in the bag ever
/// since is still loot, and nothing is if the character has been played elsewhere meanwhile.
void recall();
/// Every now and then: writes down what is loot, and until when this device has played the character.
void save();
/// The connection is lost: what happens to the bag until the return is unknown.
void pause();
/// The piece has left the bag, or the player has decided about it.
void forget(int goodsId);

}  // namespace LootMemory
