/*
 * Makes a small, opaque picture of what the canvas shows, from its pixels in memory or else from
 * those read back from the renderer. The result is null when reading fails or the screen is
 * smaller than one square.
 */
#include "engine/screen_copy.h"

#include <SDL2/SDL.h>

#include "engine/canvas.h"
#include "engine/canvas_pixels.h"

namespace engine {
namespace {

constexpr int kBlur = 8;  // so many pixels each way become one

/// Each pixel is the mean of a square of the screen's.
PictureRef shrunken(const raster::Pixels& screen) {
  const int width = screen.width / kBlur, height = screen.height / kBlur;
  if (width == 0 || height == 0) return nullptr;
  std::vector<std::uint32_t> means;
  means.reserve(static_cast<std::size_t>(width * height));
  for (int top = 0; top < height * kBlur; top += kBlur) {
    for (int left = 0; left < width * kBlur; left += kBlur) {
      // Red and blue are summed in one number: 64 times 255 is 16320, which fits into the 16 bits
      // that each has.
      std::uint32_t redAndBlue = 0, green = 0;
      for (int y = top; y < top + kBlur; ++y)
        for (const std::uint32_t pixel : std::span(screen.row(y) + left, kBlur))
          redAndBlue += pixel & 0xff00ff, green += pixel & 0xff00;
      // The division pushes red's remainder into the bits beneath it, and the mask removes that.
      means.push_back(0xff000000 | (redAndBlue / (kBlur * kBlur) & 0xff00ff) |
                      (green / (kBlur * kBlur) & 0xff00));
    }
  }
  // The surface only borrows the means, which are declared before it and so outlive it.
  const std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)> surface(
      SDL_CreateRGBSurfaceWithFormatFrom(means.data(), width, height, 32, width * 4,
                                         SDL_PIXELFORMAT_ARGB8888),
      SDL_FreeSurface);
  return pictureOf(surface.get());
}

}  // namespace

PictureRef blurredScreen() {
  if (canvas::pixels().first) return shrunken(canvas::pixels());
  int width = 0, height = 0;
  SDL_GetRendererOutputSize(canvas::renderer(), &width, &height);
  std::vector<std::uint32_t> copy(static_cast<std::size_t>(width * height));
  if (SDL_RenderReadPixels(canvas::renderer(), nullptr, SDL_PIXELFORMAT_ARGB8888, copy.data(), width * 4) !=
      0)
    return nullptr;
  // This pitch counts pixels, while the one given to SDL counts bytes.
  return shrunken({copy.data(), width, height, width});
}

}  // namespace engine
