#include "engine/canvas.h"

#include <SDL2/SDL.h>
#include <SDL2/SDL_image.h>

#include <stdexcept>

#include "engine/canvas_pixels.h"
#include "engine/texture.h"

namespace engine::canvas {
namespace {

SDL_Window* shown = nullptr;      // hidden where only a picture is wanted from the card
SDL_Renderer* showing = nullptr;  // the window's
SDL_Renderer* drawing = nullptr;  // the same, or that of the memory
SDL_Texture* frame = nullptr;     // on the card: what is drawn on, or a copy of the memory
SDL_Surface* memory = nullptr;    // drawn on without a card
raster::Pixels memoryPixels;
Size points;
float density = 0;  // the card's pixels to a point
bool onScreen = false;

std::vector<std::function<void()>>& closing() {
  static std::vector<std::function<void()>> all;
  return all;
}

[[noreturn]] void fail(const char* what) {
  throw std::runtime_error(fmt::format("{}: {}", what, SDL_GetError()));
}

/// What the user or a test asks for; empty for the best.
std::string_view wantedDriver() {
  const char* name = SDL_GetHint(SDL_HINT_RENDER_DRIVER);
  return name ? name : "";
}

/// OpenGL is offered also where the processor has to stand in for the card, which it does slowly.
bool isWorthUsing(SDL_Renderer* renderer) {
  SDL_RendererInfo info;
  if (SDL_GetRendererInfo(renderer, &info) != 0 || info.flags & SDL_RENDERER_SOFTWARE) return false;
  if (!std::string_view(info.name).starts_with("opengl") || !wantedDriver().empty()) return true;
  constexpr unsigned glRenderer = 0x1f01;
  const auto describe = reinterpret_cast<const char* (*)(unsigned)>(SDL_GL_GetProcAddress("glGetString"));
  const char* name = describe ? describe(glRenderer) : nullptr;
  return !name || !std::string_view(name).starts_with("llvmpipe");
}

void openWindow(const char* title) {
  if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) fail("No screen");
  // Without a screen SDL falls back to a driver that shows nothing.
  const std::string_view driver = SDL_GetCurrentVideoDriver();
  if (onScreen && (driver == "offscreen" || driver == "dummy" || driver == "evdev"))
    throw std::runtime_error("There is no screen.");
  const std::string_view system = SDL_GetPlatform();
  const bool isPhone = system == "Android" || system == "iOS";
  int look = SDL_WINDOW_HIDDEN;
  if (onScreen) look = SDL_WINDOW_ALLOW_HIGHDPI | (isPhone ? SDL_WINDOW_FULLSCREEN : SDL_WINDOW_RESIZABLE);
  shown =
      SDL_CreateWindow(title, SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, static_cast<int>(points.width),
                       static_cast<int>(points.height), static_cast<Uint32>(look));
  if (!shown) fail("No window");
}

/// Draws on a texture of the card from now on. It has the pixels that the canvas takes in the window, so that
/// pictures are as sharp as the screen allows.
bool drawOnCard() {
  int width = 0, height = 0;
  SDL_GetRendererOutputSize(showing, &width, &height);
  const float now =
      std::min(static_cast<float>(width) / points.width, static_cast<float>(height) / points.height);
  if (now > 0 && now != density) {  // a window that is put away has no pixels
    density = now;
    if (frame) SDL_DestroyTexture(frame);
    frame = SDL_CreateTexture(showing, SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_TARGET,
                              static_cast<int>(std::round(points.width * density)),
                              static_cast<int>(std::round(points.height * density)));
    SDL_SetTextureBlendMode(frame, SDL_BLENDMODE_NONE);
  }
  SDL_SetRenderTarget(showing, frame);
  SDL_RenderSetScale(showing, density, density);
  return frame;
}

/// Chooses between the graphics card and the processor, and prepares what is drawn on.
void startDrawing() {
  const int width = static_cast<int>(points.width), height = static_cast<int>(points.height);
  if (shown) showing = SDL_CreateRenderer(shown, -1, SDL_RENDERER_PRESENTVSYNC | SDL_RENDERER_TARGETTEXTURE);
  if (showing) SDL_RenderSetLogicalSize(showing, width, height);
  if (showing && isWorthUsing(showing) && drawOnCard()) {
    drawing = showing;
    return;
  }
  memory = SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_ARGB8888);
  if (memory) drawing = SDL_CreateSoftwareRenderer(memory);
  if (!drawing) fail("Nothing to draw with");
  memoryPixels = {static_cast<std::uint32_t*>(memory->pixels), width, height, memory->pitch / 4};
  if (showing && onScreen)
    frame = SDL_CreateTexture(showing, SDL_PIXELFORMAT_RGB888, SDL_TEXTUREACCESS_STREAMING, width, height);
}

