// What fighting tells the features, and they it. TO_AUTO_FIGHT, which switches automatic fighting, stands in
// common/travel_events.h.
#pragma once
#include "gamecore/common/travel_events.h"
#include "gamecore/manager/dispatcher.h"

struct SkillSwitch {
  int sid;
  bool opened;
};

namespace EventType {

inline Event<bool> NOTIFY_AUTO_FIGHT{"NOTIFY_AUTO_FIGHT"};  // after every switch: whether it is on
inline Event<> NO_DROP_PICKUP{"NO_DROP_PICKUP"};            // automatic fighting finds nothing to pick up
inline Event<> REMAIN_ROCKET_GUIDE_TIME{"REMAIN_ROCKET_GUIDE_TIME"};  // my player has attacked: he isn't idle
inline Event<> REQUEST_MOUNT_UP{"REQUEST_MOUNT_UP"};
inline Event<> REQUEST_MOUNT_DOWN{"REQUEST_MOUNT_DOWN"};
inline Event<SkillSwitch> SKILL_OPEN{"SKILL_OPEN"};  // asks the skill's button to switch it on or off

}  // namespace EventType
