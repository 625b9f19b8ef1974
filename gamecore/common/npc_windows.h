// What an NPC offers belongs to the place where he stands.
#pragma once
#include "gamecore/manager/panel_manager.h"
#include "gamecore/ui/names.h"

namespace ui {

/// Closes the window when the player comes onto a map without this NPC.
void closeAwayFromNpc(const Ref<StackView>& window, int npcId);

}  // namespace ui
