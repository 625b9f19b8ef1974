// The whole client, as the program, the tour and the tests run it: opened once, then driven frame by frame.
#pragma once
#include <filesystem>
#include <string_view>

#include "engine/types.h"

namespace client {

struct Options {
  bool onScreen = true;
  engine::Size size = {1280, 720};
  std::filesystem::path home = {};  // where this player's files lie; empty: the system's place for them
  bool chooseResources = false;     // developers choose before the login whose resources they see
  bool handDriven = false;          // time passes with frames alone, whatever the clock on the wall says
};

/// Opens the canvas and shows the update screen, which leads into the game.
void start(const Options&);

/// One frame: input has been handed to the stage; the network, time, the game and the drawing run here. After
/// a pause, however long, the game goes on where it was instead of catching up.
void frame(double seconds);
/// Its two halves. Without a screen, drawing is only needed for a picture.
void update(double seconds);
void draw();

/// Saves what the last frame drew.
void save(const std::filesystem::path& picture);

/// Closes everything; the process ends soon after.
void stop();

}  // namespace client
