// What stands between an NPC's enter button and the request: VIP levels, attack, the server's age and gold.
#pragma once
#include "gamecore/ui/names.h"

/// Enters the map, asks first or says why not. Questions close with `window`.
void enterMapIfAllowed(Node& window, int mapId);
