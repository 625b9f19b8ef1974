#include "engine/screen_copy.h"

#include <SDL2/SDL.h>

#include "engine/canvas.h"

namespace engine {
namespace {

using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;

Surface surface(int width, int height) {
  return {SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_ARGB8888), SDL_FreeSurface};
}

}  // namespace

/// Shrinking in halves averages the pixels; stretching the small picture again smooths what is left.
Own<Sprite> blurredScreen() {
  auto sprite = std::make_unique<Sprite>();
  sprite->setAnchorPoint({0, 0});
  int width = 0, height = 0;
  SDL_GetRendererOutputSize(canvas::renderer(), &width, &height);
  Surface copy = surface(width, height);
  if (!copy || SDL_RenderReadPixels(canvas::renderer(), nullptr, SDL_PIXELFORMAT_ARGB8888, copy->pixels,
                                    copy->pitch) != 0)
    return sprite;
  // In a window of another shape than the canvas, only the part between the black bars has been read.
  SDL_Rect seen;
  float scaleX = 1, scaleY = 1;
  SDL_RenderGetViewport(canvas::renderer(), &seen);
  SDL_RenderGetScale(canvas::renderer(), &scaleX, &scaleY);
  seen = {0, 0, std::clamp(static_cast<int>(seen.w * scaleX), 1, width),
          std::clamp(static_cast<int>(seen.h * scaleY), 1, height)};
  for (int halving = 0; halving < 3; ++halving) {
    Surface half = surface(std::max(1, copy->w / 2), std::max(1, copy->h / 2));
    if (!half) return sprite;
    SDL_SoftStretchLinear(copy.get(), halving == 0 ? &seen : nullptr, half.get(), nullptr);
    copy = std::move(half);
  }
  const Size size = canvas::size();
  Surface smooth = surface(static_cast<int>(size.width), static_cast<int>(size.height));
  if (!smooth) return sprite;
  SDL_SoftStretchLinear(copy.get(), nullptr, smooth.get(), nullptr);
  sprite->setPicture(pictureOf(smooth.get()));
  return sprite;
}

}  // namespace engine
