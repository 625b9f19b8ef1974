#include "engine/canvas.h"

#include <SDL2/SDL.h>
#include <SDL2/SDL_image.h>

#include <stdexcept>

#include "engine/canvas_pixels.h"
#include "engine/picture.h"

namespace engine::canvas {
namespace {

SDL_Window* shown = nullptr;
SDL_Renderer* showing = nullptr;  // the window's
SDL_Renderer* drawing = nullptr;  // the same, or that of the memory
SDL_Surface* memory = nullptr;
SDL_Texture* memoryShown = nullptr;
raster::Pixels memoryPixels;
Size points;

std::vector<std::function<void()>>& closing() {
  static std::vector<std::function<void()>> all;
  return all;
}

[[noreturn]] void fail(const char* what) {
  throw std::runtime_error(fmt::format("{}: {}", what, SDL_GetError()));
}

/// OpenGL is offered also where the processor has to stand in for the card, which it does slowly.
bool hasGraphicsCard(SDL_Renderer* renderer) {
  SDL_RendererInfo info;
  if (SDL_GetRendererInfo(renderer, &info) != 0 || info.flags & SDL_RENDERER_SOFTWARE) return false;
  if (!std::string_view(info.name).starts_with("opengl")) return true;
  constexpr unsigned glRenderer = 0x1f01;
  const auto describe = reinterpret_cast<const char* (*)(unsigned)>(SDL_GL_GetProcAddress("glGetString"));
  const char* name = describe ? describe(glRenderer) : nullptr;
  return !name || !std::string_view(name).starts_with("llvmpipe");
}

void openWindow(const char* title, int width, int height) {
  if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) fail("No screen");
  // Without a screen SDL falls back to a driver that shows nothing.
  const std::string_view driver = SDL_GetCurrentVideoDriver();
  if (driver == "offscreen" || driver == "dummy" || driver == "evdev")
    throw std::runtime_error("There is no screen.");
  shown = SDL_CreateWindow(title, SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height,
                           SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
  if (!shown) fail("No window");
  showing = SDL_CreateRenderer(shown, -1, SDL_RENDERER_PRESENTVSYNC | SDL_RENDERER_TARGETTEXTURE);
  if (!showing) fail("Nothing to draw with");
  SDL_RenderSetLogicalSize(showing, width, height);
}

void openMemory(int width, int height) {
  memory = SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_ARGB8888);
  if (memory) drawing = SDL_CreateSoftwareRenderer(memory);
  if (!drawing) fail("Nothing to draw with");
  memoryPixels = {static_cast<std::uint32_t*>(memory->pixels), width, height, memory->pitch / 4};
  if (!showing) return;
  memoryShown =
      SDL_CreateTexture(showing, SDL_PIXELFORMAT_RGB888, SDL_TEXTUREACCESS_STREAMING, width, height);
  if (!memoryShown) fail("Nothing to show with");
}

}  // namespace

void open(const Options& options) {
  close();
  points = options.size;
  const int width = static_cast<int>(points.width), height = static_cast<int>(points.height);
  SDL_SetHint(SDL_HINT_RENDER_SCALE_QUALITY, "linear");
  if (options.onScreen) openWindow(options.title, width, height);
  if (showing && hasGraphicsCard(showing))
    drawing = showing;
  else
    openMemory(width, height);
  SDL_SetRenderDrawBlendMode(drawing, SDL_BLENDMODE_BLEND);
}

void onClose(std::function<void()> work) { closing().push_back(std::move(work)); }

void close() {
  for (const auto& work : closing()) work();
  forgetPictures();
  if (drawing && drawing != showing) SDL_DestroyRenderer(drawing);
  if (showing) SDL_DestroyRenderer(showing);
  if (shown) SDL_DestroyWindow(shown);
  if (memory) SDL_FreeSurface(memory);
  drawing = showing = nullptr, shown = nullptr, memory = nullptr, memoryShown = nullptr;
  memoryPixels = {};
}

void present() {
  if (memoryShown) {
    SDL_UpdateTexture(memoryShown, nullptr, memory->pixels, memory->pitch);
    SDL_RenderClear(showing);
    SDL_RenderCopy(showing, memoryShown, nullptr, nullptr);
  }
  if (showing) SDL_RenderPresent(showing);
}

const raster::Pixels& pixels() { return memoryPixels; }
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
