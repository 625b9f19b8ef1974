// The events of purgatory equipment.
#pragma once
#include "gamecore/modules/characters/role/role_events.h"

struct ThunderSkillRequest {
  int skillId = 0;
  int roleIndex = 1;
  OtherAttr otherAttr = {};  // whose skill it is; then it can't be activated
};

namespace EventType {
inline WindowEvent OPEN_CLOSE_THUNDER_VIEW{"OPEN_CLOSE_THUNDER_VIEW"};
/// The popup of a set skill, in a `parent` of 560 x 560.
inline WindowEventOf<ThunderSkillRequest> OPEN_CLOSE_THUNDER_SKILL_VIEW{"OPEN_CLOSE_THUNDER_SKILL_VIEW"};
}  // namespace EventType
