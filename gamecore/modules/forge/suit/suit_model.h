// The deify suit: which pieces of equipment have been deified.
#pragma once
#include <set>

#include "gamecore/manager/base_model.h"
#include "gamecore/stores/goods_model.h"

struct SuitModel : BaseModel<SuitModel> {
  bool is_suit(const GoodsModel& piece) const { return deified.contains(piece.id); }

  std::set<int> deified;  // ids of items; the item record has no field for it
};
