// The ground of the current map, as it is drawn in the map's file.
#pragma once
#include "engine/tiles.h"
#include "gamecore/manager/game_global.h"
#include "native/map_cell_service.h"

/// So many columns and rows of tiles, from the cell (`left`, `top`) on.
inline engine::TileField groundTiles(int left, int top, int columns, int rows) {
  const MapCellService& cells = MapCellService::getInstance();
  engine::TileField field{.tileset = "maps/ground.png",
                          .tileWidth = CurrentMap::TILE_WIDTH,
                          .tileHeight = CurrentMap::TILE_HEIGHT,
                          .columns = columns,
                          .rows = rows};
  for (int layer = 0; layer < cells.groundLayers(); ++layer) {
    auto& tiles = field.layers.emplace_back();
    for (int ty = top; ty < top + rows; ++ty)
      for (int tx = left; tx < left + columns; ++tx) tiles.push_back(cells.groundTile(layer, tx, ty));
  }
  return field;
}
