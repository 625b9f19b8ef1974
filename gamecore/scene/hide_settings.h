// Switches that clear the view of a crowd: whose figures, titles and effects the player does not want to see.
// Those of the settings window are in scene_show_mod.h.
#pragma once
#include <string_view>

#include "gamecore/manager/dispatcher.h"

class Monster;

struct HideSetting {
  std::string_view hideType;  // "role", "roletitle", "selftitle", "skilleffect" or "godWar"
  bool isHide;
  bool silent = false;  // the map has set it, not the player
};

namespace EventType {
inline Event<const HideSetting&> HIDE_SETTING_UPDATE{"HIDE_SETTING_UPDATE"};
}

namespace SceneModule {

// What is hidden now.
inline bool isHideRole = false;  // other players and what they summoned
inline bool isHideRoleTitle = false, isHideSelfTitle = false;
inline bool isHideSkillEffect = false;  // of other players
inline bool isHideGodWar = false;       // of other players

bool hides(const Monster& monster);

}  // namespace SceneModule

namespace ElementsManager {
void getAndHideRoleTitleAndSkillEffect(const HideSetting& setting);
}
