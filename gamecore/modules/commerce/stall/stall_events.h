// The events of the player market.
#pragma once
#include "gamecore/manager/dispatcher.h"
#include "gamecore/proto/stall.h"

struct StallSearch {
  int itemType = 0;          // a row of the table market; 0: all
  int job = -1, grade = -1;  // -1: all
  int sortType = 0, page = 1;
  bool isReverse = false;
  int searchType = 1;
};

namespace EventType {
inline WindowEvent OPEN_CLOSE_STALL_VIEW{"OPEN_CLOSE_STALL_VIEW"};  // index 1 to buy, 2 to sell
inline Event<const StallSearch&> REQUEST_SEARCH_STALL_INFO{"REQUEST_SEARCH_STALL_INFO"};
inline Event<double, int> REQUEST_SALE_BUY{"REQUEST_SALE_BUY"};  // the seller, the listing
inline Event<> STALL_BUY_GOODS_DONE{"STALL_BUY_GOODS_DONE"};

// Dormant: the record of the player's sales with their profit, and a new price for a listing.
inline WindowEvent OPEN_CLOSE_STALL_RECORD_VIEW{"OPEN_CLOSE_STALL_RECORD_VIEW"};
inline WindowEventOf<p_stall_goods> OPEN_CLOSE_MODIFY_STALL_VIEW{"OPEN_CLOSE_MODIFY_STALL_VIEW"};
inline Event<> REQUEST_STALL_INFO{"REQUEST_STALL_INFO"};
inline Event<> REQUEST_GET_PROFIT{"REQUEST_GET_PROFIT"};
}  // namespace EventType