void stopDrawing() {
  Texture::leaveCard();
  if (drawing && drawing != showing) SDL_DestroyRenderer(drawing);
  if (showing) SDL_DestroyRenderer(showing);
  if (memory) SDL_FreeSurface(memory);
  drawing = showing = nullptr, frame = nullptr, memory = nullptr, density = 0;
  memoryPixels = {};
}

}  // namespace

void open(const Options& options) {
  close();
  points = options.size, onScreen = options.onScreen;
  SDL_SetHint(SDL_HINT_RENDER_SCALE_QUALITY, "linear");
  SDL_SetHint(SDL_HINT_RENDER_BATCHING, "1");            // also with a driver that was asked for
  SDL_SetHint(SDL_HINT_IME_SUPPORT_EXTENDED_TEXT, "1");  // else it ends after ten Chinese characters
  SDL_SetHint(SDL_HINT_ORIENTATIONS, "LandscapeLeft LandscapeRight");
  SDL_SetHint(SDL_HINT_ANDROID_TRAP_BACK_BUTTON, "1");  // else it ends the client, whatever is done with it
  if (onScreen || (!wantedDriver().empty() && wantedDriver() != "software")) openWindow(options.title);
  startDrawing();
  if (onScreen && !frame) fail("Nothing to show with");
}

void renew() {
  stopDrawing();
  startDrawing();
}

void onClose(std::function<void()> work) { closing().push_back(std::move(work)); }

void letGo() {
  for (const auto& work : closing()) work();
  purgeUnused();
}

void close() {
  for (const auto& work : closing()) work();
  forgetPictures();
  stopDrawing();
  if (shown) SDL_DestroyWindow(std::exchange(shown, nullptr));
}

void present() {
  if (!onScreen) return;
  if (!frame) return renew();  // a window that could not be drawn on when the card was lost
  if (memory) SDL_UpdateTexture(frame, nullptr, memory->pixels, memory->pitch);
  SDL_SetRenderTarget(showing, nullptr);
  SDL_SetRenderDrawColor(showing, 0, 0, 0, 255);  // beside the canvas, in a window of another shape
  SDL_RenderClear(showing);
  SDL_RenderCopy(showing, frame, nullptr, nullptr);
  SDL_RenderPresent(showing);
  if (!memory) drawOnCard();
}

void typingAt(const Rect& place) {
  if (!onScreen) return;
  int width = 0, height = 0;
  SDL_GetWindowSize(shown, &width, &height);
  const float wide = static_cast<float>(width), high = static_cast<float>(height);
  const float scale = std::min(wide / points.width, high / points.height);
  const auto pixels = [&](float length) { return static_cast<int>(length * scale); };
  SDL_Rect area = {pixels(place.x - points.width / 2) + width / 2,
                   pixels(points.height / 2 - place.top()) + height / 2, pixels(place.width),
                   pixels(place.height)};
  SDL_SetTextInputRect(&area);
}

const raster::Pixels& pixels() { return memoryPixels; }
SDL_Renderer* renderer() { return drawing; }
SDL_Window* window() { return onScreen ? shown : nullptr; }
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
