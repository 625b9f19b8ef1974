// What stands between an NPC's enter button and the request: VIP levels, attack, the server's age and gold.
#pragma once
#include "gamecore/ui/names.h"

/// Whether the map's least level and rebirth grade let the player in.
bool isHighEnough(int mapId);
/// Whether a scroll would let the player in. If not, he is told why.
bool mayBuyTicket(int mapId);
/// Enters the map, asks first or says why not. Questions close with `window`.
void enterMapIfAllowed(Node& window, int mapId);
