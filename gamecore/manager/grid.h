// Cells of the current map and the points of its picture. Cells count from the upper left corner, points from
// the lower left one. Directions are 0 to 7, clockwise from north, which is toward smaller rows.
#pragma once
#include "engine/types.h"
#include "native/mc_astar.h"

/// The middle of a cell.
engine::Vec2 gridToPixel(int tx, int ty);
inline engine::Vec2 gridToPixel(MapCell cell) { return gridToPixel(cell.tx, cell.ty); }
MapCell pixelToGrid(engine::Vec2 point);

/// Steps between two cells, a diagonal one counting as one.
int getGridDistance(MapCell from, MapCell to);

/// Where the second point lies, seen from the first. Their y grows downward, as that of cells does.
int getDirectionByPixel(engine::Vec2 from, engine::Vec2 to);
int getDirectionByGrid(MapCell from, MapCell to);

/// One step in a direction.
MapCell directionOffset(int direction);
/// The middle of the cell so many steps away; a negative distance goes the other way.
engine::Vec2 getPosByDirAndDis(int tx, int ty, int direction, int distance);
