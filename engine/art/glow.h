// One frame of an effect, as those who draw it get it.
#pragma once
#include <cmath>
#include <numbers>

#include "engine/art/skin.h"

namespace engine::art {

struct Glow {
  Brush& b;
  Tone t;
  float part;  // of the round that eight frames make, from an eighth to 1
  Vec2 c;
  float size;
  float heading;  // degrees clockwise from north, by the digit that ends the effect's id

  Color light(float share) const { return t.light.withAlpha(static_cast<std::uint8_t>(share * 255)); }
  Color full(float share) const { return t.full.withAlpha(static_cast<std::uint8_t>(share * 255)); }
  float wave(float shift = 0) const { return std::sin((part + shift) * 2 * std::numbers::pi_v<float>); }
  /// Strong from the first frame on, and faint in the last.
  float strength() const { return std::min(1.0f, 2.5f - part * 2.2f); }
};

// The effects of skills. Each class has shapes of its own, so that they can be told apart in a crowd.
void drawSlash(const Glow&), drawSurge(const Glow&), drawQuake(const Glow&), drawSwords(const Glow&);
void drawLightning(const Glow&), drawShards(const Glow&);
void drawCharm(const Glow&), drawSeal(const Glow&), drawMist(const Glow&);
void drawClaws(const Glow&);

}  // namespace engine::art
