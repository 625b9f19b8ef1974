/*
 * Reads small drawings from their text and draws them with a Brush. drawDrawing() splits the text
 * into layers, drops those above the rank of the finish, and goes through the others twice: once
 * for a dark outline behind the whole and once for the colours. For each layer, lookOf() chooses
 * fill or line, and drawLayer() draws the shape and perhaps its mirror image. The text is parsed
 * anew on each call.
 */
#include "engine/art/drawing.h"

#include "gamecore/util/fraction.h"
#include "gamecore/util/strings.h"

namespace engine::art {
namespace {

struct DrawingLayer {
  // Views that own nothing: the text of the drawing has to outlive the layer.
  std::string_view color, shape;
  int fromRank = 0;
  bool mirrored = false;
  float lineWidth = 0;  // 0: filled
};

// Takes the word and the one space after it. Without a space the whole rest is the word and the
// text becomes empty; two spaces in a row would give an empty word.
std::string_view takeWord(std::string_view& text) {
  const std::string_view word = text.substr(0, text.find(' '));
  text.remove_prefix(std::min(text.size(), word.size() + 1));
  return word;
}

float takeNumber(std::string_view& text) {
  const std::string_view word = takeWord(text);
  float number = 0;
  readFraction(word, number);
  return number;
}

bool takeMark(std::string_view& text, char mark) {
  if (!text.starts_with(mark)) return false;
  text.remove_prefix(1);
  return true;
}

// Takes the marks in their fixed order, since each is recognised only at the very front. "2=~gold
// 1.5 M0 0H9" gives rank 2, mirrored, gold, a line of width 1.5 and the shape "M0 0H9". A space at
// the front would leave the colour empty.
DrawingLayer layerOf(std::string_view text) {
  DrawingLayer layer;
  for (int rank = 1; rank <= topRank; ++rank)
    if (takeMark(text, static_cast<char>('0' + rank))) layer.fromRank = rank;
  layer.mirrored = takeMark(text, '=');
  const bool line = takeMark(text, '~');
  layer.color = takeWord(text);
  if (line) layer.lineWidth = takeNumber(text);
  layer.shape = text;
  return layer;
}

void drawShape(Brush& b, std::string_view shape, const Look& look) {
  if (shape.starts_with('M')) return b.path(shape, look);
  // Any word but "o" is taken for a rectangle.
  const bool round = takeWord(shape) == "o";
  // Separate declarations read the numbers from left to right, which arguments of one call would
  // not guarantee. For a circle the third number is the radius, and there is no fourth, so the
  // height is read only after that case has left.
  const float x = takeNumber(shape), y = takeNumber(shape), width = takeNumber(shape);
  if (round) return b.circle({x, y}, width, look);
  const float height = takeNumber(shape);
  b.rect({x, y, width, height}, takeNumber(shape), look);
}

void drawLayer(Brush& b, const DrawingLayer& layer, const Look& look) {
  drawShape(b, layer.shape, look);
  if (!layer.mirrored) return;
  // Scaling x by -1 mirrors the shape at the vertical middle line of the drawing, as the origin is
  // its centre.
  b.begin({}, 0, {-1, 1});
  drawShape(b, layer.shape, look);
  b.end();
}

Tone layerTone(std::string_view color, const Finish& finish) {
  constexpr Color white = {255, 255, 255};
  const Tone& t = finish.tint;
  if (color == "tint") return t;
  if (color == "pale") return {mix(t.light, white, 0.65f), mix(t.light, white, 0.15f), t.full};
  if (color == "deep") return {mix(t.full, t.dark, 0.3f), t.dark, mix(t.dark, ink, 0.5f)};
  if (color == "trim") return tone(finish.rank > 0 ? "gold" : "grey");
  return tone(color);
}

// Ink and shine stay flat and get no seam. Lines take the light tone alone; filled shapes run from
// light to fuller and get a thin dark seam, which parts neighbouring layers.
Look lookOf(Brush& b, const DrawingLayer& layer, const Finish& finish, float seam) {
  if (layer.color == "ink" || layer.color == "shine") {
    const Color flat = layer.color == "ink" ? ink : Color{255, 255, 255, 140};
    return layer.lineWidth > 0 ? stroke(flat, layer.lineWidth) : fill(flat);
  }
  const Tone t = layerTone(layer.color, finish);
  if (layer.lineWidth > 0) return stroke(t.light, layer.lineWidth);
  return b.down(mix(t.light, {255, 255, 255}, 0.12f), mix(t.light, t.full, 0.95f)) + stroke(t.dark, seam);
}

}  // namespace

// Goes through the list in order, so of two equal names the first counts.
std::string_view findDrawing(std::span<const NamedDrawing> drawings, std::string_view name) {
  for (const auto& [known, layers] : drawings)
    if (known == name) return layers;
  return {};
}

std::string_view anyDrawing(std::string_view name) {
  for (const auto find : {gearDrawing, goodsDrawing, emblemDrawing, monsterFaceDrawing})
    if (const std::string_view layers = find(name); !layers.empty()) return layers;
  return {};
}

void drawDrawing(Brush& b, std::string_view text, Vec2 center, float size, const Finish& finish) {
  std::vector<DrawingLayer> layers;
  // Empty pieces, such as the one after a closing ';', are left out.
  for (const std::string_view one : split(text, ";"))
    if (const DrawingLayer layer = layerOf(one); !one.empty() && layer.fromRank <= finish.rank)
      layers.push_back(layer);
  // One dark outline around the whole, so that it stands out from any ground. Large pictures get finer lines.
  const float outline = std::min(3.0f, 0.9f + 100 / size);
  // From here on a unit is one of the 40 of the drawing, and line widths grow with the size. At
  // size 40 the outline is 3; at size 200 it is 0.9 + 0.5 = 1.4, which the scale of 5 turns into 7
  // points.
  b.begin(center, 0, Vec2{1, 1} * (size / 40));
  // All outlines come before the first colour; drawn layer by layer, each would darken the layers
  // under it. A line gets its own width on top: 2 wide with an outline of 3 makes 5, so 1.5 shows
  // on each side.
  for (const DrawingLayer& layer : layers)
    if (layer.color != "shine" && layer.color != "ink")
      drawLayer(b, layer, stroke(ink, layer.lineWidth + outline));
  for (const DrawingLayer& layer : layers) drawLayer(b, layer, lookOf(b, layer, finish, outline * 0.27f));
  b.end();
}

}  // namespace engine::art
