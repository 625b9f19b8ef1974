// The place that the player has chosen on the map window to walk to.
#pragma once
#include <optional>
#include <vector>

#include "native/mc_astar.h"

namespace GameUtil {
/// With the way there, as the map window draws it. Nothing: my player walks to no such place any more.
void setTargetPointInfo(std::optional<MapCell> target, std::vector<MapCell> path = {});
}  // namespace GameUtil
