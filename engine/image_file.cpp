#include "engine/image_file.h"

#include <SDL2/SDL_image.h>

#include <algorithm>

namespace engine {
namespace {

using File = std::unique_ptr<SDL_RWops, int (*)(SDL_RWops*)>;

struct Extent {
  Uint32 width = 0, height = 0;
};

// "\x89PNG\r\n\x1a\n", the length and the name of the first block, then the size.
Extent extentOfPng(SDL_RWops* file) {
  SDL_RWseek(file, 16, RW_SEEK_SET);
  const Uint32 width = SDL_ReadBE32(file);
  return {width, SDL_ReadBE32(file)};
}

// A row of segments, each with its kind and length. The size stands in the one that begins a frame.
Extent extentOfJpeg(SDL_RWops* file) {
  SDL_RWseek(file, 2, RW_SEEK_SET);
  while (SDL_ReadU8(file) == 0xff) {
    Uint8 kind = SDL_ReadU8(file);
    while (kind == 0xff) kind = SDL_ReadU8(file);
    const int length = SDL_ReadBE16(file);
    if (kind >= 0xc0 && kind <= 0xcf && kind != 0xc4 && kind != 0xc8 && kind != 0xcc) {
      SDL_ReadU8(file);  // bits a colour
      const Uint32 height = SDL_ReadBE16(file);
      return {SDL_ReadBE16(file), height};
    }
    if (length < 2 || SDL_RWseek(file, length - 2, RW_SEEK_CUR) < 0) break;
  }
  return {};
}

art::Surface refused(const char* why) {
  SDL_SetError("%s", why);
  return nullptr;
}

}  // namespace

art::Surface readImage(const std::filesystem::path& name) {
  const File file(SDL_RWFromFile(name.c_str(), "rb"), SDL_RWclose);
  if (!file) return nullptr;
  const bool png = IMG_isPNG(file.get());
  if (!png && !IMG_isJPG(file.get())) return refused("neither PNG nor JPEG");
  const auto [width, height] = png ? extentOfPng(file.get()) : extentOfJpeg(file.get());
  if (width == 0 || height == 0) return refused("no size");
  if (std::max(width, height) > largestSide) return refused("too large");
  SDL_RWseek(file.get(), 0, RW_SEEK_SET);
  return art::Surface(png ? IMG_LoadPNG_RW(file.get()) : IMG_LoadJPG_RW(file.get()));
}

}  // namespace engine
