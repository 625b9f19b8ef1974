/*
 * Shakes the scene layer, lays touch-catching layers over a parent and converts places and angles.
 * Starting and stopping a shake work on the same LayerManager::sceneLayer, whose position of rest
 * is (0, 0). The functions for places and angles keep no state.
 */
#include "gamecore/common/screen.h"

#include <cmath>
#include <numbers>
#include <random>

#include "engine/canvas.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/ui/place.h"
#include "gamecore/util/chance.h"

namespace GameUtil {

// --- The screen ---

void shakeScreen(float delay) {
  static std::minstd_rand random{freshSeed()};
  std::uniform_int_distribution<int> strength(8, 10);
  // After the delay come three rounds of four moves, 12 * 0.032 = 0.384 seconds in all, each round
  // with its own x and y of 8 to 10.
  std::vector<engine::ActionRef> steps;
  steps.push_back(action::delay(delay));
  for (int round = 0; round < 3; ++round) {
    const auto x = static_cast<float>(strength(random)), y = static_cast<float>(strength(random));
    for (const Vec2 to : {Vec2{x, y}, {-x, -y}, {x, -y}, {-x, y}})
      steps.push_back(action::moveTo(0.032f, to));
  }
  // The last move ends at (-x, y), so the layer has to be put back.
  steps.push_back(action::call([] { LayerManager::sceneLayer->setPosition(0, 0); }));
  // Must come before runAction, as it stops every action of the layer, a new shake included.
  stopShakeScreen();
  LayerManager::sceneLayer->runAction(action::sequence(std::move(steps)));
}

void stopShakeScreen() {
  LayerManager::sceneLayer->stopAllActions();
  LayerManager::sceneLayer->setPosition(0, 0);
}

Ref<Layer> addNotTouchRect(Node& parent, NotTouchRect area) {
  auto layer = make<Layer>(area.size, Color{0, 0, 0, static_cast<std::uint8_t>(area.dim ? 160 : 0)});
  layer->setAnchorUsed(true);
  Node& own = *layer;
  // Claims a touch only if it begins inside the layer's own rectangle, which works without `dim`
  // too, when the layer is fully transparent.
  layer->onTouch({.began = [&own](const Touch& touch) { return own.containsWorldPoint(touch.location); }});
  return ui::addChild(parent, std::move(layer), at(area.position).anchor(area.anchor.x, area.anchor.y));
}

// --- Places ---

Vec2 getWindowLocation(const Node& node, std::optional<Size> size) {
  return getLocation(*LayerManager::windowLayer, node, size);
}

Vec2 getLocation(const Node& target, const Node& node, std::optional<Size> size) {
  const Size area = size.value_or(node.getContentSize());
  return target.convertToNodeSpace(node.convertToWorldSpace({area.width / 2, area.height / 2}));
}

Vec2 getOffsetByScale() {
  const Size visible = engine::canvas::size();
  return {(static_cast<float>(GameGlobal.designResolutionW) - visible.width) / 2,
          (static_cast<float>(GameGlobal.designResolutionH) - visible.height) / 2};
}

Vec2 getCirclePos(float radius, float degree) {
  // Stretches x alone: radius 100 gives (180, 0) at 0 degrees and (0, -100) at 90.
  constexpr float flat = 1.8f;
  const float angle = -degree * std::numbers::pi_v<float> / 180;
  return {radius * std::cos(angle) * flat, radius * std::sin(angle)};
}

float calculateRotateAngle(Vec2 from, Vec2 to, float offset) {
  // With x as the first argument atan2 measures from straight up. A target straight to the left
  // gives -90, which becomes 270; `offset` is added afterwards and may lead beyond 360.
  const float angle = std::atan2(to.x - from.x, to.y - from.y) * 180 / std::numbers::pi_v<float>;
  return (angle < 0 ? angle + 360 : angle) + offset;
}

}  // namespace GameUtil
