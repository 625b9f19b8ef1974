// What the mining windows ask of their controller, and the panel that it shows in the mine.
#pragma once
#include "gamecore/ui/ui.h"

namespace MineController {

void enterMineMap();
/// Takes the push icon of a finished run away, and its tip with it.
void removePush();
/// The mine's buttons and the digging countdown, laid out over the whole screen.
Own<Node> newMineOpView();

}  // namespace MineController
