// Sending the player into a map, whether it is an instance or open ground.
#pragma once

namespace EnterMapController {

/// Nothing happens on that map itself. Levels, costs and days are the caller's to check.
void enterMap(int mapId);
/// The bare request: what the player is doing goes on, and the current map may be asked for.
void requestEntry(int mapId);

/// Whether the server has been open long enough for this instance. Unless `quiet`, a refusal is shown.
bool isOpenDaysEnoughEnterMap(int mapId, bool quiet = false);

}  // namespace EnterMapController
