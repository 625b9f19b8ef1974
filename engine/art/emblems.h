// What the main screen is drawn with: icons with a picture of their own, and the plates and rings around
// them.
#pragma once
#include "engine/art/skin.h"

namespace engine::art {

/// Draws nothing for a name that has no drawing.
void drawEmblemDrawing(Brush&, std::string_view name, Vec2 middle, float size);

void drawEmblem(Job&), drawSocket(Job&), drawGlass(Job&), drawChart(Job&);

}  // namespace engine::art
