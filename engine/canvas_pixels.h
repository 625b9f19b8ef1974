// What only the engine's own files ask of the canvas.
#pragma once
#include "engine/raster.h"

namespace engine::canvas {

/// The picture in memory that a canvas without a graphics card is; else none.
const raster::Pixels& pixels();
/// Shows what is drawn in the window.
void present();

}  // namespace engine::canvas
