// For developers who try out figures and effects.
#pragma once
#include "gamecore/scene/elements/monster.h"
#include "gamecore/scene/elements/player.h"

namespace ElementsManager {
/// Each monster of the map is as likely as the others. Null when there is none.
Monster* getAnyMonsterForTest();
}  // namespace ElementsManager

namespace AnimationManager {
/// A mounted warrior on the window layer, who is no element of the map. The caller removes him.
Ref<Player> showPlayer();
}  // namespace AnimationManager
