/*
 * Gathers the places of a map from the tables alone, without reading its map file. The size comes
 * first, then the NPCs, then the ways out.
 */
#include "gamecore/scene/map/map_places.h"

#include "gamecore/config/map_size.h"
#include "gamecore/config/tables/elementpos.h"
#include "gamecore/config/tables/map_client_vo.h"
#include "gamecore/config/tables/map_transfer.h"

MapPlaces placesOfMap(int mapId) {
  const auto [columns, rows] = gameconfig::sizeOfUndrawnMap(mapId);
  MapPlaces places{.columns = columns, .rows = rows};
  for (const ElementposRow* one : gameconfig::elementmapnpc[mapId])
    places.npcs.push_back({.id = one->id, .tx = one->tx, .ty = one->ty});
  for (const MapTransferRow* way : gameconfig::portals[mapId]) {
    const MapClientVoRow* target = gameconfig::mapClientVO[way->mapid];
    // A way to a map that has no row is left out, since the level needed to enter is read from the
    // target's row.
    if (target)
      places.jumps.push_back({.tx = way->childMapX,
                              .ty = way->childMapY,
                              .minLevel = target->turnMapAble,
                              .tar_Map = way->mapid,
                              .tar_tx = way->tar_tx,
                              .tar_ty = way->tar_ty});
  }
  return places;
}
