/*
 * Checks the path finder on small maps drawn as text. The helper walk turns a picture into a grid,
 * asks for a way, checks that its cells join up, and draws them back as dots, so each expectation
 * compares pictures. Walls enter through setGrid and people afterwards through setWalkable;
 * several tests turn on that difference. Other cases call the finder directly for bounds, the
 * nearest free cell and a 256 by 256 map.
 */
#include "native/mc_astar.h"

#include <gtest/gtest.h>

namespace {

// Draws the way that was found into the picture: S start, G goal, # wall, P somebody.
std::string walk(std::vector<std::string> rows, bool considerEnd = true, int maxSteps = 99999) {
  MCAstar ways;
  MapCell from, to;
  std::vector<bool> walkable;
  for (int y = 0; y < static_cast<int>(rows.size()); y++) {
    for (int x = 0; x < static_cast<int>(rows[y].size()); x++) {
      if (rows[y][x] == 'S') from = {x, y};
      if (rows[y][x] == 'G') to = {x, y};
      walkable.push_back(rows[y][x] != '#');
    }
  }
  ways.setGrid(static_cast<int>(rows[0].size()), static_cast<int>(rows.size()), walkable);
  // People are set after the grid, because they are a separate layer: the cell under a P went into
  // the grid as walkable, and only setWalkable marks it as taken.
  for (int y = 0; y < static_cast<int>(rows.size()); y++)
    for (int x = 0; x < static_cast<int>(rows[y].size()); x++)
      if (rows[y][x] == 'P') ways.setWalkable(x, y, false);
  if (!considerEnd) ways.setWalkable(to.tx, to.ty, false);
  const auto way = ways.findPath(from.tx, from.ty, to.tx, to.ty, considerEnd, maxSteps);
  if (way.empty()) return "none";
  EXPECT_EQ(way.front(), to) << "the goal comes first";
  MapCell last = from;
  // The way runs from goal to start and leaves the start out, so it is read backwards with the
  // start as first neighbour. A difference of at most 1 on both axes allows diagonal steps but no
  // jumps.
  for (auto cell = way.rbegin(); cell != way.rend(); last = *cell++) {
    EXPECT_LE(std::max(std::abs(cell->tx - last.tx), std::abs(cell->ty - last.ty)), 1);
    if (rows[cell->ty][cell->tx] == ' ') rows[cell->ty][cell->tx] = '.';
  }
  std::string picture;
  for (const auto& row : rows) picture += row + "|";
  return picture;
}

TEST(MCAstar, FindsTheShortestWay) {
  EXPECT_EQ(walk({"S    G"}), "S....G|");
  EXPECT_EQ(walk({"S    ",  //
                  "     ",  //
                  "  G  "}),
            "S    | .   |  G  |");
  // The step from (0,2) to (1,3) passes the wall at (1,2) diagonally; that is allowed because
  // (0,3), the other corner, is free.
  EXPECT_EQ(walk({"S#G  ",  //
                  " #   ",  //
                  " # # ",  //
                  "   # "}),
            "S#G  |.#.  |.#.# | . # |");
  EXPECT_EQ(walk({"S#G",  //
                  " # ",  //
                  " # "}),
            "none");
  EXPECT_EQ(walk({"S#",  //
                  "#G"}),
            "none")
      << "nobody squeezes between two corners";
  // The goal lies five cells away, so a limit of 4 fails and 5 just suffices.
  EXPECT_EQ(walk({"S    G"}, true, 4), "none");
  EXPECT_EQ(walk({"S    G"}, true, 5), "S....G|");
}

TEST(MCAstar, ATakenGoalIsReachedOnlyWhenItNeedNotBeFree) {
  EXPECT_EQ(walk({"S  G"}, false), "S..G|");
  MCAstar ways;
  ways.setGrid(3, 1, {true, true, true});
  ways.setWalkable(2, 0, false);
  EXPECT_TRUE(ways.findPath(0, 0, 2, 0, true).empty());
  ways.setWalkable(2, 0, true);
  // Two cells, (2,0) and (1,0): the goal counts, the start does not.
  EXPECT_EQ(ways.findPath(0, 0, 2, 0, true).size(), 2u);
  EXPECT_TRUE(ways.findPath(0, 0, 3, 0).empty()) << "outside the map";
  EXPECT_TRUE(ways.findPath(1, 0, 1, 0).empty()) << "there already";
}

TEST(MCAstar, PeopleAreWalkedAroundWhereThereIsRoom) {
  EXPECT_EQ(walk({"SPG",  //
                  "   "}),
            "SPG| . |");
  EXPECT_EQ(walk({"SP G",  //
                  "####"}),
            "SP.G|####|")
      << "they close no bridge";
  EXPECT_EQ(walk({"S#G",  //
                  "P#P",  //
                  "   "}),
            "S#G|P#P| . |")
      << "and lock nobody in";
  MCAstar ways;
  ways.setGrid(3, 1, {true, false, true});
  ways.setWalkable(1, 0, false);
  ways.setWalkable(1, 0, true);
  EXPECT_TRUE(ways.findPath(0, 0, 2, 0).empty()) << "a wall stays one when somebody leaves it";
}

TEST(MCAstar, NearestWalkableCell) {
  MCAstar ways;
  // From cell 3, cell 5 is two away and cell 0 three, so 5 wins. With a radius of 1 only the walls
  // 2 and 4 come into reach.
  ways.setGrid(8, 1, {true, false, false, false, false, true, false, false});
  EXPECT_EQ(ways.getValidNodeByPos(3, 0, 5), (MapCell{5, 0}));
  EXPECT_EQ(ways.getValidNodeByPos(0, 0, 5), (MapCell{0, 0}));
  EXPECT_EQ(ways.getValidNodeByPos(3, 0, 1), std::nullopt);
}

TEST(MCAstar, LeadsThroughTheLargestMap) {
  MCAstar ways;
  // A comb of walls makes the way lead through nearly every cell.
  std::vector<bool> comb(256 * 256, true);
  // The 63 walls stand at x = 2, 6, ... 250, each with one gap, alternately in row 255 and row 0.
  // Each wall costs about 255 vertical steps, and 63 * 255 = 16065 explains the bound of 16000.
  for (int x = 2; x < 254; x += 4) {
    for (int y = 0; y < 255; y++) comb[((x / 4 % 2) ? y + 1 : y) * 256 + x] = false;
  }
  ways.setGrid(256, 256, comb);
  EXPECT_GT(ways.findPath(0, 0, 255, 255).size(), 16000u);
  // These three cells are all the neighbours of the goal in its corner. Taken by people they can
  // still be crossed; as walls in the grid they shut it off.
  for (auto [x, y] : {std::pair{254, 255}, {254, 254}, {255, 254}}) ways.setWalkable(x, y, false);
  EXPECT_FALSE(ways.findPath(0, 0, 255, 255).empty()) << "people can be passed";
  for (auto [x, y] : {std::pair{254, 255}, {254, 254}, {255, 254}}) comb[y * 256 + x] = false;
  ways.setGrid(256, 256, comb);
  EXPECT_TRUE(ways.findPath(0, 0, 255, 255).empty());
}

}  // namespace
