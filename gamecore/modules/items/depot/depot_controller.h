// What the depot's windows and other features ask of the depot.
#pragma once
#include "gamecore/stores/goods_model.h"

namespace DepotController {

/// The stand-alone window, not the page beside the bag.
bool isDepotViewOpen();

void requestGetInfo();
/// Until the server has listed the depot, all its cells look locked and no price or free cell can be named.
bool knowsDepotOrAsks();
void requestPutGoodsInDepot(const GoodsModel& goods);
void requestPutGoodsOutDepot(const GoodsModel& goods);
void sendTidyDepot();
/// Buys all closed rows up to this one.
void sendOpenDepotGridHandler(int row);

}  // namespace DepotController
