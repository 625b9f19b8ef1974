// The window that everything is drawn on, or a picture in memory on a machine without a screen.
#pragma once
#include <filesystem>
#include <functional>

#include "engine/types.h"

struct SDL_Renderer;
struct SDL_Window;

namespace engine::canvas {

struct Options {
  Size size = {1280, 720};
  bool onScreen = true;  // false: drawn in software into memory, with nothing shown
  const char* title = "";
};

/// Opens the canvas; there is one a process. Throws std::runtime_error when no way to draw is found.
void open(const Options&);
void close();
/// Called when the canvas closes: whoever keeps pictures lets go of them, since they end with it.
void onClose(std::function<void()> work);

/// The renderer of the open canvas; null before open().
SDL_Renderer* renderer();
SDL_Window* window();

/// Size in design points, which the renderer scales to the window.
Size size();

/// Saves what is drawn at this moment as a PNG.
void save(const std::filesystem::path&);

}  // namespace engine::canvas
