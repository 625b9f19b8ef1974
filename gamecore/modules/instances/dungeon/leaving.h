// The buttons that leave an instance or a farming map.
#pragma once
#include "gamecore/modules/instances/dungeon/dungeon_controller.h"
#include "gamecore/ui/names.h"

namespace Instances {

/// Whether entering the current map takes one of the day's tries.
bool entryIsCounted();

/// Leaves. Where the entry took a scroll or a try, it asks first and names what is not given back.
void askToLeave(Node& owner, std::function<void()> leave = DungeonController::requestQuitFB,
                bool usedTry = entryIsCounted());

}  // namespace Instances
