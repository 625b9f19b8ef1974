// Large pictures: lands at dusk, and cards.
#include "engine/art/drawing.h"
#include "engine/art/emblems.h"
#include "engine/art/scenery.h"

namespace engine::art {
namespace {

// Stands on its origin and grows towards negative y. The tiers start at -6, -17 and -28 and each
// is 19 high, so a later, narrower tier covers the tip of the one before it; the top ends 47 units
// up, before scaling.
void pine(Brush& b, Vec2 at, float size, Color color) {
  b.begin(at, 0, Vec2{1, 1} * size);
  b.ellipse({2, 1}, 13, 4, fill({0, 0, 0, 60}));
  b.rect({-2, -10, 4, 11}, 1, fill({82, 54, 36}));
  for (int i = 0; i < 3; ++i) {
    const float y = -6 - static_cast<float>(i) * 11, wide = 15 - static_cast<float>(i) * 3.6f;
    b.shape({{-wide, y}, {0, y - 19}, {wide, y}},
            b.down(mix(color, {255, 255, 255}, 0.16f), mix(color, ink, 0.28f)));
  }
  b.end();
}

/// A wanderer who looks into the valley from a rock, with the wind in his clothes.
void swordsman(Brush& b, Vec2 at, float size, Color rim) {
  // Painted from back to front: rock, sword, body, scarf, head. Both looks are shared, so that the
  // figure stays one dark shape with a thin rim in the colour of the light.
  const Look dark = fill({24, 18, 30}), edge = stroke(rim.withAlpha(150), 1);
  b.begin(at, 0, Vec2{1, 1} * size);
  // The rock reaches 210 units down. At the scale h / 480 that drawScene uses, this is about 0.44
  // of the height, and from 0.62 it passes the lower edge, so the rock's cut end stays out of
  // sight.
  b.path("M-64 4Q-40 -8 -18 -2L34 -3Q62 2 96 40L150 210H-40Q-20 120 -38 80Q-64 40 -64 4Z",
         b.down({52, 40, 50}, {24, 18, 28}));
  // Repeats only the upper outline and leaves it open, so the light catches the top of the rock
  // and not its sides.
  b.path("M-64 4Q-40 -8 -18 -2L34 -3Q62 2 96 40", edge);
  // The sword comes before the body, whose shape then hides the part of it that lies behind.
  b.line({-22, -34}, {17, -94}, stroke({24, 18, 30}, 4));
  b.line({9, -82}, {19, -76}, stroke({24, 18, 30}, 3));
  b.path("M-9 0L8 0Q13 -26 10 -50Q9 -62 1 -65Q-9 -64 -11 -50Q-16 -30 -30 -19Q-42 -11 -58 -12Q-38 2 -9 0Z",
         dark + edge);
  b.path("M0 -80Q-18 -88 -36 -76Q-52 -68 -64 -74Q-46 -56 -22 -66Q-10 -70 -2 -70Z", dark);
  b.circle({1, -74}, 8.5f, dark + edge);
  b.circle({-2, -85}, 4, dark);
  b.end();
}

void cranes(Brush& b, Vec2 at, float size) {
  static constexpr Vec2 flock[] = {{0, 0}, {46, -20}, {84, 6}, {128, -26}, {30, 30}};
  for (const Vec2& bird : flock) {
    // Offsets are multiplied by size, so the flock keeps its formation at any scale. Each bird's
    // own scale is 0.5 to 1.1 times size and hashed from its x, so two birds with equal x would be
    // equally large.
    b.begin(at + bird * size, -8,
            Vec2{1, 1} * (size * (0.8f + 0.3f * chance(static_cast<int>(bird.x), 1, 9))));
    b.path("M-17 -7Q-8 -7 0 0Q8 -7 17 -8Q9 -2 4 2L12 4L-3 4Q-8 -2 -17 -7Z", fill({255, 250, 240, 220}));
    b.end();
  }
}

// Spreads the stars over the full width but only the upper 0.44 of the height. Opacity stays
// between 30 and 230; a swing above 125 around 130 would no longer fit into the byte.
void stars(Brush& b) {
  for (int i = 0; i < 70; ++i)
    b.circle({b.width() * (0.5f + chance(i, 1, 7) / 2), b.height() * (0.22f + chance(i, 2, 7) * 0.22f)},
             0.8f + chance(i, 3, 7) * 0.5f,
             fill({255, 250, 230, static_cast<std::uint8_t>(130 + 100 * chance(i, 4, 7))}));
}

// Layers three ranges from far to near. Each nearer one has a lower base and less mist in its
// colour, which gives the depth. Every layer has its own salt, since ranges with the same salt
// would repeat each other's outline.
void woodedMountains(Brush& b, const Tone& t, Color mist, bool withPagoda) {
  const float w = b.width(), h = b.height();
  mountains(b, h * 0.8f, h * 0.46f, countAcross(b, 7), 1, mix(t.full, mist, 0.55f), mist.withAlpha(0));
  clouds(b, h * 0.7f, 3, mist);
  mountains(b, h * 0.92f, h * 0.44f, countAcross(b, 6), 2, mix(t.full, mist, 0.2f), mist.withAlpha(0));
  clouds(b, h * 0.84f, 6, mist);
  // Comes before the nearest range, so that those peaks can overlap the tower's foot.
  if (withPagoda) pagoda(b, {w * 0.064f, h * 0.705f}, h / 500, mix(t.dark, ink, 0.3f));
  // The base lies below the picture at 1.04 of the height, so this range has no visible lower
  // edge.
  mountains(b, h * 1.04f, h * 0.36f, countAcross(b, 5), 5, mix(t.dark, t.full, 0.4f),
            mix(t.full, mist, 0.35f).withAlpha(60));
  const int pines = countAcross(b, 22);
  for (int i = 0; i < pines; ++i) {
    // The shift is at most half a slot, so a pine never leaves its own slot and the row stays
    // evenly filled.
    const float x = w * (static_cast<float>(i) + 0.5f + chance(i, 1, 4) * 0.5f) / static_cast<float>(pines);
    pine(b, {x, h * (0.985f + chance(i, 2, 4) * 0.025f)}, h / 620 * (1.3f + chance(i, 3, 4) * 0.6f),
         mix(t.dark, ink, 0.5f));
  }
}

}  // namespace

/// Dusk over mountains, for the title screen and wide windows. Words: text= (written large), a colour; stars,
/// pagoda, cranes, swordsman; floor, on which a figure is shown; cave, sea, city or volcano in place of the
/// mountains; moonless; dim; framed; of=, a drawing that floats in front.
void drawScene(Job& job) {
  // The order of the steps below is the order of depth: sky, light, land, floating drawing,
  // figure, floor, shading, frame and words. Moving a step changes what covers what.
  Brush& b = job.brush;
  const float w = b.width(), h = b.height();
  const Tone t = toneOf(job.what, "brown");
  // A starry sky without the swordsman gets mist from the tone alone; otherwise the warm glow is
  // mixed in. The lands receive the same mist, so that they blend into the lower sky.
  const Color glow = {255, 214, 160}, mist = job.what.has("stars") && !job.what.has("swordsman")
                                                 ? mix(t.light, t.full, 0.35f)
                                                 : mix(t.light, glow, 0.45f);
  b.rect(job.all(), 0, b.down(mix(t.dark, {40, 44, 70}, 0.5f), mist));
  const Vec2 sun = {w * 0.7f, h * 0.4f};
  b.circle(sun, h * 0.45f, b.glow(glow.withAlpha(job.what.has("swordsman") ? 170 : 70), glow.withAlpha(0)));
  if (job.what.has("stars")) stars(b);
  // In a window something stands in front of the scene, and a bright sun would compete with it.
  if (job.what.has("swordsman"))
    b.circle(sun, h * 0.15f, b.down({255, 252, 232}, {255, 216, 150}));
  else if (h >= 140 && !job.what.has("moonless") && job.what.value("of").empty())
    b.circle({w - std::max(w * 0.08f, h * 0.1f), h * 0.2f}, h * 0.045f,
             b.down({255, 252, 232, 215}, {255, 226, 170, 170}));
  if (job.what.has("cranes")) cranes(b, {w * 0.2f, h * 0.3f}, h / 620);
  // The first word that matches wins, in this order, and a pagoda is only looked for when none of
  // the four does.
  if (job.what.has("cave"))
    drawCave(b, t, mist);
  else if (job.what.has("sea"))
    drawSea(b, t, mist);
  else if (job.what.has("city"))
    drawCity(b, t, mist);
  else if (job.what.has("volcano"))
    drawVolcano(b, t, mist);
  else
    woodedMountains(b, t, mist, job.what.has("pagoda"));
  // If no drawing is found, its glow is left out too. With words in the picture the drawing moves
  // down from 0.42 to 0.6, to leave the upper part to them.
  if (const std::string_view thing = anyDrawing(job.what.value("of")); !thing.empty()) {
    const Vec2 at = {w / 2, h * (job.text().empty() ? 0.42f : 0.6f)};
    const float size = std::min(w * 0.6f, h * 0.36f);
    b.circle(at, size * 0.85f, b.glow(glow.withAlpha(170), glow.withAlpha(0)));
    drawDrawing(b, thing, at, size, {t, topRank});
  }
  if (job.what.has("swordsman")) swordsman(b, {w * 0.81f, h * 0.62f}, h / 480, glow);
  if (job.what.has("floor")) {
    const Vec2 at = {w * 0.44f, h * 0.77f};
    b.ellipse(at, w * 0.27f, h * 0.1f, b.glow(t.light.withAlpha(230), t.dark));
    for (const float ring : {0.98f, 0.8f})
      b.ellipse(at, w * 0.27f * ring, h * 0.1f * ring, stroke(goldLight.withAlpha(150), 2));
  }
  // Starts fully transparent, so no seam shows at 0.78 of the height. It also darkens the floor
  // and the rock, which are already painted.
  b.rect({0, h * 0.78f, w, h * 0.22f}, 0, b.down(ink.withAlpha(0), ink.withAlpha(170)));
  // A banner carries small text, which needs a darker ground.
  if (h < 140 || job.what.has("dim")) b.rect(job.all(), 0, fill(ink.withAlpha(90)));
  if (job.what.has("framed")) b.rect(inset(job.all(), 2), 0, stroke(gold, 4));
  const std::string text(job.what.value("text"));
  if (!text.empty())
    lettering(b, text, {w / 2, h * (h < 140 ? 0.45f : 0.3f)}, std::max(h * 0.16f, 34.0f), {255, 252, 230},
              {250, 180, 70}, h * 0.02f);
}

/// A dais under a halo, for a figure that is shown large. Its top is at 0.82 of the height. Word: a colour.
void drawStage(Job& job) {
  Brush& b = job.brush;
  const Tone t = toneOf(job.what, "orange");
  // The halo's centre is 0.44 of the height down, so this limit keeps the circle within the upper
  // edge and both sides.
  const float w = b.width(), h = b.height(), radius = std::min(w * 0.5f, h * 0.44f);
  const Vec2 halo = {w / 2, h * 0.44f}, foot = {w / 2, h * 0.82f};
  b.circle(halo, radius, b.glow(t.light.withAlpha(130), t.full.withAlpha(0)));
  for (const float ring : {0.86f, 0.78f}) b.circle(halo, radius * ring, stroke(gold.withAlpha(56), 1.5f));
  for (int mark = 0; mark < 24; ++mark) {
    b.begin(halo, static_cast<float>(mark) * 15);
    // Each mark lies between 0.832 and 0.808 of the radius, in the middle between the rings at
    // 0.86 and 0.78. With 24 marks, steps of 15 degrees close the circle.
    b.rect({-radius * 0.035f, -radius * 0.832f, radius * 0.07f, radius * 0.024f}, 1,
           fill(gold.withAlpha(60)));
    b.end();
  }
  const float wide = radius * 0.74f, flat = wide * 0.25f;
  b.ellipse(foot + Vec2{0, 14}, wide * 1.25f, flat * 1.45f, b.glow({0, 0, 0, 220}, clear));
  // The same oval as the top but 11 lower; the top is painted over it, and the strip left visible
  // looks like the side of the dais.
  b.ellipse(foot + Vec2{0, 11}, wide, flat, b.across(ink, goldDark, ink) + stroke(goldDark, 1.5f));
  b.ellipse(foot, wide, flat, b.down(mix(t.dark, ink, 0.6f), mix(t.dark, t.full, 0.25f)) + stroke(gold, 2));
  b.ellipse(foot, wide * 0.78f, flat * 0.74f, b.glow(t.light.withAlpha(110), t.full.withAlpha(0)));
  b.ellipse(foot, wide * 0.78f, flat * 0.74f, stroke(gold.withAlpha(130), 1));
}

/// An upright card with a picture's place, a glow and a name. Words: a colour, of= or shape=, text=.
void drawCard(Job& job) {
  Brush& b = job.brush;
  static constexpr std::string_view colors[] = {"red", "blue", "purple", "green", "orange"};
  // A card without a colour gets one from the hash of its name, so it keeps that colour each time.
  // The 5 must match the length of colors.
  const Tone t = toneOf(job.what, colors[pick(job.name, 5)]);
  rimmed(b, job.all(), 8, 2, b.down(mix(t.full, t.dark, 0.3f), mix(t.dark, ink, 0.5f)));
  const Rect inner = inset(job.all(), 6);
  b.ellipse(inner.center(), inner.width / 2, inner.height / 2,
            b.glow(t.light.withAlpha(130), t.light.withAlpha(0)));
  b.rect(inner, 4, stroke(gold.withAlpha(130), 1));
  const Vec2 middle = inner.center() - Vec2{0, inner.height * 0.06f};
  const float size = std::min(inner.width * 0.66f, inner.height * 0.56f);
  // Emblem and shape share place and size, so a card that names both shows the shape over the
  // emblem.
  drawEmblemDrawing(b, job.what.value("of"), middle, size);
  if (const std::string_view thing = anyDrawing(job.what.value("shape")); !thing.empty())
    drawDrawing(b, thing, middle, size, {t, topRank});
  const std::string_view text = job.what.value("text");
  if (text.empty()) return;
  // Size counts bytes, and a third of it is the number of letters in a script with three bytes
  // each in UTF-8. Four such letters on an inner width of 92 give 92 / 4.6 = 20; short names stop
  // at 30.
  const float letter = std::min(inner.width / (static_cast<float>(text.size()) / 3 + 0.6f), 30.0f);
  lettering(b, text, {inner.center().x, inner.top() - letter * 0.9f}, letter, {255, 252, 230},
            {250, 206, 120}, 2.5f);
}

}  // namespace engine::art
