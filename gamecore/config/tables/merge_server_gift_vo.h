// The suits that a castellan may choose from.
#pragma once
#include "gamecore/config/lookup.h"

struct MergeServerGiftVORow {
  int id;
  int activityType;  // 13 on a new server, 3 on a merged one
  int giftId;        // named in the claim
  int goodsId1;      // item by class
  int goodsId2;
  int goodsId3;
};

namespace gameconfig {

extern const Table<&MergeServerGiftVORow::id> mergeServerGiftVO;

inline const ListBy<&MergeServerGiftVORow::activityType> mergeServerGiftVO_type{mergeServerGiftVO};

}  // namespace gameconfig
