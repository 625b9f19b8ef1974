// What the bag's windows ask of it beside bag.h: using, selling, destroying, moving and repairing items.
#pragma once
#include <optional>
#include <span>
#include <string>
#include <vector>
#include "gamecore/modules/items/bag/bag.h"

#include "engine/types.h"
#include "gamecore/stores/goods_model.h"

namespace BagController {

// --- Filing what the server reports ---

void m_goods_inbag_list_tos(std::uint8_t bagid = bagId);

// --- Using items ---

/// The rules of single item types and the request, without the refusals of useGoods.
void sendUseGoodsHandler(const GoodsModel& item, int count = 1);
void requestUseGood(const GoodsModel& item, int count = 1);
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

enum class OrbClaim { single = 1, oneAndAHalf = 2 };
/// Claims all full experience orbs of a type.
void m_julingzhu_fetch_tos(int itemTypeId, OrbClaim claim);

// --- Effects ---

/// The same flight to the button of the main screen that belongs to an item type.
void playUseGoodsViewEffect(int typeId);

}  // namespace BagController
