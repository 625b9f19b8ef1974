// Walks as messages carry them: the cells after the first one, each as its column and row, in the order in
// which they are walked. Knows no graphics.
#pragma once
#include <cstdint>
#include <span>
#include <vector>

#include "native/mc_astar.h"

std::vector<std::uint8_t> walkPathOf(std::span<const MapCell> cells);
std::vector<MapCell> cellsOf(std::span<const std::uint8_t> walkPath);
