// Nodes that show one picture: whole, stretched with fixed borders, or in part.
#pragma once
#include <string_view>

#include "engine/node.h"
#include "engine/painter.h"

namespace engine {

class Sprite : public Node {
 public:
  Sprite() { setAnchorPoint({0.5f, 0.5f}); }
  explicit Sprite(std::string_view image) : Sprite() { setImage(image); }
  explicit Sprite(PictureRef picture) : Sprite() { setPicture(std::move(picture)); }

  /// "#common/gold.png" names a frame of a sheet, anything else a file. The size becomes the picture's.
  /// In place of an unknown picture stands a box with its name, and an error in the log.
  void setImage(std::string_view image);
  void setPicture(PictureRef picture);
  const PictureRef& getPicture() const { return picture_; }
  /// Shows only this part of the picture, in points from its lower left.
  void setTextureRect(Rect part);
  void setFlippedX(bool on) { look_.flipX = on; }
  void setFlippedY(bool on) { look_.flipY = on; }
  bool isFlippedX() const { return look_.flipX; }
  void setAdditive(bool on) { look_.additive = on; }

  void draw(Painter&) override;

 protected:
  PictureRef picture_;
  Rect part_;
  Look look_;
};

/// A picture stretched to any size, whose borders keep their width.
class Sprite9 : public Sprite {
 public:
  /// The insets are the stretched middle, in picture points; without them the picture's own are used.
  Sprite9(std::string_view image, Size size = {}, Rect insets = {});

  void change(std::string_view image, Size size = {}, Rect insets = {});
  void draw(Painter&) override;

 private:
  Rect insets_;
};

/// A picture of which a share is shown.
class ProgressSprite : public Sprite {
 public:
  enum class Kind { fromLeft, fromRight, fromBottom, fromTop, clockwise, counterClockwise };

  ProgressSprite(PictureRef picture, Kind kind) : Sprite(std::move(picture)), kind_(kind) {}

  float getPercentage() const { return percentage_; }
  void setPercentage(float percentage) { percentage_ = std::clamp(percentage, 0.0f, 100.0f); }
  void draw(Painter&) override;

 private:
  void drawRound(Painter&);
  Kind kind_;
  float percentage_ = 0;
};

}  // namespace engine
