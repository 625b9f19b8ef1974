// The small values that everything on the screen is described with.
// Points are measured from the lower left corner, y upwards; colours are 0-255.
#pragma once
#include <cstdint>

namespace engine {

// Plain values for places, sizes, areas and colours, with arithmetic that also works at compile
// time and equality that compares member by member, exactly and without tolerance.
struct Vec2 {
  float x = 0, y = 0;

  friend constexpr Vec2 operator+(Vec2 a, Vec2 b) { return {a.x + b.x, a.y + b.y}; }
  friend constexpr Vec2 operator-(Vec2 a, Vec2 b) { return {a.x - b.x, a.y - b.y}; }
  friend constexpr Vec2 operator*(Vec2 a, float by) { return {a.x * by, a.y * by}; }
  constexpr Vec2& operator+=(Vec2 by) { return *this = *this + by; }
  friend constexpr bool operator==(Vec2, Vec2) = default;
};

struct Size {
  float width = 0, height = 0;

  friend constexpr Size operator*(Size a, float by) { return {a.width * by, a.height * by}; }
  friend constexpr bool operator==(Size, Size) = default;
};

struct Rect {
  float x = 0, y = 0, width = 0, height = 0;

  constexpr float right() const { return x + width; }
  constexpr float top() const { return y + height; }
  constexpr Vec2 center() const { return {x + width / 2, y + height / 2}; }
  constexpr Size size() const { return {width, height}; }
  // All four edges belong to the rectangle here, but not in `intersects`: two rectangles that
  // share just the edge x = 10 both contain a point on it and still don't intersect.
  constexpr bool contains(Vec2 p) const { return p.x >= x && p.x <= right() && p.y >= y && p.y <= top(); }
  constexpr bool intersects(const Rect& o) const {
    return x < o.right() && o.x < right() && y < o.top() && o.y < top();
  }
  friend constexpr bool operator==(const Rect&, const Rect&) = default;
};

// White and opaque unless told otherwise, so a colour given by three numbers is opaque as well.
struct Color {
  std::uint8_t r = 255, g = 255, b = 255, a = 255;

  constexpr Color withAlpha(std::uint8_t alpha) const { return {r, g, b, alpha}; }
  friend constexpr bool operator==(Color, Color) = default;
};

}  // namespace engine
