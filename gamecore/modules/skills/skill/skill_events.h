// The events of skills and their hotkeys.
#pragma once
#include "gamecore/manager/dispatcher.h"

struct SkillUpgrade {
  int skill_id = 0;  // 0: all skills of the character
  int hero_seq = 0;  // 0 the main role, 1 and 2 the heroes
};

namespace EventType {
inline WindowEvent OPEN_CLOSE_SKILL_VIEW{"OPEN_CLOSE_SKILL_VIEW"};
inline Event<SkillUpgrade> REQUEST_UPGRADE_SKILL{"REQUEST_UPGRADE_SKILL"};
inline Event<int> HOTKEY_CHANGED{"HOTKEY_CHANGED"};  // the slot, 1 to 8
}  // namespace EventType
