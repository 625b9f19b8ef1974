// The events of the reward hall.
#pragma once
#include "gamecore/manager/dispatcher.h"

struct OnlineRewardClaim {
  enum { daily = 1, weekly };
  int type = daily, reward_id = 0;
};

namespace EventType {
/// type: the tab, a GameConstants::onlineRewardType.
inline WindowEvent OPEN_CLOSE_ONLINEREWARD_VIEW{"OPEN_CLOSE_ONLINEREWARD_VIEW"};
inline Event<> REQUEST_ONLINEREWARD{"REQUEST_ONLINEREWARD"};
inline Event<OnlineRewardClaim> REQUEST_FETCH_ONLINE_REWARD{"REQUEST_FETCH_ONLINE_REWARD"};
}  // namespace EventType
