// Where runes lie on the wheel of eight signs.
#pragma once
#include <cmath>
#include <numbers>

#include "gamecore/ui/ui.h"

/// In the wheel's own space, at the rim of a wedge, 1 to 8.
inline Vec2 runePlaceOn(const Node& disc, int wedge) {
  constexpr float radius = 146, firstWedge = -22.5f;  // degrees clockwise from straight up
  const float angle = (firstWedge + 45 * static_cast<float>(wedge - 1)) * std::numbers::pi_v<float> / 180;
  return ui::pointIn(disc, {0.5f, 0.5f}, {radius * std::sin(angle), radius * std::cos(angle)});
}
