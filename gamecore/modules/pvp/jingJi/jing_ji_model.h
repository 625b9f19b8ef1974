// The arena hub, whose tabs are four features: nearby players, the ladder, the mine and the royal siege.
#pragma once
#include "gamecore/config/tables/system_open_level.h"
#include "gamecore/manager/base_model.h"

struct JingJiModel : BaseModel<JingJiModel> {
  enum Tab { nearby = 1, ladder, mine, siege };

  static int openLevel() {
    const auto* arena = gameconfig::systemOpenLevel[58];
    return arena ? arena->openLevel : 0;
  }
  /// One of the tabs has something to do.
  static bool isNotice();

  // What reopens the hub after a fight.
  int pastMapId = 0;
  int PKType = 0;  // the Tab that was shown last; 0: none yet
};
