// Finds the texts of a window that a player could not read.
#pragma once
#include <string>
#include <vector>

#include "engine/node.h"

/// A sentence for each text that is unfilled, outside the window or the screen, cut by the side of its list,
/// or over another text. Paints on the canvas.
std::vector<std::string> textFaults(engine::Node& window);
