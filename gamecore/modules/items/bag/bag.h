// What other features ask of the bag. The items themselves are in BagModel (gamecore/stores).
#pragma once
#include <optional>
#include <span>
#include <string>
#include <vector>
#include "engine/types.h"
#include "gamecore/stores/goods_model.h"

namespace BagController {

inline constexpr std::uint8_t bagId = 1;  // `bagid` of the records that lie in the bag
struct ListUpdate {
  bool showGains = false;
  bool isFill = false, isSwapOrTidy = false;  // as in BagFiling
  bool isComplete = false;                    // what the list does not name has left the bag
  bool isLoot = false;                        // picked up; may be recycled as soon as the bag is full
};
void updateList(std::span<const p_goods> records, ListUpdate how = {});
/// A piece of equipment has left the bag to be worn. `inBag` is the one that it has replaced, or the piece
/// itself with the count 0.
void putOn(const p_goods& worn, const p_goods& inBag);
/// One lies in the bag again; it is not offered for wearing.
void takeOff(const p_goods& piece);
/// Does what the item is for: wears it, opens its feature's window, asks first, or sends the request. A
/// refusal is shown. With `playEffect` a light flies to the item's button on the main screen after the use.
void useGoods(const GoodsModel& item, bool useAll = false, int count = 1, bool playEffect = false);
/// A teleport stone passes the map and the tile as effect ids.
void m_item_use_tos(int itemId, int count, std::vector<std::int32_t> effectIds = {});
struct RecycleOptions {
  bool force = false;  // also when the experience is lost
  bool automatic = false;
};
/// Recycles these items of the bag.
void sendEquipsHandler(std::vector<std::int32_t> ids, RecycleOptions how = {});
/// Lights burst at `from`, by default the middle of the screen, and gather at `to`. `mirror` is for a target
/// that lies higher than the start.
void playLightPointEffect(engine::Vec2 to, std::optional<engine::Vec2> from = {}, bool mirror = false);

}  // namespace BagController
