/*
 * Checks the conversion between map cells and pixels, and the eight directions with their
 * distances. Cells are 60 by 40 pixels and their rows count down from the map's top.
 */
#include "gamecore/manager/grid.h"

#include <gtest/gtest.h>

#include "gamecore/manager/game_global.h"

TEST(Grid, CellsAndPoints) {
  GameGlobal.map.height = 4800;
  // The middle of the first cell: 60 / 2 = 30 and 4800 - 40 / 2 = 4780.
  EXPECT_EQ(gridToPixel(0, 0), (engine::Vec2{30, 4780}));
  EXPECT_EQ(pixelToGrid({30, 4780}), (MapCell{0, 0}));
  EXPECT_EQ(pixelToGrid({59, 4761}), (MapCell{0, 0}));
  EXPECT_EQ(pixelToGrid({60, 4760}), (MapCell{1, 1}));
  // Rounds down; cutting towards zero would give cell 0.
  EXPECT_EQ(pixelToGrid({-1, 4801}), (MapCell{-1, -1}));
  EXPECT_EQ(getPosByDirAndDis(10, 10, 3, -7), gridToPixel(3, 3));
  GameGlobal.map = {};
}

TEST(Grid, DirectionsRunClockwiseFromNorth) {
  for (int direction = 0; direction < 8; ++direction) {
    const MapCell step = directionOffset(direction);
    EXPECT_EQ(getDirectionByGrid({10, 10}, {10 + step.tx, 10 + step.ty}), direction);
  }
  EXPECT_EQ(getDirectionByPixel({0, 0}, {0, -10}), 0);
  EXPECT_EQ(getDirectionByPixel({0, 0}, {10, 0}), 2);
  EXPECT_EQ(getDirectionByPixel({0, 0}, {-10, 10}), 5);
  EXPECT_EQ(getDirectionByPixel({0, 0}, {-1, -20}), 0) << "nearly north";
  // The larger of 3 and 2.
  EXPECT_EQ(getGridDistance({1, 1}, {4, 3}), 3);
}
