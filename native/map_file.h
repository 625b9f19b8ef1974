// A map as read from its file. Drawn with the Tiled editor and saved as JSON, so only what a person may have
// drawn wrongly is checked.
#pragma once
#include <cstdint>
#include <filesystem>
#include <memory>
#include <vector>

#include "native/map_cell_service.h"

struct MapFile {
  MapBasicInfo info;
  std::vector<std::uint8_t> areas;       // a cell each, row by row: its MapArea flags
  std::vector<std::vector<int>> ground;  // a layer each: the tile of every cell, -1 for none
  std::vector<MapElement> decorations;
  MapPlaces places;
};

/// Null, with a line in the log, when the file can't be read as a map. Its tileset lies in `folder`.
std::shared_ptr<MapFile> readMapFile(const std::filesystem::path& file, const std::filesystem::path& folder);

/// Lays the ground of a small map over a larger one, again and again.
std::shared_ptr<MapFile> repeatMap(const MapFile& patch, int columns, int rows);
