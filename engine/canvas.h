// The picture that everything is drawn on, and the window that shows it. A graphics card draws it; without
// one, the processor.
#pragma once
#include <filesystem>
#include <functional>

#include "engine/types.h"

struct SDL_Renderer;
struct SDL_Window;

namespace engine::canvas {

struct Options {
  Size size = {1280, 720};
  bool onScreen = true;  // false: nothing is shown
  const char* title = "";
};

/// Opens the canvas; there is one a process. Throws std::runtime_error when there is no screen.
/// SDL_RENDER_DRIVER chooses what draws: "software", or a graphics card by "opengl", "opengles2" …, also
/// where the processor stands in for the card. Otherwise a card is used for what is shown, if there is one.
void open(const Options&);
void close();
/// Called when the canvas closes: whoever keeps pictures lets go of them.
void onClose(std::function<void()> work);

/// The renderer of the open canvas, whose target the canvas is; null before open().
SDL_Renderer* renderer();
/// Null when nothing is shown.
SDL_Window* window();

/// Size in design points, which are its pixels. The window shows it larger or smaller.
Size size();

/// Saves what is drawn at this moment as a PNG.
void save(const std::filesystem::path&);

}  // namespace engine::canvas
