// Finds ways on the cell grid of the current map: eight directions, columns counted from the left, rows from
// the top. MapCellService fills the grid when a map is loaded.
#pragma once
#include <cstdint>
#include <optional>
#include <vector>

struct MapCell {
  int tx = 0, ty = 0;
  friend bool operator==(const MapCell&, const MapCell&) = default;
};

class MCAstar {
 public:
  static MCAstar& getInstance();

  /// A fresh grid, row by row; at most 256 x 256 cells.
  void setGrid(int columns, int rows, const std::vector<bool>& walkable);

  void setWalkable(int tx, int ty, bool walkable);
  bool isWalkable(int tx, int ty) const;
  /// The nearest walkable cell at most `radius` columns and rows away.
  std::optional<MapCell> getValidNodeByPos(int tx, int ty, int radius) const;

  /// The cells of the way from its goal back to the first step, without the cell it starts from; empty when
  /// there is none within `maxSteps`. Without `considerEnd` the goal may be a cell that is taken: the way
  /// leads up to whoever stands there.
  std::vector<MapCell> findPath(int fromTx, int fromTy, int toTx, int toTy, bool considerEnd = true,
                                int maxSteps = 99999);

 private:
  struct Node {
    std::uint32_t search = 0;  // the search that wrote this node last: nothing is cleared between searches
    std::int32_t cost = 0;
    std::uint8_t step = 0;  // the step that led here
    bool closed = false;
  };
  static constexpr int kLargest = 256;

  bool inside(int tx, int ty) const { return tx >= 0 && ty >= 0 && tx < columns_ && ty < rows_; }
  std::uint32_t at(int tx, int ty) const { return static_cast<std::uint32_t>(ty * columns_ + tx); }
  bool search(std::uint32_t start, std::uint32_t goal);

  int columns_ = 0, rows_ = 0;
  std::vector<std::uint8_t> walkable_;
  std::vector<Node> nodes_;
  std::vector<std::vector<std::uint32_t>> open_;
  std::uint32_t search_ = 0;
};
