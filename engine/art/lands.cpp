// What a large picture can show in place of the wooded mountains: a cave, the sea, a city wall, a volcano.
#include "engine/art/scenery.h"

namespace engine::art {
namespace {

// Paints four backdrops straight onto a Brush, from the farthest layer to the nearest, so later
// steps cover parts of earlier ones and their order matters. Sizes are shares of the picture's
// width and height. Rows of rocks, crystals, waves, roofs and banners take their number from
// countAcross and their places from placeAcross, while chance varies some heights and sizes by
// index and salt. Helpers that move and scale the brush with begin must call end as often, or
// later layers would land in the wrong place.
constexpr Color white = {255, 255, 255}, lava = {255, 132, 40}, lamplight = {255, 206, 112};

/// The middle of the i-th of `count` places across the picture, moved a little.
float placeAcross(const Brush& b, int i, int count, int salt) {
  // The width is cut into `count` equal slots. With a width of 800 and 4 places, slot 1 has its
  // middle at 300, and a chance value of 1 would move it by 0.35 of a slot, to 370.
  return b.width() * (static_cast<float>(i) + 0.5f + chance(i, 1, salt) * 0.35f) / static_cast<float>(count);
}

/// Pointed rocks along a line; a negative height hangs them from it. The tallest stand at the sides.
void spikes(Brush& b, float base, float high, int count, int salt, const Look& look) {
  // Half the foot of a rock is 0.9 of a slot, so a foot spans 1.8 slots and neighbours overlap
  // instead of leaving gaps. At a width of 800 with 10 rocks, a slot is 80 and a foot 144.
  const float half = b.width() / static_cast<float>(count) * 0.9f;
  for (int i = 0; i < count; ++i) {
    const float x = placeAcross(b, i, count, salt), aside = std::abs(x / b.width() - 0.5f) * 2;
    // `aside` runs from 0 in the middle of the picture to 1 at its edges, and squaring it keeps
    // the middle low. For a height of 100 and no chance, a rock is 40 tall in the middle, 55
    // halfway out and 100 at the edge. A negative height makes `tall` negative, which puts the tip
    // below the base.
    const float tall = high * (0.4f + 0.6f * aside * aside + chance(i, 2, salt) * 0.2f);
    // The control points lie close to the axis and at 0.3 of the height, which draws the sides
    // inwards to a thin tip.
    b.path(
        fmt::format("M{} {}Q{} {} {} {}Q{} {} {} {}Z", x - half, base, x - half * 0.25f, base - tall * 0.3f,
                    x, base - tall, x + half * 0.25f, base - tall * 0.3f, x + half, base),
        look);
  }
}

// `at` is the foot of the cluster, which grows upwards by 40 units times `size`. The glow comes
// first so that it stays behind the crystals.
void crystals(Brush& b, Vec2 at, float size) {
  const Tone t = tone("cyan");
  b.begin(at, 0, Vec2{1, 1} * size);
  b.circle({0, -14}, 44, b.glow(t.light.withAlpha(110), t.light.withAlpha(0)));
  // The two leaning crystals come before the upright, largest one, so that it stands in front of
  // them.
  for (const auto& [degrees, scale] : {std::pair{-34.0f, 0.65f}, {30.0f, 0.75f}, {-3.0f, 1.0f}}) {
    b.begin({}, degrees, {scale, scale});
    b.shape({{-5, 0}, {-7, -28}, {0, -40}, {7, -28}, {5, 0}}, b.down(t.light, t.dark) + stroke(ink, 1));
    // A half-transparent dark shape over the right half makes the crystal look as if it had two
    // faces.
    b.shape({{0, 0}, {0, -40}, {7, -28}, {5, 0}}, fill(t.dark.withAlpha(110)));
    b.end();
  }
  b.end();
}

/// A sailing ship with three ribbed sails.
void ship(Brush& b, Vec2 at, float size) {
  const Look wood = fill({48, 28, 24});
  b.begin(at, 0, Vec2{1, 1} * size);
  b.ellipse({0, 10}, 70, 6, fill(ink.withAlpha(70)));
  // The smaller outer masts come first, so that the full-sized middle sail overlaps them.
  for (const auto& [x, scale] : {std::pair{-32.0f, 0.66f}, {36.0f, 0.56f}, {0.0f, 1.0f}}) {
    b.begin({x, -8}, 0, {scale, scale});
    b.rect({-1.5f, -96, 3, 98}, 0, wood);
    b.path("M-14 -78L16 -92Q34 -52 28 -12H-18Z", b.down({226, 120, 72}, {150, 52, 38}));
    b.path("M-15 -62L24 -72M-16 -46L28 -52M-17 -29L29 -32", stroke({74, 30, 24}, 1.5f));
    b.end();
  }
  // The hull follows the masts to hide their feet: the middle mast ends at y -6, below the deck
  // line at -9.
  b.path("M-62 -22L-36 -17V-9H34L64 -18Q54 8 36 10H-42Q-56 4 -62 -22Z", wood);
  b.end();
}

// `at` is the foot of the pole, so a banner given the top of the wall stands on it.
void banner(Brush& b, Vec2 at, float size) {
  b.begin(at, 0, Vec2{1, 1} * size);
  b.rect({-1, -52, 2, 52}, 0, fill(ink));
  b.path("M1 -51Q14 -54 30 -42Q14 -38 1 -29Z", b.down({226, 78, 52}, {150, 34, 28}) + stroke(gold, 0.8f));
  b.end();
}

}  // namespace

void drawCave(Brush& b, const Tone& t, Color mist) {
  const float w = b.width(), h = b.height();
  // `far` is mixed towards the full tone and `rock` towards ink, so nearer rows look darker and
  // the cave gains depth.
  const Color rock = mix(t.dark, ink, 0.55f), far = mix(t.dark, t.full, 0.45f);
  b.rect({0, 0, w, h}, 0, fill(mix(t.dark, ink, 0.25f)));
  b.ellipse({w / 2, h * 0.58f}, w * 0.6f, h * 0.55f, b.glow(mist.withAlpha(190), mist.withAlpha(0)));
  spikes(b, 0, -h * 0.5f, countAcross(b, 15), 1, b.down(mix(far, rock, 0.6f), far));
  // The rocks start at 0.88 of the height and the floor, painted next, at 0.875, so the floor
  // hides their straight lower edge.
  spikes(b, h * 0.88f, h * 0.42f, countAcross(b, 13), 2, b.down(far, mix(far, rock, 0.6f)));
  b.rect({0, h * 0.875f, w, h * 0.125f}, 0, b.down(mix(far, rock, 0.6f), rock));
  spikes(b, 0, -h * 0.3f, countAcross(b, 11), 3, fill(rock));
  const int clusters = countAcross(b, 5);
  for (int i = 0; i < clusters; ++i)
    crystals(b, {placeAcross(b, i, clusters, 4), h * (0.91f + chance(i, 2, 4) * 0.02f)},
             h / 420 * (1 + chance(i, 3, 4) * 0.3f));
  // The last row rises from the bottom edge, in front of the floor and the crystals.
  spikes(b, h, h * 0.2f, countAcross(b, 10), 5, fill(rock));
}

void drawSea(Brush& b, const Tone& t, Color mist) {
  const float w = b.width(), h = b.height(), horizon = h * 0.6f;
  clouds(b, h * 0.42f, 3, mist);
  // The foot of the mountains lies one unit below the horizon, where the water covers it, so no
  // gap shows between them.
  mountains(b, horizon + 1, h * 0.15f, countAcross(b, 5), 8, mix(t.dark, mist, 0.45f),
            mix(t.full, mist, 0.6f));
  b.rect({0, horizon, w, h - horizon}, 0, b.down(mix(t.full, mist, 0.5f), t.dark));
  constexpr int rows = 7;
  for (int row = 0; row < rows; ++row) {
    // `near` grows from 1/7 in the first row to 1 in the last, and with it the width and the line
    // of the waves.
    const float near = static_cast<float>(row + 1) / rows, half = h * (0.015f + near * 0.04f);
    const int waves = countAcross(b, 12 - row);
    for (int i = 0; i < waves; ++i) {
      // Squaring `near` crowds the rows towards the horizon. At a height of 400 the horizon is at
      // 240, and the first, fourth and last rows lie at about 247, 292 and 391.
      const float x = placeAcross(b, i, waves, row), y = horizon + (h - horizon) * near * near * 0.92f + 4;
      b.path(fmt::format("M{} {}Q{} {} {} {}Q{} {} {} {}", x - half, y, x - half * 0.3f, y, x,
                         y - half * 0.25f, x + half * 0.3f, y, x + half, y),
             stroke(white.withAlpha(80), 1 + near));
    }
  }
  // The smaller of the two scales wins, so a narrow picture still holds the ship: its shadow
  // reaches 70 units to the right, at most about 0.91 of the width.
  ship(b, {w * 0.68f, h * 0.76f}, std::min(h / 330, w / 300));
}

void drawCity(Brush& b, const Tone& t, Color mist) {
  const float w = b.width(), h = b.height(), top = h * 0.76f, merlon = h * 0.03f;
  const Color stone = mix(t.dark, {96, 84, 84}, 0.45f), roof = mix(t.dark, ink, 0.3f);
  mountains(b, h * 0.8f, h * 0.36f, countAcross(b, 7), 1, mix(t.full, mist, 0.55f), mist.withAlpha(0));
  clouds(b, h * 0.68f, 3, mist);
  // These roofs have their feet below `top`, and the wall painted later hides that part, so they
  // seem to stand behind it.
  const int roofs = countAcross(b, 9), banners = countAcross(b, 6);
  for (int i = 0; i < roofs; ++i)
    pagoda(b, {placeAcross(b, i, roofs, 6), top + h * (0.06f + chance(i, 2, 6) * 0.04f)}, h / 400,
           mix(t.dark, t.full, 0.5f));
  // The two towers have their feet at `top` itself and so stand on the wall, in a darker colour
  // than the roofs of the city.
  for (const float x : {0.09f, 0.91f}) pagoda(b, {w * x, top}, std::min(h / 300, w / 420), roof);
  for (int i = 0; i < banners; ++i) banner(b, {placeAcross(b, i, banners, 7), top}, h / 460);
  // A merlon is 1.5 units wide in a step of 2.4, which leaves a gap of 0.9. At a height of 400
  // that means 18 wide, repeated after 28.8. The extra 1 in its height reaches into the wall and
  // closes the seam.
  for (float x = 0; x < w; x += merlon * 2.4f)
    b.rect({x, top - merlon, merlon * 1.5f, merlon + 1}, 0, fill(stone));
  b.rect({0, top, w, h - top}, 0, b.down(stone, mix(stone, ink, 0.5f)));
  for (int course = 0; course < 6; ++course) {
    const float tall = (h - top) / 6, y = top + tall * static_cast<float>(course);
    b.rect({0, y, w, 1}, 0, fill(ink.withAlpha(60)));
    // Odd courses start half a block later, so that the joints don't line up. At a height of 400 a
    // course is 16 tall, blocks are 38.4 wide and odd rows begin at 19.2.
    for (float x = course % 2 ? tall * 1.2f : 0; x < w; x += tall * 2.4f)
      b.rect({x, y, 1, tall}, 0, fill(ink.withAlpha(60)));
  }
}

void drawVolcano(Brush& b, const Tone& t, Color mist) {
  const float w = b.width(), h = b.height();
  const Color rock = mix(t.dark, ink, 0.55f);
  spikes(b, h, h * 0.62f, countAcross(b, 7), 1, b.down(mix(t.full, mist, 0.3f), mix(t.dark, t.full, 0.5f)));
  // The origin is the crater. Its scale makes the foot of the cone, 96 units down, meet the bottom
  // edge: 0.52 plus 96/200 is 1.
  b.begin({w * 0.56f, h * 0.52f}, 0, Vec2{1, 1} * (h / 200));
  b.circle({0, -4}, 52, b.glow(lava.withAlpha(170), lava.withAlpha(0)));
  b.path("M-130 96Q-42 62 -17 0Q0 5 17 0Q42 62 130 96Z", b.down(mix(t.dark, ink, 0.15f), rock));
  b.path("M-17 0Q0 -4 17 0L20 9L13 7L16 34L7 12L1 22L-4 10L-19 48L-13 9L-19 6Z", b.down(lamplight, lava));
  b.end();
  // The glow fades in from clear to full lava at the bottom; the dark rocks that follow stand out
  // against it.
  b.rect({0, h * 0.86f, w, h * 0.14f}, 0, b.down(lava.withAlpha(0), lava));
  spikes(b, h, h * 0.24f, countAcross(b, 12), 3, fill(rock));
  for (int i = 0; i < 40; ++i)
    b.circle({w * (0.5f + chance(i, 1, 9) / 2), h * (0.55f + chance(i, 2, 9) * 0.4f)},
             1.3f + chance(i, 3, 9) * 0.7f, fill(lamplight.withAlpha(170)));
}

}  // namespace engine::art
