/*
 * Looks for the kind in the current map's list; a map without a row forbids nothing.
 */
#include "gamecore/scene/item_use_limit.h"

#include "gamecore/config/tables/item_use_map_limit.h"
#include "gamecore/manager/game_global.h"

bool ItemUseLimit::canUse(int kind) {
  const ItemUseMapLimitRow* row = gameconfig::item_use_map_limit[GameGlobal.map.mapId];
  return !row || std::find(row->item_type.begin(), row->item_type.end(), kind) == row->item_type.end();
}
