// The ground of a map, laid out of the tiles of one picture.
#pragma once
#include <functional>
#include <string>
#include <vector>

#include "engine/picture.h"

namespace engine {

struct TileField {
  std::string tileset;  // a file; its tiles are numbered row by row
  int tileWidth = 0, tileHeight = 0;
  int columns = 0, rows = 0;
  std::vector<std::vector<int>> layers;  // lowest first; a tile for every cell, row by row, -1 for none
  float scale = 1;  // below 1: the picture is smaller, by about so much, to whole pixels a tile
};

/// Lays them into one picture off the main thread and answers on it; null when the file is missing.
void layTiles(TileField field, std::function<void(PictureRef)> done);

}  // namespace engine
