// What other features and the bag's own windows ask of the bag: using, selling, destroying, moving, repairing
// and recycling items. The items themselves are in BagModel (gamecore/stores).
#pragma once
#include <optional>
#include <span>
#include <string>
#include <vector>

#include "engine/types.h"
#include "gamecore/stores/goods_model.h"

namespace BagController {

inline constexpr std::uint8_t bagId = 1;  // `bagid` of the records that lie in the bag

// --- Filing what the server reports ---

struct ListUpdate {
  bool showGains = false;
  bool isFill = false, isSwapOrTidy = false;  // as in BagFiling
  bool isComplete = false;                    // what the list does not name has left the bag
};
void updateList(std::span<const p_goods> records, ListUpdate how = {});
void m_goods_inbag_list_tos(std::uint8_t bagid = bagId);

// --- Using items ---

/// Does what the item is for: wears it, opens its feature's window, asks first, or sends the request. A
/// refusal is shown. With `playEffect` a light flies to the item's button on the main screen after the use.
void useGoods(const GoodsModel& item, bool useAll = false, int count = 1, bool playEffect = false);
/// The rules of single item types and the request, without the refusals of useGoods.
void sendUseGoodsHandler(const GoodsModel& item, int count = 1);
void requestUseGood(const GoodsModel& item, int count = 1);
/// A teleport stone passes the map and the tile as effect ids.
void m_item_use_tos(int itemId, int count, std::vector<std::int32_t> effectIds = {});
/// While it is off, every use is refused with this text.
void setUseGoodsEnabled(bool enabled, std::string refusal = {});
/// The item of this type with the fewest uses left; null: there is none.
GoodsPtr getMinRemainTimesModel(int typeId);
/// Asks for the name of a player whom this trace item is to find.
void openToFindPlayerView(int goodsId);
/// Shows or removes the main screen's icon that says the potions have run out.
void updatePush_medicine();

// --- Other operations ---

void sendSellGoodsHandler(const GoodsModel& item);
void sendMoneyGoodsHandler(std::vector<std::int32_t> ids);
void sendDeleteGoodsHandler(int id);
void sendSwapGoodsHandler(int position, std::uint8_t bagid, int goodsId);
void sendTidyBag(std::uint8_t bagid = bagId);
void sendOpenBagGridHandler(int count);
/// Repairs a piece; null: all damaged pieces that are worn, or all that lie in the bag.
void requestMaintainEquip(const GoodsModel* item, bool worn);

struct RecycleOptions {
  bool force = false;  // also when the experience is lost
  bool automatic = false;
};
/// Recycles these items of the bag.
void sendEquipsHandler(std::vector<std::int32_t> ids, RecycleOptions how = {});

enum class OrbClaim { single = 1, oneAndAHalf = 2 };
/// Claims all full experience orbs of a type.
void m_julingzhu_fetch_tos(int itemTypeId, OrbClaim claim);

// --- Effects ---

/// Lights burst at `from`, by default the middle of the screen, and gather at `to`. `mirror` is for a target
/// that lies higher than the start.
void playLightPointEffect(engine::Vec2 to, std::optional<engine::Vec2> from = {}, bool mirror = false);
/// The same flight to the button of the main screen that belongs to an item type.
void playUseGoodsViewEffect(int typeId);

}  // namespace BagController
