/*
 * Paints ranges of peaks, banks of cloud and a tower onto a brush, placing things by fractions of
 * its size. All variation comes from chance, a pure hash of index, trait and salt, so the same
 * picture comes out the same on each run. Nothing is kept between calls; a caller layers a land by
 * painting the far parts first.
 */
#include "engine/art/scenery.h"

namespace engine::art {

float chance(int x, int y, int salt) {
  std::uint32_t h = static_cast<std::uint32_t>(x) * 374761393u + static_cast<std::uint32_t>(y) * 668265263u +
                    static_cast<std::uint32_t>(salt) * 2246822519u;
  h = (h ^ h >> 13) * 1274126177u;
  // The low 16 bits run from 0 to 65535, which maps to -1 up to 1, both ends included.
  return static_cast<float>((h ^ h >> 16) & 0xffff) / 32767.5f - 1;
}

int countAcross(const Brush& b, int usual) {
  // A square picture has a share of 0.5625, so a usual 7 becomes 4; the clamp keeps extreme shapes
  // between 0.4 and 2.5 times the usual count.
  const float share = std::clamp(b.width() / b.height() * 9 / 16, 0.4f, 2.5f);
  return static_cast<int>(std::lround(static_cast<float>(usual) * share));
}

void mountains(Brush& b, float base, float high, int count, int salt, Color top, Color mist) {
  for (int i = 0; i < count; ++i) {
    const float each = b.width() / static_cast<float>(count),
                x = each * (static_cast<float>(i) + 0.5f + chance(i, 1, salt) * 0.4f);
    // Heights vary from 0.44 to 1 times high. Since half is at least 0.36 of a slot and the foot
    // spans 2.9 halves, each foot is wider than its slot.
    const float tall = high * (0.72f + chance(i, 2, salt) * 0.28f),
                half = each * (0.5f + chance(i, 3, salt) * 0.14f);
    b.path(fmt::format("M{} {}C{} {} {} {} {} {}C{} {} {} {} {} {}Z", x - half * 1.5f, base, x - half * 0.7f,
                       base - tall * 0.3f, x - half * 0.62f, base - tall, x - half * 0.05f, base - tall,
                       x + half * 0.5f, base - tall * 1.02f, x + half * 0.5f, base - tall * 0.35f,
                       x + half * 1.4f, base),
           b.down(top, mist));
  }
}

void clouds(Brush& b, float y, int salt, Color color) {
  for (int i = 0; i < 5; ++i) {
    const Vec2 at = {b.width() * (0.1f + static_cast<float>(i) * 0.2f + chance(i, 1, salt) * 0.09f),
                     y + chance(i, 2, salt) * b.height() * 0.04f};
    b.ellipse(at, b.width() * (0.16f + chance(i, 3, salt) * 0.05f), b.height() * 0.035f,
              b.glow(color.withAlpha(150), color.withAlpha(0)));
  }
}

void pagoda(Brush& b, Vec2 at, float size, Color color) {
  b.begin(at, 0, Vec2{1, 1} * size);
  const Look roof = b.down(mix(color, {255, 255, 255}, 0.14f), color);
  float y = 0, wide = 30;
  for (int floor = 0; floor < 3; ++floor, wide *= 0.78f) {
    const float wall = wide * 0.58f, tall = wide * 0.52f;
    b.rect({-wall, y - tall, wall * 2, tall}, 0, fill(mix(color, ink, 0.25f)));
    for (const float x : {-0.6f, 0.0f, 0.6f})
      b.rect({x * wall - wall * 0.15f, y - tall * 0.72f, wall * 0.3f, tall * 0.55f}, 0,
             fill({255, 206, 112}));
    y -= tall;
    b.path(fmt::format("M{} {}Q{} {} {} {}H{}Q{} {} {} {}Q0 {} {} {}Z", -wide * 1.1f, y + 1, -wide * 0.62f,
                       y - 2, -wide * 0.36f, y - wide * 0.4f, wide * 0.36f, wide * 0.62f, y - 2, wide * 1.1f,
                       y + 1, y - wide * 0.12f, -wide * 1.1f, y + 1),
           roof);
    // The roof is 0.4 wide high but y rises by only 0.36, so the next wall sinks slightly into it
    // and no gap shows.
    y -= wide * 0.36f;
  }
  b.shape({{-2.4f, y}, {0, y - 17}, {2.4f, y}}, fill(color));
  b.end();
}

}  // namespace engine::art
