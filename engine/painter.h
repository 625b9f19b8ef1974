// What nodes draw with. All points are the drawing node's own; the painter knows where it stands, how
// faded it is and what of it may be seen.
#pragma once
#include <span>

#include "engine/affine.h"
#include "engine/picture.h"

struct SDL_Renderer;

namespace engine {

struct Look {
  Color color;            // multiplied with the picture
  bool additive = false;  // light: adds to what is behind
  bool flipX = false, flipY = false;
};

/// A corner of a textured triangle.
struct Corner {
  Vec2 at;
  Vec2 inPicture;  // in points from the picture's lower left
  Color color;
};

class Painter {
 public:
  Painter(SDL_Renderer* renderer, Size canvas);

  /// Where one node stands, until the scope ends.
  class Scope {
   public:
    Scope(Painter&, const Affine& toParent, std::uint8_t opacity, bool greyed);
    ~Scope();

   private:
    Painter& painter_;
    Affine transform_;
    float opacity_;
    bool greyed_;
    Rect clip_;
  };

  /// Limits drawing to a rectangle until the scope ends. False: nothing of it can be seen.
  bool clip(const Rect& own);
  /// False when nothing in this rectangle can be seen.
  bool sees(const Rect& own) const { return transform_.bounds(own).intersects(clip_); }

  void picture(const PictureRef&, const Look& = {});
  /// A part of the picture, in points from its lower left, stretched into a rectangle.
  void picture(const PictureRef&, const Rect& part, const Rect& into, const Look& = {});
  void fill(const Rect&, Color);
  /// Every three corners make a triangle; without a picture in plain colours.
  void triangles(const PictureRef&, std::span<const Corner>, bool additive = false);

  const Affine& transform() const { return transform_; }
  float opacity() const { return opacity_; }

 private:
  void applyClip();
  std::uint8_t faded(std::uint8_t alpha) const;

  SDL_Renderer* renderer_;
  Size canvas_;
  Affine transform_;
  float opacity_ = 1;
  bool greyed_ = false;
  Rect clip_;
};

}  // namespace engine
