// Gifts of the monthly sign-in.
#pragma once
#include "gamecore/config/lookup.h"

struct CheckinVORow {
  int id;  // the number of the sign-in within the month
  int item_id;
  int item_num;
  int multi_vip;  // VIP level that multiplies the gift; 0 none
  int multiple;
};

namespace gameconfig {

extern const Table<&CheckinVORow::id> checkinVO;

/// Ids in rising order.
inline const List<CheckinVORow> checkinIds{checkinVO, {.order = ascending<&CheckinVORow::id>}};

}  // namespace gameconfig
