// What other features ask of the role window.
#pragma once
#include "gamecore/common/common_events.h"

namespace RoleController {

void playRoleLevelUpEffect();

}  // namespace RoleController
