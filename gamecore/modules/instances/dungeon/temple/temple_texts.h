// How the temple's window and panel write an item.
#pragma once
#include "gamecore/common/game_names.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/modules/instances/dungeon/instance_costs.h"
#include "gamecore/ui/html_util.h"

/// The name in the colour of its quality, then "X3". Empty for no item.
inline Markup templeItemText(Instances::EntryCost items, Color countColor) {
  const auto* item = gameconfig::itemVO[items.item];
  if (!item) return {};
  return HtmlUtil::font(item->name, ui::goodsColor(GameUtil::getIndexByItemColor(item->color)), 18) +
         HtmlUtil::font(fmt::format("X{}", items.num), countColor, 18);
}
