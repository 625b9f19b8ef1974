/*
 * Turns lines, polygons, circles and rings into one growing list of coloured triangles, which a
 * draw hands to the painter without a picture. What is added later follows what was there before,
 * and nothing leaves the list until it is cleared. The dark area around a lit circle is built from
 * two rings inside a clipping node.
 */
#include "engine/shapes.h"

namespace engine {
namespace {

constexpr int roundness = 48;  // corners of a circle

Vec2 onCircle(Vec2 center, float radius, int step) {
  const float angle = static_cast<float>(step) * 2 * 3.14159265f / roundness;
  return center + Vec2{std::cos(angle), std::sin(angle)} * radius;
}

}  // namespace

void Shapes::line(Vec2 from, Vec2 to, float width, Color color) {
  const Vec2 way = to - from;
  const float length = std::hypot(way.x, way.y);
  if (length == 0) return;
  // Half the width, at a right angle to the way. From (0, 0) to (10, 0) with width 4 it is (0, 2),
  // so the four corners lie at y = 2 and y = -2. A length of 0 would divide by zero here.
  const Vec2 side = Vec2{-way.y, way.x} * (width / 2 / length);
  polygon({from + side, to + side, to - side, from - side}, color);
}

void Shapes::polygon(const std::vector<Vec2>& outline, Color color) {
  // A fan from the first corner: five corners give three triangles, fewer than three give none. A
  // hollow outline would be filled wrongly.
  for (std::size_t i = 2; i < outline.size(); ++i)
    for (const Vec2 at : {outline[0], outline[i - 1], outline[i]}) corners_.push_back({at, {}, color});
}

void Shapes::circle(Vec2 center, float radius, Color color) {
  for (int i = 0; i < roundness; ++i)
    for (const Vec2 at : {center, onCircle(center, radius, i), onCircle(center, radius, i + 1)})
      corners_.push_back({at, {}, color});
}

void Shapes::ring(Vec2 center, float inner, float outer, Color innerColor, Color outerColor) {
  for (int i = 0; i < roundness; ++i) {
    const Corner a{onCircle(center, inner, i), {}, innerColor},
        b{onCircle(center, inner, i + 1), {}, innerColor};
    const Corner c{onCircle(center, outer, i), {}, outerColor},
        d{onCircle(center, outer, i + 1), {}, outerColor};
    for (const Corner& corner : {a, b, c, b, d, c}) corners_.push_back(corner);
  }
}

Spotlight::Spotlight(Size area, Vec2 center, float radius, Color dark) : ClipNode(area) {
  auto shade = std::make_unique<Shapes>();
  const float edge = radius * 1.15f;
  shade->ring(center, radius, edge, dark.withAlpha(0), dark);
  // From a centre inside the area this radius reaches past its farthest corner; the clipping cuts
  // off the rest.
  shade->ring(center, edge, 2 * (area.width + area.height), dark, dark);
  addChild(std::move(shade));
}

}  // namespace engine
