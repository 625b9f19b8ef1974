// What only the engine's own files ask of the canvas.
#pragma once
#include "engine/raster.h"

namespace engine::canvas {

/// The picture in memory that a canvas without a graphics card is; else none.
const raster::Pixels& pixels();
/// Starts anew with a graphics card that has lost everything, as phones do in the background.
void renew();
/// The system is short of memory: what is kept for later goes.
void letGo();
/// Shows what is drawn in the window.
void present();

/// Tells the input method where somebody types: a keyboard on the screen must not cover it.
void typingAt(const Rect& place);

}  // namespace engine::canvas
