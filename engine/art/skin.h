// The one look that all stand-ins share: dark lacquer, gold rims, warm light from above.
#pragma once
#include "engine/art/brush.h"

namespace engine::art {

/// What is to be drawn, with the name it was asked for by.
struct Job {
  Brush& brush;
  std::string_view name;
  const Description& what;

  Rect all() const { return {0, 0, brush.width(), brush.height()}; }
  Vec2 middle() const { return all().center(); }
  std::string text() const;  // text= with its _ as blanks
};

struct Tone {
  Color light, full, dark;
};

/// The tone that a word such as "red" or color=#ff7a2a asks for; else the given one.
Tone toneOf(const Description&, std::string_view otherwise);
Tone tone(std::string_view name);

constexpr Color clear = {0, 0, 0, 0};
constexpr Color ink = {20, 10, 8};
constexpr Color lacquer = {44, 24, 19};
constexpr Color cream = {246, 231, 200};
constexpr Color goldLight = {252, 232, 170}, gold = {212, 168, 88}, goldDark = {122, 80, 34};

constexpr Rect inset(Rect r, float by) { return {r.x + by, r.y + by, r.width - 2 * by, r.height - 2 * by}; }
Color mix(Color a, Color b, float share);

/// A gold rim with something inside it.
void rimmed(Brush&, Rect, float radius, float rim, const Look& inside);
/// One of the symbols that data/art names with sign=.
void sign(Brush&, std::string_view name, Vec2 center, float size, const Tone&);
/// Its path; empty for a name that has none.
std::string_view signPath(std::string_view name);
/// The same number for the same text, from 0 to below `count`.
int pick(std::string_view text, int count);
/// Letters with a dark edge that can be read on anything.
void lettering(Brush&, std::string_view text, Vec2 center, float size, Color top, Color bottom,
               float edge = 3);

// --- The kinds that data/art may name ---

void drawPanel(Job&), drawBox(Job&), drawStrip(Job&), drawLine(Job&), drawRow(Job&), drawButton(Job&),
    drawTab(Job&), drawCheck(Job&), drawDot(Job&), drawTrack(Job&), drawBar(Job&), drawArrow(Job&),
    drawCross(Job&), drawCell(Job&), drawFrame(Job&), drawBubble(Job&), drawWheel(Job&);
void drawIcon(Job&), drawSkill(Job&), drawItem(Job&), drawCoin(Job&), drawStar(Job&), drawLock(Job&),
    drawSign(Job&), drawPortrait(Job&), drawLight(Job&), drawShadow(Job&), drawMedal(Job&), drawChest(Job&),
    drawFace(Job&);
void drawWords(Job&), drawTitle(Job&), drawStamp(Job&), drawDigits(Job&), drawPlate(Job&);
void drawFigure(Job&), drawGlow(Job&);
void drawScene(Job&), drawCard(Job&), drawStage(Job&);

}  // namespace engine::art
