// The reward for binding a phone number to the account, which is proved by a code sent to it.
#pragma once
#include "gamecore/manager/base_model.h"

struct CollectInfoModel : BaseModel<CollectInfoModel> {
  /// Whether the reward is offered to this player.
  bool getOpenStatus() const;

  bool wasUnbound = false;       // stays, so that the offer does not vanish with the binding
  std::int64_t endCodeTime = 0;  // no further code before this time

  Signal<bool> statusTold;  // whether a phone is bound
  Signal<> codeSent, verificationFailed;
};
