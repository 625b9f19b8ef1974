// What the game thinks of items: is this better than what I wear, in which colour is it written.
#pragma once
#include <string_view>

#include "gamecore/stores/goods_model.h"

namespace GameUtil {

/// Whether the main role or an opened hero would gain by wearing the item, which the green arrow says.
/// The main role's level and rebirth grade count for all of them.
bool isHaveBestEquip(const p_goods& record, bool ignoreLevel = false);
/// The same for the equipment of the war god.
bool isHaveBestZhanshenEquip(const p_goods& record);

/// The grade for ui::goodsColor by the `color` of an item type; 0: the type has none.
constexpr int getIndexByItemColor(int color) { return color < 10 ? color : color > 18 ? 9 : color - 9; }

/// The icon of a currency as shops number them.
std::string_view getPriceImage(int currency);

}  // namespace GameUtil
