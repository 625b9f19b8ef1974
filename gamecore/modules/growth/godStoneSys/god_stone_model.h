// God stones: nine kinds of gems in nine stages, worn by the main role and paid for with essences. Everything
// here is worked out from the bag, the worn equipment and the tables.
#pragma once
#include <cstdint>
#include <string_view>
#include <vector>

#include "gamecore/config/tables/mount222.h"

namespace GodStoneModel {

// --- Exchanging ---

/// What a kind of stone can be exchanged for.
struct Exchange {
  int typeId = 0;           // the stage after the best one owned, or the last stage
  bool isMax = false;       // the last stage is owned
  bool isEquipped = false;  // a stone of the kind is worn

  int stage() const { return typeId % 10; }
};
/// One for each kind.
std::vector<Exchange> getStoneMax();

struct Cost {
  std::int64_t needed = 0, owned = 0;
  std::string_view essence;
};
Cost getCost(const Exchange& exchange);

// --- Upgrading a worn stone ---

inline constexpr int sunPosition = 133;

struct Levels {
  const GodStoneLevelRow* current = nullptr;  // null: the position has no levels
  const GodStoneLevelRow* next = nullptr;     // the current one at the top
};
Levels getCurLevelAndNextConfig(int position);
/// The essence gathered towards the next level.
double gatheredAt(int position);
/// Enough is gathered for an upgrade.
bool isNotice(int position = sunPosition);
/// Today missing essence may be paid for with ingots.
bool hasDiscount(const GodStoneLevelRow& level);
int discountPrice(const GodStoneLevelRow& level);
/// The id of the offer that sells the position's stones; 0 without one.
int buyOfferOf(int position);

/// The role may still enter a god-stone instance of its grade today.
bool isRemainGodStoneFbNum();

}  // namespace GodStoneModel
