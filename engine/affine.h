// A flat transformation: how a node's own points map into its parent's.
#pragma once
#include <cmath>

#include "engine/types.h"

namespace engine {

struct Affine {
  float a = 1, b = 0, c = 0, d = 1, x = 0, y = 0;  // (px, py) -> (a px + c py + x, b px + d py + y)

  constexpr Vec2 apply(Vec2 p) const { return {a * p.x + c * p.y + x, b * p.x + d * p.y + y}; }

  /// True when rectangles stay upright rectangles.
  constexpr bool upright() const { return b == 0 && c == 0; }

  /// `inner` first, then `outer`.
  friend constexpr Affine operator*(const Affine& outer, const Affine& inner) {
    return {outer.a * inner.a + outer.c * inner.b,           outer.b * inner.a + outer.d * inner.b,
            outer.a * inner.c + outer.c * inner.d,           outer.b * inner.c + outer.d * inner.d,
            outer.a * inner.x + outer.c * inner.y + outer.x, outer.b * inner.x + outer.d * inner.y + outer.y};
  }

  /// A flattened transformation has no inverse; every point then maps to the origin.
  constexpr Affine inverse() const {
    const float det = a * d - b * c;
    if (det == 0) return {0, 0, 0, 0, 0, 0};
    return {d / det, -b / det, -c / det, a / det, (c * y - d * x) / det, (b * x - a * y) / det};
  }

  /// The upright rectangle around a transformed one.
  Rect bounds(const Rect& r) const {
    const Vec2 p[] = {apply({r.x, r.y}), apply({r.right(), r.y}), apply({r.x, r.top()}),
                      apply({r.right(), r.top()})};
    float left = p[0].x, right = left, bottom = p[0].y, top = bottom;
    for (const Vec2 q : p) {
      left = std::fmin(left, q.x), right = std::fmax(right, q.x);
      bottom = std::fmin(bottom, q.y), top = std::fmax(top, q.y);
    }
    return {left, bottom, right - left, top - bottom};
  }
};

}  // namespace engine
