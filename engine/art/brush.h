// Draws shapes and letters with smooth edges into pixels. Points are counted from the upper left, y downward.
#pragma once
#include <string>
#include <string_view>

#include "engine/art/art.h"

namespace engine::art {

// How a shape looks: fill(...) + stroke(...). Without a fill only its edge is drawn.
using Look = std::string;
Look fill(Color);
Look stroke(Color, float width);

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
  /// Path data as in SVG.
  void path(std::string_view data, const Look&);

  /// One line of text around its centre; its outlines are shapes like all others.
  void text(std::string_view text, Vec2 center, float size, const Look&);

  /// What is drawn until the matching end() is moved, turned and scaled about the origin.
  void begin(Vec2 move, float degrees = 0, Vec2 scale = {1, 1}, float opacity = 1);
  void end() { body_ += "</g>"; }

  Surface paint(float zoom = 1) const;

 private:
  Look gradient(std::string_view kind, std::string_view stops);

  Size size_;
  std::string shades_, body_;
  int shadeCount_ = 0;
};

}  // namespace engine::art
