// Draws shapes and letters with smooth edges into pixels. Points are counted from the upper left, y downward.
#pragma once
#include <optional>
#include <string_view>

#include "engine/art/art.h"
#include "engine/outlines/paper.h"

namespace engine::art {

/// How a shape looks: fill(...) + stroke(...). Without a fill only its edge is drawn.
struct Look {
  struct Edge {
    Color color;
    float width;
  };
  struct Dashes {
    float on, off, offset;
  };
  std::optional<outlines::Shade> inside = {};  // `fromPixels` begins in the shape's bounds, each way 0 to 1
  std::optional<Edge> edge = {};
  std::optional<Dashes> dashes = {};
};
Look fill(Color);
Look stroke(Color, float width);
/// Breaks the stroke; the pattern begins `offset` before the line.
Look dashes(float on, float off, float offset = 0);
/// Where both say something, the second counts.
Look operator+(const Look&, const Look&);

/// Of one line of text in letters of size 1. Unlike engine::textWidth it may be asked on any thread, as
/// pictures are drawn on any.
float widthOf(std::string_view text);

class Brush {
 public:
  explicit Brush(Size size) : size_(size) {}

  Size size() const { return size_; }
  float width() const { return size_.width; }
  float height() const { return size_.height; }

  /// Fills that run from one colour into another.
  Look down(Color top, Color bottom);
  Look across(Color left, Color middle, Color right);
  Look glow(Color inner, Color outer);

  void rect(Rect, float radius, const Look&);
  void ellipse(Vec2 center, float radiusX, float radiusY, const Look&);
  void circle(Vec2 center, float radius, const Look& look) { ellipse(center, radius, radius, look); }
  void line(Vec2 from, Vec2 to, const Look&);
  void shape(std::initializer_list<Vec2> corners, const Look&);
  /// Path data as in SVG; see Outline::read.
  void path(std::string_view data, const Look&);

  /// One line of text around its centre; its outlines are shapes like all others.
  void text(std::string_view text, Vec2 center, float size, const Look&);

  /// What is drawn until the matching end() is moved, turned and scaled about the origin.
  void begin(Vec2 move, float degrees = 0, Vec2 scale = {1, 1}, float opacity = 1);
  void end() { groups_.pop_back(); }

  /// With `zoom` pixels to a point.
  Surface paint(float zoom = 1) const;

 private:
  struct Group {
    Affine place;
    float opacity = 1;
  };
  struct Shape {
    outlines::Outline outline;
    Look look;
    Group group;
  };
  outlines::Outline& add(const Look&);

  Size size_;
  std::vector<Group> groups_ = {{}};
  std::vector<Shape> shapes_;
};

}  // namespace engine::art
