// Recycling equipment: which groups are open today, which items of the bag a group takes, and the requests
// that wait for the server.
#pragma once
#include <optional>
#include <unordered_map>
#include <unordered_set>
#include <vector>

#include "gamecore/config/tables/equip_recycle_show.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/stores/goods_model.h"

struct RecycleModel : BaseModel<RecycleModel> {
  /// The groups that are open today, by id.
  static std::vector<const EquipRecycleShowRow*> getEquipRecycleConfig();
  /// What a group takes from the bag; with a limit above 0 at most so many.
  static std::vector<GoodsPtr> getRecycleDataByType(const EquipRecycleShowRow& group, int limit = 0);
  /// Whether the first group that the item's grade or level fits is open today.
  static bool getItemOpenRecycle(const GoodsModel& item);
  /// What all open groups of equipment take, each piece once.
  static std::vector<GoodsPtr> uselessEquipment();

  struct Request {
    std::vector<std::int32_t> ids;
    double exp = 0;  // expected, without the VIP bonus; none when the store is full
  };
  // The bag may fill up and recycle by itself while a request of the player's is still unanswered.
  std::optional<Request> byHand, automatic;
  bool lastWasAutomatic = false;
  int vipAddRecycleExpPercent = 0;  // of the last recycle
  // What came into the bag as loot and has stayed there: the types by item id. Only LootMemory takes
  // something away.
  std::unordered_map<int, int> loot;
  std::int64_t lootLogin = 0;  // of which login; 0: what the device remembers is to be read
  // Of the loot, what a full bag has asked for on this connection.
  std::unordered_set<int> asked;
};
