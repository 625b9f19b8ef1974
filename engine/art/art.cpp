#include "engine/art/art.h"

#include <SDL2/SDL.h>
#include <SDL2/SDL_image.h>

#include "gamecore/log/log.h"

namespace engine::art {

void FreeSurface::operator()(SDL_Surface* surface) const { SDL_FreeSurface(surface); }

Surface draw(std::string_view name, const Description& what) {
  const std::string svg = fmt::format(
      R"svg(<svg width="{0}" height="{1}"><defs><linearGradient id="g" x1="0" y1="0" x2="0" y2="1">)svg"
      R"svg(<stop offset="0" stop-color="#5a3424"/><stop offset="1" stop-color="#2c1812"/></linearGradient></defs>)svg"
      R"svg(<rect x="1" y="1" width="{2}" height="{3}" rx="5" fill="url(#g)" stroke="#c9a25a" stroke-width="1.5"/></svg>)svg",
      what.size.width, what.size.height, what.size.width - 2, what.size.height - 2);
  Surface drawn(IMG_LoadSVG_RW(SDL_RWFromConstMem(svg.data(), static_cast<int>(svg.size()))));
  if (!drawn) Log::error("art", "{}: {}", name, IMG_GetError());
  return drawn;
}

}  // namespace engine::art
