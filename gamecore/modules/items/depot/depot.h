// What other features ask of the depot.
#pragma once
#include "gamecore/stores/goods_model.h"

namespace DepotController {

/// The stand-alone window, not the page beside the bag.
bool isDepotViewOpen();

}  // namespace DepotController
