// A number that can be kept for each map. It is 1 for a map that has been given none.
#pragma once

namespace SceneModule {

void setMapData(int mapId, int index = 1);
int getMapData(int mapId);
/// That of the current map.
int getMapIndex();
void clearMapData();

}  // namespace SceneModule
