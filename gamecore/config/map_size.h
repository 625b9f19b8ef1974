// How large a map is that nobody has drawn yet.
#pragma once

namespace gameconfig {

struct MapSize {
  int columns = 0, rows = 0;
};
/// It reaches a little beyond the outermost place that the tables name on it.
MapSize sizeOfUndrawnMap(int mapId);

}  // namespace gameconfig
