// The arena hub, whose tabs are four features: nearby players, the ladder, the mine and the royal siege.
#pragma once
#include "gamecore/common/system_open.h"
#include "gamecore/manager/base_model.h"

struct JingJiModel : BaseModel<JingJiModel> {
  enum Tab { nearby = 1, ladder, mine, siege };

  static int openLevel() {
    constexpr int arenaSystem = 58;
    return GameUtil::getOpenLevel(arenaSystem);
  }
  /// One of the tabs has something to do.
  static bool isNotice();

  // What reopens the hub after a fight.
  int pastMapId = 0;
  int PKType = 0;  // the Tab that was shown last; 0: none yet
};
