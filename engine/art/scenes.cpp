// Large pictures: mountains at dusk, and cards.
#include "engine/art/skin.h"

namespace engine::art {
namespace {

/// A number between -1 and 1 that belongs to this point.
float chance(int x, int y, int salt) {
  std::uint32_t h = static_cast<std::uint32_t>(x) * 374761393u + static_cast<std::uint32_t>(y) * 668265263u +
                    static_cast<std::uint32_t>(salt) * 2246822519u;
  h = (h ^ h >> 13) * 1274126177u;
  return static_cast<float>((h ^ h >> 16) & 0xffff) / 32767.5f - 1;
}

/// Steep round peaks that sink into mist.
void mountains(Brush& b, float base, float high, int count, int salt, Color top, Color mist) {
  for (int i = 0; i < count; ++i) {
    const float each = b.width() / static_cast<float>(count),
                x = each * (static_cast<float>(i) + 0.5f + chance(i, 1, salt) * 0.4f);
    const float tall = high * (0.72f + chance(i, 2, salt) * 0.28f),
                half = each * (0.5f + chance(i, 3, salt) * 0.14f);
    b.path(fmt::format("M{} {}C{} {} {} {} {} {}C{} {} {} {} {} {}Z", x - half * 1.5f, base, x - half * 0.7f,
                       base - tall * 0.3f, x - half * 0.62f, base - tall, x - half * 0.05f, base - tall,
                       x + half * 0.5f, base - tall * 1.02f, x + half * 0.5f, base - tall * 0.35f,
                       x + half * 1.4f, base),
           b.down(top, mist));
  }
}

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

}  // namespace

/// Dusk over mountains, for the title screen and wide windows. Words: text= (written large), a colour.
void drawScene(Job& job) {
  Brush& b = job.brush;
  const float w = b.width(), h = b.height();
  const Tone t = toneOf(job.what, "brown");
  const Color glow = {255, 214, 160}, mist = mix(t.light, glow, 0.45f);
  b.rect(job.all(), 0, b.down(mix(t.dark, {40, 44, 70}, 0.5f), mist));
  const Vec2 sun = {w * 0.7f, h * 0.4f};
  b.circle(sun, h * 0.45f, b.glow(glow.withAlpha(170), glow.withAlpha(0)));
  b.circle(sun, h * 0.085f, b.down({255, 252, 232}, {255, 216, 150}));
  mountains(b, h * 0.8f, h * 0.46f, 7, 1, mix(t.full, mist, 0.55f), mist.withAlpha(0));
  mountains(b, h * 0.92f, h * 0.44f, 6, 2, mix(t.full, mist, 0.2f), mist.withAlpha(0));
  mountains(b, h * 1.04f, h * 0.36f, 5, 5, mix(t.dark, t.full, 0.4f), mix(t.full, mist, 0.35f).withAlpha(60));
  for (int i = 0; i < 22; ++i) {
    const float x = w * (static_cast<float>(i) + 0.5f + chance(i, 1, 4) * 0.5f) / 22;
    pine(b, {x, h * (0.985f + chance(i, 2, 4) * 0.025f)}, h / 620 * (1.3f + chance(i, 3, 4) * 0.6f),
         mix(t.dark, ink, 0.5f));
  }
  b.rect({0, h * 0.78f, w, h * 0.22f}, 0, b.down(ink.withAlpha(0), ink.withAlpha(170)));
  const std::string text(job.what.value("text"));
  if (!text.empty())
    lettering(b, text, {w / 2, h * 0.3f}, h * 0.16f, {255, 252, 230}, {250, 180, 70}, h * 0.02f);
}

/// An upright card with a picture's place, a glow and a name. Words: a colour, text=.
void drawCard(Job& job) {
  Brush& b = job.brush;
  static constexpr std::string_view colors[] = {"red", "blue", "purple", "green", "orange"};
  const Tone t = toneOf(job.what, colors[pick(job.name, 5)]);
  rimmed(b, job.all(), 8, 2, b.down(mix(t.full, t.dark, 0.3f), mix(t.dark, ink, 0.5f)));
  const Rect inner = inset(job.all(), 6);
  b.ellipse(inner.center(), inner.width / 2, inner.height / 2,
            b.glow(t.light.withAlpha(130), t.light.withAlpha(0)));
  b.rect(inner, 4, stroke(gold.withAlpha(130), 1));
  const std::string_view text = job.what.value("text");
  if (text.empty()) return;
  const float letter = std::min(inner.width / (static_cast<float>(text.size()) / 3 + 0.6f), 30.0f);
  lettering(b, text, {inner.center().x, inner.top() - letter * 0.9f}, letter, {255, 252, 230},
            {250, 206, 120}, 2.5f);
}

}  // namespace engine::art
