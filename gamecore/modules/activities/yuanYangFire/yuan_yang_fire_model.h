// The bonfire of the cross-server island, at which a jade stores experience of inner power.
#pragma once
#include "gamecore/manager/base_model.h"

struct YuanYangFireModel : BaseModel<YuanYangFireModel> {
  Watched<int> fetchRemainTimes = 1;  // free jades left today
};
