/*
 * Turns a field of tile numbers into one ground picture by copying tiles out of a tileset image.
 * layTiles first asks for a picture that is laid when it is painted. Where there is none to be
 * had, a background job reads and lays the ground, and the function that the job returns makes the
 * picture and calls `done`. Both ways go through read, which remembers the last tileset, and lay,
 * which shrinks the tileset first when the scale is below 1.
 */
#include "engine/tiles.h"

#include <SDL2/SDL.h>

#include <algorithm>
#include <cmath>
#include <memory>

#include "engine/background.h"
#include "engine/files.h"
#include "engine/image_file.h"
#include "engine/texture.h"
#include "gamecore/log/log.h"

namespace engine {
namespace {

using Pixels = std::shared_ptr<SDL_Surface>;

/// Kept for the next piece of ground; a process asks on one thread only.
Pixels read(const std::filesystem::path& file) {
  static std::pair<std::filesystem::path, Pixels> last;
  // A failed read leaves a null surface behind, and the second test makes the next call try that
  // file again.
  if (last.first != file || !last.second) last = {file, readImage(file)};
  return last.second;
}

/// The tileset in another size; each pixel is the mean of those that it stands for.
Pixels shrink(SDL_Surface& tiles, int width, int height) {
  const Pixels large(SDL_ConvertSurfaceFormat(&tiles, SDL_PIXELFORMAT_RGBA32, 0), SDL_FreeSurface);
  const Pixels small(SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_RGBA32),
                     SDL_FreeSurface);
  const auto pixel = [](const Pixels& of, int x, int y) -> SDL_Color& {
    return reinterpret_cast<SDL_Color*>(static_cast<char*>(of->pixels) + y * of->pitch)[x];
  };
  for (int y = 0; y < height; ++y) {
    for (int x = 0; x < width; ++x) {
      unsigned red = 0, green = 0, blue = 0, alpha = 0, count = 0;
      // Whole-number bounds let neighbouring boxes meet without gap or overlap: 48 rows shrunk to
      // 36 give y = 1 row 1, and y = 2 rows 2 and 3.
      for (int row = y * large->h / height; row < (y + 1) * large->h / height; ++row) {
        for (int column = x * large->w / width; column < (x + 1) * large->w / width; ++column, ++count) {
          const SDL_Color& one = pixel(large, column, row);
          // Colours are weighted by alpha, so that transparent pixels don't tint the edges: an
          // opaque red of 200 beside a clear pixel stays 200, with alpha 127.
          red += one.r * one.a, green += one.g * one.a, blue += one.b * one.a, alpha += one.a;
        }
      }
      const auto mean = [](unsigned sum, unsigned of) { return static_cast<Uint8>(of ? sum / of : 0); };
      pixel(small, x, y) = {mean(red, alpha), mean(green, alpha), mean(blue, alpha), mean(alpha, count)};
    }
  }
  return small;
}

int scaled(int length, const TileField& field) {
  // Rounded up to whole pixels: 64 at a scale of 0.7 is 44.8 and becomes 45. The length must be at
  // least 1, as clamp needs its bounds in order.
  return std::clamp(static_cast<int>(std::ceil(static_cast<float>(length) * field.scale)), 1, length);
}

Pixels lay(const TileField& field, SDL_Surface& tileset) {
  const int width = scaled(field.tileWidth, field), height = scaled(field.tileHeight, field);
  const int across = tileset.w / field.tileWidth, down = tileset.h / field.tileHeight;
  const Pixels small = field.scale < 1 ? shrink(tileset, across * width, down * height) : nullptr;
  SDL_Surface& tiles = small ? *small : tileset;
  // Without alpha: the ground hides whatever is below it, and is drawn the faster for it.
  const Pixels ground(SDL_CreateRGBSurfaceWithFormat(0, width * field.columns, height * field.rows, 32,
                                                     SDL_PIXELFORMAT_RGB888),
                      SDL_FreeSurface);
  for (const std::vector<int>& layer : field.layers) {
    for (std::size_t i = 0; i < layer.size() && across > 0; ++i) {
      if (layer[i] < 0) continue;
      const int cell = static_cast<int>(i);
      // With 8 tiles across, tile 19 lies in column 3 of row 2.
      const SDL_Rect from = {layer[i] % across * width, layer[i] / across * height, width, height};
      SDL_Rect to = {cell % field.columns * width, cell / field.columns * height, width, height};
      SDL_BlitSurface(&tiles, &from, ground.get(), &to);
    }
  }
  return ground;
}

PictureRef layWhenPainted(const TileField& field, const std::filesystem::path& file) {
  const Size size = {static_cast<float>(scaled(field.tileWidth, field) * field.columns),
                     static_cast<float>(scaled(field.tileHeight, field) * field.rows)};
  return deferredPicture({.size = size}, [field, file] {
    const Pixels tiles = read(file);
    return tiles ? pictureOf(lay(field, *tiles).get()) : nullptr;
  });
}

}  // namespace

void layTiles(TileField field, std::function<void(PictureRef)> done) {
  const auto file = files::find(field.tileset);
  if (const PictureRef later = file ? layWhenPainted(field, *file) : nullptr)
    return background::run([later, done = background::shared(std::move(done))]() -> background::Answer {
      return [=] { done(later); };
    });
  background::run(
      [field = std::move(field), done = background::shared(std::move(done)), file]() -> background::Answer {
        const Pixels tiles = file ? read(*file) : nullptr;
        if (!tiles)
          return [=] {
            Log::error("picture", "no tileset {}", field.tileset);
            done(nullptr);
          };
        const Pixels ground = lay(field, *tiles);
        // The copied pointer keeps the surface alive until the picture has been made of it.
        return [=] { done(pictureOf(ground.get())); };
      });
}

}  // namespace engine
