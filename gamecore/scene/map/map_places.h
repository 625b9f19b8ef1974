// What the game's tables know about a map: who stands there and where ways lead out.
#pragma once
#include "native/map_cell_service.h"

MapPlaces placesOfMap(int mapId);
