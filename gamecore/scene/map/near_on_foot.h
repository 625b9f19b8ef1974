// Where my player goes when it is sent to a cell that it can't stand on. Knows no graphics.
#pragma once
#include "native/mc_astar.h"

namespace ElementsManager {

/// The ground that lies closest to `goal` without a long way round: a cell closer is worth three steps. It
/// may be the cell where the walk starts.
MapCell nearOnFoot(MapCell from, MapCell goal);

}  // namespace ElementsManager
