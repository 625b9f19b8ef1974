// What a map takes from whoever enters it, in whichever table it is named: for the payment, and for the
// question before the player leaves.
#pragma once

struct NpcEnterMapRow;

namespace gameconfig {

struct EntryPrice {
  int item = 0, num = 0;  // scrolls; item 0: none
  int boundGold = 0;
  int gold = 0;  // of those below a VIP level
};
EntryPrice entryPrice(int mapId, int vipLevel);

/// The first NPC who lets players into the map, or null.
const NpcEnterMapRow* gatekeeperOf(int mapId);

}  // namespace gameconfig
