// The back key of a phone, while the player is on the map.
#pragma once

namespace ControllerManager {

/// Once, at the start. Other devices have no such key.
void init();

/// Asks whether to leave the game, whatever windows are open; other keys mean nothing here.
void onHandleBackExit(int keyCode);

}  // namespace ControllerManager
