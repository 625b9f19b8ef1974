// Effects: light that bursts, burns, circles and runs along an edge.
#include "engine/art/figures.h"
#include "engine/art/glow.h"

namespace engine::art {
namespace {

constexpr float pi = 3.14159265f;

void burst(const Glow& g) {
  const float fade = 1 - g.part * 0.6f;
  g.b.ellipse(g.c, g.size, g.size, g.b.glow(g.light(fade * 0.8f), g.full(0)));
  for (const float ring : {0.55f, 0.92f}) g.b.circle(g.c, g.size * g.part * ring, stroke(g.light(fade), 3));
  for (int ray = 0; ray < 8; ++ray) {
    g.b.begin(g.c, static_cast<float>(ray) * 45 + g.part * 40, {1, 1}, fade);
    g.b.path(fmt::format("M-3 {0}L0 {1}L3 {0}Z", -g.size * g.part * 0.4f, -g.size * (0.3f + g.part * 0.68f)),
             fill({255, 255, 240}));
    g.b.end();
  }
}

// One outline drawn three times on a common foot, each time smaller and paler. The wave moves the
// tip by up to 4 units to either side and the two side tongues by half of that the other way, so
// the last frame leads back into the first.
void flame(const Glow& g) {
  const float lick = g.wave() * 4;
  g.b.ellipse(g.c, g.size, g.size, g.b.glow(g.light(0.7f), g.full(0)));
  for (const float share : {1.0f, 0.68f, 0.36f}) {
    // Mirrors the middle flame so that the three don't look like copies. The comparisons with
    // share are exact because the values are the same literals as in the list; whoever changes the
    // list must change them too.
    g.b.begin(g.c + Vec2{0, g.size * 0.62f}, 0,
              Vec2{share == 0.68f ? -1.0f : 1.0f, 1} * (g.size * share / 27));
    g.b.path(
        fmt::format("M{0} -40Q3 -28 9 -21Q12 -25 {1} -29Q20 -16 14 -5Q10 2 0 2Q-12 2 -15 -8Q-17 -16 {2} -25"
                    "Q-10 -19 -7 -17Q-9 -30 {0} -40Z",
                    lick, 12 - lick / 2, -12 - lick / 2),
        share == 1 ? g.b.down(g.t.full, mix(g.t.full, g.t.dark, 0.4f))
                   : g.b.down(g.t.light, mix(g.t.light, {255, 255, 236}, 1.2f - share)));
    g.b.end();
  }
}

/// An oval on the ground, or around something round.
void ring(const Glow& g) {
  const float wide = g.b.width() / 2 - 7, high = g.b.height() / 2 - 7;
  // The pulse stays between 0.4 and 1, so no share exceeds the alpha in the list. That matters
  // because light turns share * 255 into a byte, which has no room for more than 1.
  for (const auto& [width, alpha] : {std::pair{9.0f, 0.2f}, {4.0f, 0.5f}, {1.5f, 1.0f}})
    g.b.ellipse(g.c, wide, high, stroke(g.light(alpha * (0.7f + 0.3f * g.wave())), width));
  if (wide < 60) return;
  // A large one is a magic circle.
  g.b.ellipse(g.c, wide, high, g.b.glow(g.light(0.3f), g.full(0.04f)));
  g.b.ellipse(g.c, wide * 0.8f, high * 0.8f, stroke(g.light(0.45f), 1));
  for (int mark = 0; mark < 16; ++mark) {
    // Sixteen marks stand an eighth of pi apart, and part carries each to the place of its
    // neighbor within one round. The jump back to the first frame therefore doesn't show.
    const float angle = (static_cast<float>(mark) + g.part) * pi / 8;
    g.b.ellipse(g.c + Vec2{std::cos(angle) * wide, std::sin(angle) * high} * 0.9f, 2.6f,
                2.6f * std::max(0.5f, high / wide), fill(g.light(0.8f)));
  }
}

/// Two lights chase each other around a button or a cell.
void square(const Glow& g) {
  const Rect edge = inset({0, 0, g.b.width(), g.b.height()}, 7);
  // The dashes repeat after about half the way around, which gives two lights opposite each other.
  // With an edge of 50 by 50, half is 86, the lit tail 38.7 and the gap 47.3. The offset moves by
  // exactly one such period in a round, so the movement closes.
  const float half = edge.width + edge.height - 14, tail = half * 0.45f;
  const Look runs = dashes(tail, half - tail, -half * g.part);
  for (const auto& [width, alpha] : {std::pair{11.0f, 0.22f}, {6.0f, 0.5f}, {2.5f, 1.0f}}) {
    g.b.rect(edge, 8, stroke(g.light(alpha * 0.35f), width));
    g.b.rect(edge, 8, stroke(width < 3 ? mix(g.t.light, Color{}, 0.5f) : g.light(alpha), width) + runs);
  }
}

/// Points upward; the caller rotates it.
void bolt(const Glow& g) {
  const float wide = g.b.width() / 2 - 2, high = g.b.height();
  // The lower tip draws back as part grows, from 4 units above the bottom edge in the first frame
  // to 11 in the last, so the tail flickers.
  g.b.path(fmt::format("M{0} {1}Q{2} {3} {0} {4}Q{5} {3} {0} {1}Z", g.c.x, 2, g.c.x + wide, high * 0.2f,
                       high - 3 - g.part * 8, g.c.x - wide),
           g.b.down(g.t.light, g.full(0.05f)));
  g.b.circle({g.c.x, wide}, wide * 0.9f, g.b.glow({255, 255, 245}, g.full(0)));
}

/// A bubble of light around a figure.
void shield(const Glow& g) {
  const float wide = g.b.width() / 2 - 4, high = g.b.height() / 2 - 4;
  // Nearly clear in the middle, so that the figure stays visible, and stronger toward the rim,
  // where the light pulses between 0.26 and 0.42.
  g.b.ellipse(g.c, wide, high, g.b.glow(g.full(0.02f), g.light(0.34f + 0.08f * g.wave())));
  g.b.ellipse(g.c, wide, high, stroke(g.light(0.85f), 2));
  g.b.ellipse(g.c + Vec2{-wide * 0.35f, -high * 0.5f}, wide * 0.28f, high * 0.14f,
              fill(Color{255, 255, 255, 110}));
}

/// Rings that rise out of the ground, where a way leads on.
void portal(const Glow& g) {
  // Ground leaves room for the lower half of the oval and 6 units below it. In a picture of 120 by
  // 150, wide is 54, flat 19.4 and ground 124.6, so the oval ends at 144.
  const float wide = g.b.width() / 2 - 6, flat = wide * 0.36f, ground = g.b.height() - flat - 6;
  g.b.ellipse({g.c.x, ground}, wide, flat, g.b.glow({255, 255, 255, 200}, g.full(0.25f)));
  g.b.path(fmt::format("M{} {}L{} 4H{}L{} {}Z", g.c.x - wide, ground, g.c.x - wide * 0.6f,
                       g.c.x + wide * 0.6f, g.c.x + wide, ground),
           g.b.down(g.full(0), g.light(0.5f)));
  for (const float shift : {0.0f, 0.33f, 0.66f}) {
    // Three rings a third of a round apart. Each gets narrower and fainter as it rises, so it is
    // almost gone when fmod returns it to the ground at full strength.
    const float rise = std::fmod(g.part + shift, 1.0f), narrow = 1 - rise * 0.4f;
    g.b.ellipse({g.c.x, ground - rise * (ground - 12)}, wide * narrow, flat * narrow,
                stroke(g.light(1 - rise), 2.5f));
  }
}

}  // namespace

/// Words: one of the kinds below in place of a burst; a colour.
void drawGlow(Job& job) {
  static constexpr std::string_view colors[] = {"yellow", "cyan", "purple", "orange", "green"};
  // The first kind in this order that the description mentions is drawn, so the order decides when
  // it mentions several.
  static constexpr std::pair<std::string_view, void (*)(const Glow&)> kinds[] = {
      {"flame", flame},     {"ring", ring},         {"square", square},           {"bolt", bolt},
      {"shield", shield},   {"portal", portal},     {"slash", drawSlash},         {"surge", drawSurge},
      {"quake", drawQuake}, {"swords", drawSwords}, {"lightning", drawLightning}, {"shards", drawShards},
      {"charm", drawCharm}, {"seal", drawSeal},     {"mist", drawMist},           {"claws", drawClaws}};
  // Without a slash, find gives npos and effect is the whole name. An id that ends in an
  // underscore and a digit has a direction in steps of 45 degrees: _0 is north, _2 is 90, _4 is
  // 180. Other ids get 90.
  const std::string_view effect = job.name.substr(0, job.name.find('/'));
  const bool turns = effect.size() > 2 && effect[effect.size() - 2] == '_';
  // The color is picked by the id, not by the frame, so it holds through the whole animation; the
  // 5 has to match the length of colors. Frames 0 to 7 give a part of 0.125 to 1, and frame 8
  // starts over at 0.125.
  const Glow glow = {job.brush,
                     toneOf(job.what, colors[pick(idOf(job.name), 5)]),
                     static_cast<float>(momentOf(job.name).frame % 8 + 1) / 8,
                     job.middle(),
                     std::min(job.brush.width(), job.brush.height()) / 2 - 2,
                     turns ? static_cast<float>(effect.back() - '0') * 45 : 90};
  for (const auto& [kind, draw] : kinds)
    if (job.what.has(kind)) return draw(glow);
  burst(glow);
}

}  // namespace engine::art
