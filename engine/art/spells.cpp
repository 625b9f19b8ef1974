// The effects of skills: blades, lightning and ice, charms and poison, claws.
#include "engine/art/glow.h"

namespace engine::art {
namespace {

constexpr Color whiteHot = {255, 255, 245};

/// Where the target of an upright effect has its feet.
Vec2 groundOf(const Glow& g) { return {g.c.x, g.b.height() - g.b.width() * 0.2f - 4}; }

/// A point on an oval that lies on the ground.
Vec2 onOval(Vec2 middle, float radius, float turns) {
  const float angle = turns * 2 * std::numbers::pi_v<float>;
  return middle + Vec2{std::cos(angle) * radius, std::sin(angle) * radius * 0.4f};
}

void lightGround(const Glow& g) {
  const float wide = g.b.width() / 2 - 2;
  g.b.ellipse(groundOf(g), wide, wide * 0.4f, g.b.glow(g.light(0.9f), g.full(0)));
}

/// It bulges upward from the origin.
void crescent(const Glow& g, float reach, float halfWidth, float thickness) {
  const auto outline = [&](float thick) {
    return fmt::format("M{0} {1}Q0 {2} {3} {1}Q0 {4} {0} {1}Z", -halfWidth, -reach + halfWidth * 0.7f,
                       -reach - halfWidth * 0.7f, halfWidth, -reach - halfWidth * 0.7f + thick * 2);
  };
  g.b.path(outline(thickness), g.b.down(g.t.light, g.full(0.7f)) + stroke(g.full(0.6f), 2));
  g.b.path(outline(thickness * 0.35f), fill(whiteHot));
}

/// A strip of paper with a spell on it, 44 high around the origin.
void paperCharm(const Glow& g) {
  g.b.ellipse({}, 17, 30, g.b.glow(g.light(0.9f), g.full(0)));
  g.b.rect({-8, -22, 16, 44}, 2, fill({255, 226, 120}) + stroke(g.t.full, 2));
  g.b.path("M-4 -15H4M0 -18V-6M-4 -8H4L-4 0H4L-3 8Q6 10 0 17", stroke({190, 30, 30}, 1.8f));
}

}  // namespace

// --- Blades ---

/// The sweep of a blade, with the traces that it leaves.
void drawSlash(const Glow& g) {
  g.b.begin(g.c, 0, {1, 0.8f}, g.strength());
  for (const float behind : {2.0f, 1.0f, 0.0f}) {
    g.b.begin({}, g.heading - 75 + g.part * 150 - behind * 24, {1, 1}, 1 - behind * 0.36f);
    crescent(g, g.size * (0.92f - behind * 0.08f), g.size * 0.68f, g.size * 0.3f);
    g.b.end();
  }
  g.b.end();
}

/// Waves of force that run ahead.
void drawSurge(const Glow& g) {
  g.b.begin(g.c, 0, {1, 0.8f}, g.strength());
  for (const float behind : {2.0f, 1.0f, 0.0f}) {
    g.b.begin({}, g.heading, {1, 1}, 1 - behind * 0.3f);
    crescent(g, g.size * (g.part * 1.3f - 0.35f - behind * 0.28f), g.size * (0.5f - behind * 0.1f),
             g.size * 0.2f);
    g.b.end();
  }
  g.b.end();
}

/// Rings that spread over the ground, and cracks in it.
void drawQuake(const Glow& g) {
  const float wide = g.b.width() / 2 - 6;
  g.b.begin({}, 0, {1, 1}, g.strength());
  for (const float share : {1.0f, 0.62f}) {
    const float radius = wide * (0.3f + 0.7f * g.part) * share;
    g.b.ellipse(g.c, radius, radius * 0.4f, stroke(g.full(0.6f), 10));
    g.b.ellipse(g.c, radius, radius * 0.4f, stroke(mix(g.t.light, whiteHot, 0.5f), 3));
  }
  for (int crack = 0; crack < 10; ++crack) {
    const float turns = static_cast<float>(crack) / 10, out = wide * (0.4f + 0.55f * g.part);
    g.b.shape({onOval(g.c, out * 0.4f, turns - 0.02f), onOval(g.c, out, turns),
               onOval(g.c, out * 0.4f, turns + 0.02f)},
              fill(g.light(0.9f)));
  }
  g.b.end();
}

/// Swords that rain on a circle.
void drawSwords(const Glow& g) {
  g.b.begin({}, 0, {1, 1}, g.strength());
  lightGround(g);
  for (int sword = 0; sword < 8; ++sword) {
    const auto nth = static_cast<float>(sword);
    const Vec2 goal = onOval(groundOf(g), g.b.width() * 0.36f, nth * 3 / 8);
    const float fallen = std::clamp(g.part * 3.2f - nth * 0.16f, 0.0f, 1.0f);
    g.b.begin({goal.x, 100 + (goal.y - 100) * fallen}, 0, {1, 1}, std::min(1.0f, fallen * 3));
    g.b.ellipse({0, -45}, 16, 52, g.b.glow(g.light(0.8f), g.full(0)));
    g.b.path("M0 0L-7 -16L-6 -68H-15V-75H-3V-94H3V-75H15V-68H6L7 -16Z",
             g.b.down(g.t.light, whiteHot) + stroke(g.t.dark, 1.5f));
    g.b.end();
  }
  g.b.end();
}

// --- Lightning and ice ---

/// From the sky to the ground; a wide picture holds several strokes.
void drawLightning(const Glow& g) {
  g.b.begin({}, 0, {1, 1}, g.strength());
  lightGround(g);
  const int strokes = std::max(1, static_cast<int>(g.b.width()) / 60 - 1);
  for (int nth = 0; nth < strokes; ++nth) {
    const float turns = static_cast<float>(nth) / static_cast<float>(strokes) + g.part * 0.2f;
    const Vec2 foot = onOval(groundOf(g), strokes > 1 ? g.b.width() * 0.3f : 0, turns);
    std::string zigzag = fmt::format("M{} {}", foot.x, foot.y);
    for (int bend = 1; bend <= 7; ++bend) {
      const auto aside = static_cast<float>(5 + pick(fmt::format("{} {} {}", bend, nth, g.part), 18));
      zigzag += fmt::format("L{} {}", foot.x + (bend % 2 ? aside : -aside),
                            foot.y - (foot.y - 6) * static_cast<float>(bend) / 7);
    }
    g.b.path(zigzag, stroke(g.full(0.45f), 13));
    g.b.path(zigzag, stroke(g.t.light, 6));
    g.b.path(zigzag, stroke(whiteHot, 2.5f));
  }
  g.b.end();
}

/// Spikes of ice that shoot out of the ground.
void drawShards(const Glow& g) {
  const float high = (groundOf(g).y - 4) * std::min(1.0f, g.part * 3);
  g.b.begin({}, 0, {1, 1}, g.strength());
  lightGround(g);
  for (const float lean : {-3.0f, 3.0f, -2.0f, 2.0f, -1.0f, 1.0f, 0.0f}) {
    const float tip = -high * (1 - std::abs(lean) * 0.2f);
    g.b.begin(groundOf(g) + Vec2{lean * 9, 4}, lean * 13);
    g.b.shape({{0, 4}, {-9, tip * 0.3f}, {0, tip}, {9, tip * 0.3f}},
              fill(g.full(0.8f)) + stroke(whiteHot, 1.2f));
    g.b.shape({{0, 4}, {-9, tip * 0.3f}, {0, tip}}, fill(g.light(0.9f)));
    g.b.end();
  }
  g.b.end();
}

// --- Charms and poison ---

/// A charm in flight. Points upward; the caller rotates it.
void drawCharm(const Glow& g) {
  g.b.begin(g.c, g.wave() * 8);
  paperCharm(g);
  g.b.end();
}

/// A star on the ground, over which charms circle; a wide picture holds more of them.
void drawSeal(const Glow& g) {
  const float wide = g.b.width() / 2 - 14;
  const Vec2 ground = groundOf(g);
  g.b.begin({}, 0, {1, 1}, g.strength());
  lightGround(g);
  const Look bright = stroke(mix(g.t.light, whiteHot, 0.5f), 2.5f);
  g.b.ellipse(ground, wide, wide * 0.4f, bright);
  for (int corner = 0; corner < 5; ++corner) {
    const float turns = static_cast<float>(corner) / 5 + g.part * 0.2f;
    g.b.line(onOval(ground, wide, turns), onOval(ground, wide, turns + 0.4f), bright);
  }
  const int charms = static_cast<int>(g.b.width()) / 40;
  for (int nth = 0; nth < charms; ++nth) {
    const float turns = static_cast<float>(nth) / static_cast<float>(charms) + g.part * 0.4f;
    g.b.begin(onOval(ground, wide * 0.85f, turns) - Vec2{0, 24 + g.part * ground.y * 0.35f}, 0, {0.8f, 0.8f});
    paperCharm(g);
    g.b.end();
  }
  g.b.end();
}

/// Clouds and bubbles that rise.
void drawMist(const Glow& g) {
  g.b.begin({}, 0, {1, 1}, g.strength());
  for (int cloud = 0; cloud < 7; ++cloud) {
    const auto nth = static_cast<float>(cloud);
    const Vec2 middle =
        g.c + Vec2{std::sin(nth * 2.4f) * 0.45f, 0.6f - nth * 0.12f - g.part * 0.35f} * g.size;
    g.b.circle(middle, g.size * (0.28f + g.part * 0.16f), g.b.glow(g.full(0.9f), g.full(0)));
    g.b.circle(middle + Vec2{6, -4 - g.part * 12}, 3 + static_cast<float>(cloud % 3) * 2,
               fill(g.light(0.6f)) + stroke(mix(g.t.light, whiteHot, 0.6f), 1.2f));
  }
  g.b.end();
}

// --- Beasts ---

void drawClaws(const Glow& g) {
  const float length = g.size * 1.5f * std::min(1.0f, g.part * 3), top = -g.size * 0.75f;
  g.b.begin(g.c, 30, {1, 1}, g.strength());
  for (const float x : {-14.0f, 0.0f, 14.0f})
    g.b.path(fmt::format("M{0} {1}Q{2} {3} {0} {4}Q{5} {3} {0} {1}Z", x, top, x + 15, top + length / 2,
                         top + length, x + 4),
             fill(whiteHot) + stroke(g.t.light, 2));
  g.b.end();
}

}  // namespace engine::art
