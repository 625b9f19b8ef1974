// What a skill does, in a popup that a touch beside it closes.
#pragma once
#include "gamecore/ui/base_layer.h"

namespace ui {

/// Empty for a skill that the game data does not have.
Ref<BaseLayer> showSkillTip(Node& owner, int skillId);

}  // namespace ui
