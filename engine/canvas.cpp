#include "engine/canvas.h"

#include <SDL2/SDL.h>
#include <SDL2/SDL_image.h>

#include <stdexcept>

#include "engine/picture.h"

namespace engine::canvas {
namespace {

SDL_Window* shown = nullptr;
SDL_Surface* memory = nullptr;
SDL_Renderer* drawing = nullptr;
Size points;

std::vector<std::function<void()>>& closing() {
  static std::vector<std::function<void()>> all;
  return all;
}

[[noreturn]] void fail(const char* what) {
  throw std::runtime_error(fmt::format("{}: {}", what, SDL_GetError()));
}

}  // namespace

void open(const Options& options) {
  close();
  points = options.size;
  const int width = static_cast<int>(points.width), height = static_cast<int>(points.height);
  SDL_SetHint(SDL_HINT_RENDER_SCALE_QUALITY, "linear");
  if (options.onScreen) {
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) fail("No screen");
    // Without a screen SDL falls back to a driver that shows nothing.
    const std::string_view driver = SDL_GetCurrentVideoDriver();
    if (driver == "offscreen" || driver == "dummy" || driver == "evdev")
      throw std::runtime_error("There is no screen.");
    shown = SDL_CreateWindow(options.title, SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height,
                             SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    if (!shown) fail("No window");
    drawing = SDL_CreateRenderer(shown, -1, SDL_RENDERER_PRESENTVSYNC | SDL_RENDERER_TARGETTEXTURE);
    if (drawing) SDL_RenderSetLogicalSize(drawing, width, height);
  } else {
    memory = SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_ARGB8888);
    if (memory) drawing = SDL_CreateSoftwareRenderer(memory);
  }
  if (!drawing) fail("Nothing to draw with");
  SDL_SetRenderDrawBlendMode(drawing, SDL_BLENDMODE_BLEND);
}

void onClose(std::function<void()> work) { closing().push_back(std::move(work)); }

void close() {
  for (const auto& work : closing()) work();
  forgetPictures();
  if (drawing) SDL_DestroyRenderer(drawing);
  if (shown) SDL_DestroyWindow(shown);
  if (memory) SDL_FreeSurface(memory);
  drawing = nullptr, shown = nullptr, memory = nullptr;
}

SDL_Renderer* renderer() { return drawing; }
SDL_Window* window() { return shown; }
Size size() { return points; }

void save(const std::filesystem::path& file) {
  int width = 0, height = 0;
  SDL_GetRendererOutputSize(drawing, &width, &height);
  SDL_Surface* picture = SDL_CreateRGBSurfaceWithFormat(0, width, height, 24, SDL_PIXELFORMAT_RGB24);
  const bool read = picture && SDL_RenderReadPixels(drawing, nullptr, SDL_PIXELFORMAT_RGB24, picture->pixels,
                                                    picture->pitch) == 0;
  const bool written = read && IMG_SavePNG(picture, file.c_str()) == 0;
  SDL_FreeSurface(picture);
  if (!written) fail(file.c_str());
}

}  // namespace engine::canvas
