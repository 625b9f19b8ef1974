// Nodes without a picture: layers, plain shapes, clipping, a dark screen with a lit circle.
#pragma once
#include "engine/node.h"
#include "engine/painter.h"

namespace engine {

/// A rectangle, filled with a colour when it has one. It stands by its lower left corner.
class Layer : public Node {
 public:
  explicit Layer(Size size = {}, Color fill = {0, 0, 0, 0}) : Node(size), fill_(fill) {
    setAnchorUsed(false);
  }
  void setFill(Color fill) { fill_ = fill; }
  void draw(Painter& painter) override {
    painter.fill({0, 0, getContentSize().width, getContentSize().height}, fill_);
  }

 private:
  Color fill_;
};

/// Draws its children only inside its content size, or inside a rectangle of its own space.
class ClipNode : public Node {
 public:
  explicit ClipNode(Size size = {}) : Node(size), region_{0, 0, size.width, size.height} {}
  void setContentSize(Size size) override {
    Node::setContentSize(size);
    region_ = {0, 0, size.width, size.height};
  }
  void setClippingRegion(Rect region) { region_ = region; }
  const Rect* clipRect() const override { return &region_; }

 private:
  Rect region_;
};

/// Lines, outlines and filled shapes, kept until cleared.
class Shapes : public Node {
 public:
  void line(Vec2 from, Vec2 to, float width, Color);
  void polygon(const std::vector<Vec2>& convexOutline, Color);
  void circle(Vec2 center, float radius, Color);
  void ring(Vec2 center, float inner, float outer, Color innerColor, Color outerColor);
  void clear() { corners_.clear(); }
  void draw(Painter& painter) override { painter.triangles(nullptr, corners_); }

 private:
  std::vector<Corner> corners_;
};

/// Darkens its whole area except for a circle, which leads the eye.
class Spotlight : public ClipNode {
 public:
  Spotlight(Size area, Vec2 center, float radius, Color dark = {0, 0, 0, 170});
};

}  // namespace engine
