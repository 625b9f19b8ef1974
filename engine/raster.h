// Drawing by the processor, for a canvas without a graphics card. SDL's own software renderer takes many
// times as long for whatever is mirrored, tinted, faded or stretched, which is most of a frame.
#pragma once
#include <SDL2/SDL_rect.h>

#include <cstdint>
#include <span>

#include "engine/painter.h"

namespace engine::raster {

/// Somebody else's pixels: 0xAARRGGBB, not premultiplied, y downward.
struct Pixels {
  std::uint32_t* first = nullptr;
  int width = 0, height = 0;
  int pitch = 0;        // pixels from one row to the next
  bool opaque = false;  // known to be so, which makes them quicker to draw

  std::uint32_t* row(int y) const { return first + static_cast<std::ptrdiff_t>(y) * pitch; }
  /// It must lie within them.
  Pixels part(const SDL_Rect& r) const { return {row(r.y) + r.x, r.w, r.h, pitch, opaque}; }
};

/// An opaque picture, and the part of it that may be drawn on.
struct Target {
  Pixels pixels;
  SDL_Rect clip;
};

/// Stretched smoothly where the sizes differ.
void copy(const Target&, const Pixels& picture, const SDL_Rect& into, const Look&);
void fill(const Target&, const SDL_Rect&, Color);
/// Corners in pixels of the target and of the picture; without a picture in plain colours. Triangles that
/// share an edge draw each of its pixels once.
void triangle(const Target&, const Pixels& picture, std::span<const Corner, 3>, bool additive);

}  // namespace engine::raster
