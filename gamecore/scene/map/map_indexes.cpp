/*
 * Keeps one number per map id in a table that the whole program shares; a lookup inserts nothing,
 * so asking for an unknown map leaves the table as it was.
 */
#include "gamecore/scene/map/map_indexes.h"

#include <map>

#include "gamecore/manager/base_model.h"
#include "gamecore/manager/game_global.h"

namespace SceneModule {
namespace {

struct MapIndexes : BaseModel<MapIndexes> {
  std::map<int, int> ofMap;
};

}  // namespace

void setMapData(int mapId, int index) { MapIndexes::getInstance().ofMap[mapId] = index; }

int getMapData(int mapId) {
  const auto& indexes = MapIndexes::getInstance().ofMap;
  const auto found = indexes.find(mapId);
  return found == indexes.end() ? 1 : found->second;
}

int getMapIndex() { return getMapData(GameGlobal.map.mapId); }

void clearMapData() { MapIndexes::getInstance().ofMap.clear(); }

}  // namespace SceneModule
