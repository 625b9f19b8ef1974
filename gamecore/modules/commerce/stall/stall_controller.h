// What the player asks of the market about his own stall. Searches and purchases are events (stall_events.h).
#pragma once

namespace StallController {

void requestMyStall();
/// The price is that of the whole listing.
void requestPutGoodsToStall(int price, int goodsId, double num);
void requestDelStallGoods(int id);
void requestAgainStallGoods(int id, int price);
void requestStallBroadcast(int id);

// Dormant.
void requestModifyPrice(int id, int price);
/// Shows the listings of one seller in place of the last search.
void requestVisitStall(double roleId);

}  // namespace StallController
