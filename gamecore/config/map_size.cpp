/*
 * Estimates a map's size from the places that tables put on it: its live position, monsters, NPCs
 * and portals.
 */
#include "gamecore/config/map_size.h"

#include <algorithm>

#include "gamecore/config/tables/elementpos.h"
#include "gamecore/config/tables/map_client_vo.h"
#include "gamecore/config/tables/map_transfer.h"

namespace gameconfig {

MapSize sizeOfUndrawnMap(int mapId) {
  constexpr int border = 14;
  MapSize size{48, 48};
  // Only ever enlarges: a place at 60,20 makes 74 columns and leaves 48 rows, since 20 + 14 is
  // less.
  const auto reach = [&](int tx, int ty) {
    size = {std::max(size.columns, tx + border), std::max(size.rows, ty + border)};
  };
  if (const MapClientVoRow* row = mapClientVO[mapId]) reach(row->liveMapX, row->liveMapY);
  for (const ElementposRow* one : elementmapmonster[mapId]) reach(one->tx, one->ty);
  for (const ElementposRow* one : elementmapnpc[mapId]) reach(one->tx, one->ty);
  for (const MapTransferRow* way : portals[mapId]) reach(way->childMapX, way->childMapY);
  return size;
}

}  // namespace gameconfig
