// What the windows of the bag and the depot ask of the depot.
#pragma once
#include "gamecore/modules/items/depot/depot.h"
#include "gamecore/stores/goods_model.h"

namespace DepotController {

void requestGetInfo();
/// Until the server has listed the depot, all its cells look locked and no price or free cell can be named.
bool knowsDepotOrAsks();
void requestPutGoodsInDepot(const GoodsModel& goods);
void requestPutGoodsOutDepot(const GoodsModel& goods);
void sendTidyDepot();
/// Buys all closed rows up to this one.
void sendOpenDepotGridHandler(int row);

}  // namespace DepotController
