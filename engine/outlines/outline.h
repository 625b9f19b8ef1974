// The edge of a shape as runs of short straight lines, y downward.
#pragma once
#include <string_view>
#include <vector>

#include "engine/affine.h"

namespace engine::outlines {

class Outline {
 public:
  struct Run {
    std::vector<Vec2> points;
    bool closed = false;
  };

  /// Curves look smooth up to so many pixels a point.
  explicit Outline(float pixelsAPoint) : tolerance_(0.08f / pixelsAPoint) {}

  void moveTo(Vec2 point) { runs.push_back({{point}}); }
  void lineTo(Vec2 point);
  void curveTo(Vec2 pull, Vec2 point);
  void curveTo(Vec2 firstPull, Vec2 secondPull, Vec2 point);
  /// Along an upright ellipse, with a line to where the arc begins. Radians, clockwise from the right.
  void arc(Vec2 center, Vec2 radii, float from, float sweep);
  void close();
  /// Path data as in SVG, with M, L, H, V, Q, C, A and Z in either case; arcs are upright. Throws on anything
  /// else.
  void read(std::string_view data);

  void transform(const Affine&);
  Rect bounds() const;

  /// Only the stretches `on`, with gaps `off` between them; the pattern begins `offset` before each run.
  Outline dashed(float on, float off, float offset) const;
  /// What a round pen of this width covers along it.
  Outline stroked(float width) const;

  std::vector<Run> runs;

 private:
  Vec2 last() const;
  void arcTo(Vec2 radii, bool large, bool clockwise, Vec2 point);
  void addSide(const std::vector<Vec2>& points, bool closed, float radius);
  Outline blank() const;

  float tolerance_;  // how far a line may stray from its curve
};

}  // namespace engine::outlines
