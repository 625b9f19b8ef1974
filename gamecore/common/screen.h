// Places on the screen, and what is done to all of it.
#pragma once
#include <optional>

#include "gamecore/ui/names.h"

namespace GameUtil {

// --- The screen ---
/// Shakes the map, as under a heavy blow.
void shakeScreen(float delay = 0.35f);
void stopShakeScreen();

struct NotTouchRect {
  Size size = {1128, 560};
  Vec2 position = {}, anchor = {};
  bool dim = false;
};
/// Nothing under the rectangle hears of touches that begin in it.
Ref<Layer> addNotTouchRect(Node& parent, NotTouchRect area = {});

// --- Places ---
/// The middle of a node, or of a rectangle at its lower left corner, in the space of the window layer or of
/// another node.
Vec2 getWindowLocation(const Node& node, std::optional<Size> size = {});
Vec2 getLocation(const Node& target, const Node& node, std::optional<Size> size = {});
/// How far the visible part of the screen is smaller than the windows are made for, on either side.
Vec2 getOffsetByScale();

/// A point of a circle seen from the side, clockwise from its right end.
Vec2 getCirclePos(float radius, float degree);
/// Degrees clockwise from straight up.
float calculateRotateAngle(Vec2 from, Vec2 to, float offset = 0);

}  // namespace GameUtil
