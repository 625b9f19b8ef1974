// What the game thinks of equipment: is this better than what I wear, and what in the bag would be.
#pragma once
#include <map>
#include <span>

#include "gamecore/stores/goods_model.h"

namespace GameUtil {

/// Whether the main role or an opened hero would gain by wearing the item, which the green arrow says.
/// The main role's level and rebirth grade count for all of them.
bool isHaveBestEquip(const p_goods& record, bool ignoreLevel = false);

/// Whether the hero who is opened next would wear this piece: the bag has none that suits him better.
bool isForNextHero(const GoodsModel& piece);

/// Whether anything has been spent on this piece, which goes with it.
bool isImproved(const GoodsModel& piece);

/// Who wears an item when the player names nobody: the first character who would gain by it, else the first
/// whom it fits. 0 is the main role, 1 and 2 are the heroes.
int wearerFor(const GoodsModel& goods);
/// Of the slots where a piece that belongs in `slot` may be worn, the empty or weaker one.
int weakerSlot(int heroIndex, int slot);

/// The strongest piece of the bag that may be worn in a slot; of two of a type the better forged one. Class
/// and sex 0: the main role's. Null: there is none.
GoodsPtr getBestEquip(int kind, int category = 0, int sex = 0);

/// Pieces of the bag that are better than what is worn, one for each slot.
using BetterEquip = std::map<int, GoodsPtr>;
/// For the main role, by its class's attack.
BetterEquip getBestEquip2();
/// For any of the three characters, by combat power.
BetterEquip getBestEquipKindNum(int characterIndex = 1);

/// Whether an item type is equipment by its kind.
bool isEquipByTypeId(int typeId);

// --- The war god's ---
bool isHaveBestZhanshenEquip(const p_goods& record);
/// Of the highest tier. Null: the bag has none for this slot.
GoodsPtr getBestZhanshenEquip(int kind);
/// Whether the bag has anything for one of these slots.
bool getAnyZhanshenEquip(std::span<const int> kinds);

}  // namespace GameUtil
