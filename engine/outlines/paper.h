// Fills outlines into pixels, with smooth edges.
#pragma once
#include "engine/outlines/outline.h"
#include "engine/raster.h"

namespace engine::outlines {

/// A colour for every pixel. In its own space a linear shade runs from x = 0 to x = 1, and a round one from
/// the origin to the distance 1.
struct Shade {
  enum class Kind { plain, linear, round };
  Kind kind = Kind::plain;
  std::array<Color, 3> colors;  // at the start, in the middle and at the end; a plain one has only the first
  Affine fromPixels = {};
};

/// A thread has one at a time.
class Paper {
 public:
  /// The pixels are all zero, and mean nothing until finish().
  explicit Paper(const raster::Pixels&);

  /// Every run counts as closed. One that turns the other way than the run around it cuts a hole.
  void fill(const Outline&, const Shade&);
  void finish();

 private:
  void addEdge(Vec2 from, Vec2 to);
  void addWithinRow(int y, float left, float right, float height);
  void mark(int x, int y, float change);

  raster::Pixels pixels_;
  float* changes_;         // of the coverage, from each pixel on
  std::uint64_t* marked_;  // a bit for each change
  int words_;              // of `marked_` for one row
  int top_ = 0, end_ = 0;  // the rows that hold marks
};

}  // namespace engine::outlines
