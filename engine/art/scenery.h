// The parts that large pictures are put together from.
#pragma once
#include "engine/art/skin.h"

namespace engine::art {

/// A number between -1 and 1 that belongs to this point.
float chance(int x, int y, int salt);
/// How many of something fill the brush's width, if `usual` fill a picture of 16 by 9.
int countAcross(const Brush&, int usual);

/// Steep round peaks that sink into mist.
void mountains(Brush&, float base, float high, int count, int salt, Color top, Color mist);
/// Long banks of cloud, thickest in their middle.
void clouds(Brush&, float y, int salt, Color);
/// A tower of three roofs whose windows are lit.
void pagoda(Brush&, Vec2 at, float size, Color);

// Each of these paints a whole land in front of the sky.
void drawCave(Brush&, const Tone&, Color mist);
void drawSea(Brush&, const Tone&, Color mist);
void drawCity(Brush&, const Tone&, Color mist);
void drawVolcano(Brush&, const Tone&, Color mist);

}  // namespace engine::art
