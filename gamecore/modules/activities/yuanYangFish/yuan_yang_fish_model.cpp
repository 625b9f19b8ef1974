/*
 * Finds the place to stand for a school and the time a fish stays hooked, both from the fishing
 * table, and undoes what the choice of a school has set.
 */
#include "gamecore/modules/activities/yuanYangFish/yuan_yang_fish_model.h"

#include "gamecore/config/cells.h"
#include "gamecore/config/tables/cross_fishing_etc.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/scene/elements/figure.h"
#include "gamecore/scene/elements_manager.h"

namespace {

std::vector<gameconfig::Tile> fishingTiles(std::string_view key) {
  const auto* row = gameconfig::cross_fishing_etc[key];
  return gameconfig::tiles(row ? row->value : "");
}

}  // namespace

MapCell YuanYangFishModel::getCanFishPath(MapCell school) {
  // Read from the table once, at the first call. The lists are paired by position: the third spot
  // belongs to the third school. Entries without a partner in the other list are ignored.
  static const auto schools = fishingTiles("pos_list"), spots = fishingTiles("fishPath");
  MapCell spot = school;
  for (std::size_t i = 0; i < std::min(schools.size(), spots.size()); ++i)
    if (schools[i] == gameconfig::Tile{school.tx, school.ty}) spot = {spots[i].x, spots[i].y};
  return spot;
}

int YuanYangFishModel::biteMilliseconds() {
  // The table's figure is in seconds: 3 becomes 3000.
  return 1000 * gameconfig::settingNumber(gameconfig::cross_fishing_etc, "yellow_time");
}

void YuanYangFishModel::removeFish() {
  if (!fishing) return;
  DataGlobal.collect_lock = false;
  // The school may have left the scene meanwhile; then only the deselecting is skipped.
  if (auto* school = dynamic_cast<Figure*>(ElementsManager::find(fishing->selectTarget)))
    school->elementSelect(false);
  fishing.reset();
}
