/*
 * Keeps the server's last record of the run and answers questions about it. The list of guards
 * serves as state of its own: its length tells how far the guide has come, and its tiles decide
 * which guard is nearest. Distances are compared as squares, without a root.
 */
#include "gamecore/modules/bosses/tdBossFB/td_boss_fb_model.h"

#include <algorithm>

#include "gamecore/common/main_notice.h"
#include "gamecore/config/tables/monster_wave.h"

namespace {

double squaredTileDistance(gameconfig::Tile a, gameconfig::Tile b) {
  const double dx = static_cast<double>(a.x) - b.x, dy = static_cast<double>(a.y) - b.y;
  return dx * dx + dy * dy;
}

}  // namespace

void TDBossFBModel::changeData(int exp) {
  data_.got_exp = exp;
  Dispatcher::dispatchEvent(EventType::REFRESH_MAINICON_RED_NOTICES, "dailyFB");
}

void TDBossFBModel::prepareEntry() {
  // All fields not named here fall back to their defaults, which empties the guard list.
  data_ = {.map_id = mapId, .got_exp = data_.got_exp};
  endTime = 0;
}

int TDBossFBModel::getMaxWaveNum() { return static_cast<int>(gameconfig::wavesOfMap[mapId].size()); }

// The pointer leads into plant_list, so it must not be kept beyond the next setData() or
// prepareEntry().
const p_plant_info* TDBossFBModel::getDefend(int id) const {
  const auto guard = std::ranges::find(data_.plant_list, id, &p_plant_info::id);
  return guard == data_.plant_list.end() ? nullptr : &*guard;
}

const p_plant_info* TDBossFBModel::nearestToInspire(gameconfig::Tile from) const {
  const p_plant_info* nearest = nullptr;
  // A square, so the reach is 100 tiles; a guard at exactly that distance still counts.
  double best = 10000;
  for (const p_plant_info& guard : data_.plant_list) {
    const double distance = squaredTileDistance(from, {guard.tx, guard.ty});
    if (guard.can_upgrade == cannotBeInspired || distance > best) continue;
    nearest = &guard;
    best = distance;
  }
  return nearest;
}

std::optional<gameconfig::Tile> TDBossFBModel::nextRecommendPos() const {
  const auto places = gameconfig::tiles(config().newr_paths);
  if (data_.plant_list.size() >= places.size()) return std::nullopt;
  // With three guards standing, index 3 gives the fourth place.
  return places[data_.plant_list.size()];
}

std::vector<gameconfig::Tile> TDBossFBModel::getArchersPos(const std::vector<gameconfig::Tile>& archers) {
  std::vector<gameconfig::Tile> free = {{10, 16}, {14, 16}, {17, 16}, {21, 16}, {26, 19},
                                        {26, 25}, {21, 25}, {17, 25}, {13, 25}, {10, 25}};
  for (const gameconfig::Tile archer : archers) {
    if (free.empty()) break;
    const auto distance = [archer](gameconfig::Tile place) { return squaredTileDistance(archer, place); };
    // Searching backwards makes the later of two equal places go: an archer at (12, 16) is 4 from
    // both (10, 16) and (14, 16), and (14, 16) is erased. base() points one past the element
    // found, hence the - 1.
    free.erase(std::ranges::min_element(free.rbegin(), free.rend(), {}, distance).base() - 1);
  }
  return free;
}
