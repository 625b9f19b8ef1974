/*
 * Paints the round medallions, sockets, dark plates and old charts of the main screen. Each
 * function that takes a Job reads its words and values from job.what, derives its measures from
 * the size of the picture, and paints from back to front, so the order of calls decides what stays
 * visible. Medallion and socket share the gold ring, whose dark center they then cover with a
 * glowing disc. The medallion takes its picture from the first of three sources that yields one
 * and sets its caption last. Each transform opened with begin is closed with end before anything
 * is drawn in plain picture units.
 */
#include "engine/art/emblems.h"

#include "engine/art/drawing.h"

namespace engine::art {
namespace {

/// A ring of gold with a stud at each corner.
void drawRing(Brush& b, Vec2 c, float radius, float width) {
  // The studs come first so that the discs below cover their bases, which sit 2 units inside the
  // ring. Standing on the diagonals, they may reach 1.2 radii without leaving a square picture: at
  // a size of 100 the radius is 47 and a tip lies 56.4 from the center, but just 39.9 along each
  // axis, within the 50 there are.
  for (int stud = 0; stud < 4; ++stud) {
    b.begin(c, 45 + 90 * static_cast<float>(stud));
    b.shape({{-radius * 0.14f, 2 - radius}, {0, -radius * 1.2f}, {radius * 0.14f, 2 - radius}},
            b.down(goldLight, goldDark) + stroke(ink.withAlpha(200), radius * 0.012f));
    b.end();
  }
  // The discs shrink from call to call, and what the next one leaves uncovered is a band of the
  // rim. With radius 40 and width 4 they end at 40.5, 39.5, 37.8 and 36. The second gold disc runs
  // its gradient the other way, which makes the rim look raised.
  b.circle(c + Vec2{0, 1}, radius + 0.5f, fill(ink.withAlpha(170)));
  b.circle(c, radius - 0.5f, b.down(goldLight, goldDark));
  b.circle(c, radius - width * 0.55f, b.down(goldDark, gold));
  b.circle(c, radius - width, fill(ink));
}

// Twelve wedges, 30 degrees apart and about 14 degrees wide, so the gaps are slightly wider than
// the rays. The factor 0.99 keeps the outer corners of a wedge just inside radius.
void drawRays(Brush& b, Vec2 c, float radius, Color color) {
  for (int ray = 0; ray < 12; ++ray) {
    b.begin(c, 30 * static_cast<float>(ray));
    b.shape({{0, 0}, {-radius * 0.12f, -radius * 0.99f}, {radius * 0.12f, -radius * 0.99f}}, fill(color));
    b.end();
  }
}

}  // namespace

void drawEmblemDrawing(Brush& b, std::string_view name, Vec2 middle, float size) {
  if (const std::string_view drawing = emblemDrawing(name); !drawing.empty())
    drawDrawing(b, drawing, middle, size);
}

/// A medallion with a drawing (of=), a good (shape=, tint=) or a symbol (sign=), and a caption (text=) across
/// its foot.
void drawEmblem(Job& job) {
  Brush& b = job.brush;
  const Tone t = toneOf(job.what, "blue");
  const std::string text = job.text();
  const float size = std::min(b.width(), b.height());
  // A caption makes the medallion smaller and moves it to the top edge to leave room at the foot.
  // In a picture of 100 by 100 the radius is 47 around the middle without text, and 44 around y =
  // 45 with it, so the ring ends at 89.
  const float radius = size * (text.empty() ? 0.47f : 0.44f), rim = std::max(2.5f, size * 0.05f);
  const Vec2 c = text.empty() ? job.middle() : Vec2{b.width() / 2, radius + 1};
  drawRing(b, c, radius, rim);
  b.circle(c, radius - rim - 0.8f, b.glow(mix(t.full, t.light, 0.45f), mix(t.dark, ink, 0.3f)));
  drawRays(b, c, radius - rim - 1, t.light.withAlpha(34));

  const Vec2 middle = c - Vec2{0, text.empty() ? 0 : radius * 0.1f};
  // A name in of= that has no drawing falls through to shape=, and that in turn to sign=. The tint
  // matters for shape= alone. With a caption, all three sit a tenth of the radius higher.
  if (const std::string_view drawing = emblemDrawing(job.what.value("of")); !drawing.empty())
    drawDrawing(b, drawing, middle, radius * 1.26f);
  else if (const std::string_view thing = anyDrawing(job.what.value("shape")); !thing.empty())
    drawDrawing(b, thing, middle, radius * 1.3f, {tone(job.what.value("tint")), 2});
  else
    sign(b, job.what.value("sign"), middle, radius * 1.2f, tone("gold"));
  // Everything below measures the caption and divides by its width, so an empty text must not get
  // past here.
  if (text.empty()) return;

  const float wide = widthOf(text);
  // The width of the text is per unit of letter size. In a picture 100 wide, a text of width 2
  // gets the full 24.5, while one of width 5 is held to 95 / 5 = 19 and so keeps a margin. The
  // band behind it reaches 14 beyond the text on both sides, but no farther than the picture.
  const float letter = std::min(size * 0.245f, (b.width() - 5) / wide);
  const Vec2 line = {c.x, b.height() - size * 0.14f};
  const float half = std::min(b.width() / 2, letter * wide / 2 + 14);
  b.rect({line.x - half, line.y - letter * 0.6f, 2 * half, letter * 1.2f}, 0,
         b.across(ink.withAlpha(30), ink.withAlpha(235), ink.withAlpha(30)));
  lettering(b, text, line, letter, {255, 252, 236}, {252, 218, 134}, 3.2f);
}

/// A ring that holds something round: a skill, a portrait. Word: open (nothing but a thin rim).
void drawSocket(Job& job) {
  Brush& b = job.brush;
  const Vec2 c = job.middle();
  const float radius = std::min(c.x, c.y) * 0.94f;
  const Tone t = toneOf(job.what, "dark");
  if (job.what.has("open")) {
    b.circle(c, radius * 0.8f, stroke(ink.withAlpha(200), 6));
    return b.circle(c, radius * 0.8f, stroke(gold, 3));
  }
  drawRing(b, c, radius, std::max(4.0f, radius * 0.1f));
  // At a radius of 50 the rim is 5 wide and leaves a dark center of 45; this disc ends at 43.5, so
  // a thin dark seam remains between rim and color.
  b.circle(c, radius * 0.87f, b.glow(t.full, mix(t.dark, ink, 0.5f)));
  b.circle(c, radius * 0.7f, stroke(gold.withAlpha(50), 1));
}

/// A dark plate through which the map is seen. Words: round (its ends), disc (no rim), a colour.
void drawGlass(Job& job) {
  Brush& b = job.brush;
  const Rect r = inset(job.all(), 1);
  // The disc takes its radius from the width, so the picture has to be at least as high as it is
  // wide.
  if (job.what.has("disc")) return b.circle(job.middle(), r.width / 2, fill(ink.withAlpha(190)));
  const Tone t = toneOf(job.what, "black");
  const float radius = job.what.has("round") ? r.height / 2 : 7;
  b.rect(r, radius, b.down(t.full.withAlpha(200), t.dark.withAlpha(215)) + stroke(gold.withAlpha(170), 1.2f));
}

/// An old chart of a coast, with hills and a road, in a gold rim.
void drawChart(Job& job) {
  Brush& b = job.brush;
  rimmed(b, job.all(), 7, 2, b.down({226, 200, 148}, {176, 138, 88}));
  const Rect sheet = inset(job.all(), 4);
  const Color sepia = {104, 66, 36};
  // Up to end, the sheet measures 200 by 100 units whatever its real size, and the paths below are
  // written in those. Pen undoes the horizontal scale: on a sheet 300 wide it is 0.67 units, which
  // is drawn 1 wide.
  b.begin({sheet.x, sheet.y}, 0, {sheet.width / 200, sheet.height / 100});
  const float pen = 200 / sheet.width;
  // The shape closes along the right and lower edges of the sheet. The blue line drawn next ends
  // at 162 76, on this coast, so the two have to be moved together.
  b.path("M200 34Q184 40 186 54Q170 58 174 72Q152 76 150 90Q140 92 136 100H200Z",
         fill({96, 150, 160, 200}) + stroke(sepia.withAlpha(150), pen));
  b.path("M70 0Q84 22 104 30Q120 38 126 54Q136 70 162 76", stroke({96, 150, 160, 220}, 2.5f));
  for (const Vec2 wood : {Vec2{30, 74}, {44, 82}, {22, 88}, {150, 36}, {162, 28}, {100, 84}})
    b.ellipse(wood, 11, 6.5f, fill({104, 132, 70, 130}));
  for (const Vec2 hill : {Vec2{18, 36}, {34, 30}, {48, 38}, {122, 20}, {138, 16}, {112, 62}}) {
    b.shape({hill + Vec2{-10, 6}, hill + Vec2{0, -9}, hill + Vec2{10, 6}},
            fill({200, 168, 116}) + stroke(sepia, pen));
    // Covers the right part of the hill again in a darker tone, as a slope in shadow.
    b.shape({hill + Vec2{2, 6}, hill + Vec2{0, -9}, hill + Vec2{10, 6}}, fill(sepia.withAlpha(120)));
  }
  b.path("M8 60Q50 50 72 62Q90 68 98 52Q112 36 172 46", stroke({150, 50, 34, 190}, 1.2f) + dashes(3, 3));
  b.end();
  b.rect(sheet, 4, stroke(sepia.withAlpha(90), 3));
}

}  // namespace engine::art
