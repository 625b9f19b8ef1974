// Small pictures written as text: the emblems of the main screen, goods, the faces of monsters.
//
// A drawing lies in a square of 40 by 40 around the origin, y downward. Its layers are parted by ';', lowest
// first. A layer is a colour and a shape: path data, "o x y radius", or "r x y width height radius".
// - Before the colour may stand, in this order: a digit, the rank from which on the layer is there; '=',
//   which adds its mirror image; '~', which makes it a line, whose width comes before the shape.
// - Besides the colours of the skin there are `tint`, `pale` and `deep`, which the caller chooses; `trim`,
//   iron at rank 0 and gold above; `ink`; and `shine`, a highlight.
#pragma once
#include <optional>
#include <span>

#include "engine/art/skin.h"

namespace engine::art {

using NamedDrawing = std::pair<std::string_view, std::string_view>;

/// The layers of a drawing; empty for a name that has none.
std::string_view findDrawing(std::span<const NamedDrawing>, std::string_view name);
std::string_view emblemDrawing(std::string_view name);
std::string_view gearDrawing(std::string_view name);
std::string_view goodsDrawing(std::string_view name);
std::string_view monsterFaceDrawing(std::string_view name);

/// Of gear, goods, emblems and the faces of monsters, the first with this name.
std::string_view anyDrawing(std::string_view name);

constexpr int topRank = 3;

struct Finish {
  Tone tint = tone("red");
  int rank = 1;
};

/// What somebody wears, carries or rides: the good whose number the figure's animation has.
struct Good {
  std::string_view shape;
  Finish finish;
};
std::optional<Good> goodOf(const Job& figure);

void drawDrawing(Brush&, std::string_view layers, Vec2 center, float size, const Finish& = {});

/// The face that the monster's figure on the map has, by the number of its animation. What the line of that
/// figure leaves open, the number chooses.
void drawMonsterFace(Brush&, std::string_view id, Vec2 center, float size);
Tone monsterSkin(const Description& figure, std::string_view id);

}  // namespace engine::art
