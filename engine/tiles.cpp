#include "engine/tiles.h"

#include <SDL2/SDL.h>
#include <SDL2/SDL_image.h>

#include <memory>

#include "engine/background.h"
#include "engine/files.h"
#include "gamecore/log/log.h"

namespace engine {
namespace {

using Pixels = std::shared_ptr<SDL_Surface>;

/// Kept for the next piece of ground; only the thread of the background work asks.
Pixels read(const std::filesystem::path& file) {
  static std::pair<std::filesystem::path, Pixels> last;
  if (last.first != file || !last.second) last = {file, Pixels(IMG_Load(file.c_str()), SDL_FreeSurface)};
  return last.second;
}

Pixels lay(const TileField& field, SDL_Surface& tiles) {
  const int width = field.tileWidth, height = field.tileHeight, across = tiles.w / width;
  // Without alpha: the ground hides whatever is below it, and is drawn the faster for it.
  const Pixels ground(SDL_CreateRGBSurfaceWithFormat(0, width * field.columns, height * field.rows, 32,
                                                     SDL_PIXELFORMAT_RGB888),
                      SDL_FreeSurface);
  for (const std::vector<int>& layer : field.layers) {
    for (std::size_t i = 0; i < layer.size() && across > 0; ++i) {
      if (layer[i] < 0) continue;
      const int cell = static_cast<int>(i);
      const SDL_Rect from = {layer[i] % across * width, layer[i] / across * height, width, height};
      SDL_Rect to = {cell % field.columns * width, cell / field.columns * height, width, height};
      SDL_BlitSurface(&tiles, &from, ground.get(), &to);
    }
  }
  return ground;
}

}  // namespace

void layTiles(TileField field, std::function<void(PictureRef)> done) {
  const auto file = files::find(field.tileset);
  background::run([field = std::move(field), done = std::move(done), file]() -> background::Answer {
    const Pixels tiles = file ? read(*file) : nullptr;
    if (!tiles)
      return [=] {
        Log::error("picture", "no tileset {}", field.tileset);
        done(nullptr);
      };
    const Pixels ground = lay(field, *tiles);
    return [=] { done(pictureOf(ground.get())); };
  });
}

}  // namespace engine
