// The class transfer: the main role takes one of the two other classes.
#pragma once
#include "gamecore/manager/base_model.h"

struct ZhuanZhiModel : BaseModel<ZhuanZhiModel> {
  /// The seconds for which the next transfer has to wait, as the server tells them.
  Signal<int> coolDown;
  /// Until this server time a success is the answer to the player's own request. A refusal is not reported
  /// as such, so the wait has to end by itself.
  std::int64_t awaitedUntil = 0;
  int awaitedClass = 0;
};
