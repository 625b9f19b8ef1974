#include "gamecore/scene/map/map_places.h"

#include "gamecore/config/tables/elementpos.h"
#include "gamecore/config/tables/map_client_vo.h"
#include "gamecore/config/tables/map_transfer.h"

MapPlaces placesOfMap(int mapId) {
  constexpr int border = 14;  // cells around the outermost place of a map that nobody has drawn
  MapPlaces places{.columns = 48, .rows = 48};
  const auto reach = [&](int tx, int ty) {
    places.columns = std::max(places.columns, tx + border);
    places.rows = std::max(places.rows, ty + border);
  };
  if (const MapClientVoRow* row = gameconfig::mapClientVO[mapId]) reach(row->liveMapX, row->liveMapY);
  for (const ElementposRow* one : gameconfig::elementmapmonster[mapId]) reach(one->tx, one->ty);
  for (const ElementposRow* one : gameconfig::elementmapnpc[mapId]) {
    reach(one->tx, one->ty);
    places.npcs.push_back({.id = one->id, .tx = one->tx, .ty = one->ty});
  }
  for (const MapTransferRow* way : gameconfig::portals[mapId]) {
    reach(way->childMapX, way->childMapY);
    const MapClientVoRow* target = gameconfig::mapClientVO[way->mapid];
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
