/*
 * Picks the side of a target where an arrow is in the way least, then hangs the arrow over the
 * target's window and keeps it there. Each side is rated in screen coordinates: the area of the
 * arrow that would be cut off plus the words and buttons it would cover. The side is chosen once,
 * when addGuideArrow is called, and stays. From then on a callback that the target runs moves,
 * shows and hides the arrow.
 */
#include "gamecore/common/guide_arrow.h"

#include "engine/canvas.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/ui/button.h"
#include "gamecore/ui/html_label.h"
#include "gamecore/ui/owner.h"
#include "gamecore/ui/sprite.h"

namespace {

/// At one side of its target. Points are fractions of target and picture.
struct SideArrow {
  const char* image;
  Vec2 at, anchor, bob;
};
// In the order of GuideSide, whose values start at 1. y grows upwards, so the third row hangs the
// picture's top from the target's bottom edge and bobs down by 15.
constexpr SideArrow sideArrows[] = {{"#common/ydjt.png", {1, 0.5f}, {0, 0.5f}, {15, 0}},
                                    {"#common/ydjt2.png", {0, 0.5f}, {1, 0.5f}, {-15, 0}},
                                    {"#common/ydjt4.png", {0.5f, 0}, {0.5f, 1}, {0, -15}},
                                    {"#common/ydjt3.png", {0.5f, 1}, {0.5f, 0}, {0, 15}}};

// Rectangles that don't meet give a width or height of 0. Unlimited, two negative sides would
// multiply to a positive area in areaOf.
Rect sharedArea(const Rect& a, const Rect& b) {
  const float x = std::max(a.x, b.x), y = std::max(a.y, b.y);
  return {x, y, std::max(std::min(a.right(), b.right()) - x, 0.0f),
          std::max(std::min(a.top(), b.top()) - y, 0.0f)};
}

float areaOf(const Rect& rect) { return rect.width * rect.height; }

Rect onScreen(const Node& node) {
  const auto [width, height] = node.getContentSize();
  return node.toWorld().bounds({0, 0, width, height});
}

/// The part of the screen that the lists around a node leave to it.
Rect openAround(const Node& node) {
  const auto [width, height] = engine::canvas::size();
  Rect open = {0, 0, width, height};
  // Starts at the node itself, so its own clip counts too.
  for (const Node* at = &node; at; at = at->getParent())
    if (const Rect* clip = at->clipRect()) open = sharedArea(open, at->toWorld().bounds(*clip));
  return open;
}

/// The window that a node stands in, or the whole main screen.
Node& surroundings(Node& node) {
  Node* parent = node.getParent();
  const bool isWhole = !parent || &node == LayerManager::uiLayer.get() ||
                       parent == LayerManager::windowLayer.get() || parent == LayerManager::topLayer.get() ||
                       parent == LayerManager::alertLayer.get();
  return isWhole ? node : surroundings(*parent);
}

/// The area on the screen over which it moves.
Rect reachOf(const SideArrow& arrow, const Node& target) {
  // This sprite is only measured. For a bob of -15 the area starts 15 further left and is 15
  // wider.
  const auto [width, height] = ui::newSpr(arrow.image)->getContentSize();
  const Vec2 corner = ui::pointIn(target, arrow.at) - Vec2{arrow.anchor.x * width, arrow.anchor.y * height};
  return target.toWorld().bounds({corner.x + std::min(arrow.bob.x, 0.0f),
                                  corner.y + std::min(arrow.bob.y, 0.0f), width + std::abs(arrow.bob.x),
                                  height + std::abs(arrow.bob.y)});
}

/// How much of the words and buttons in a node the area hides.
float hiddenBy(const Rect& area, const Node& node) {
  if (!node.isVisible()) return 0;
  const Rect* clip = node.clipRect();
  const Rect open = clip ? sharedArea(area, node.toWorld().bounds(*clip)) : area;
  const bool matters =
      dynamic_cast<const engine::Label*>(&node) || dynamic_cast<const engine::RichText*>(&node) ||
      dynamic_cast<const engine::AtlasLabel*>(&node) || dynamic_cast<const ui::Button*>(&node);
  float hidden = matters ? areaOf(sharedArea(open, onScreen(node))) : 0;
  // Children are measured against what this node's clip leaves of the area, so a row scrolled out
  // of a list costs nothing.
  for (std::size_t i = 0; i < node.getChildrenCount(); ++i) hidden += hiddenBy(open, node.childAt(i));
  return hidden;
}

const SideArrow& clearestArrow(GuideSide wanted, Node& target) {
  const auto loss = [&target, screen = engine::canvas::size()](const SideArrow& arrow) {
    const Rect reach = reachOf(arrow, target);
    const float cutOff = areaOf(reach) - areaOf(sharedArea(reach, {0, 0, screen.width, screen.height}));
    return cutOff + hiddenBy(reach, surroundings(target));
  };
  const SideArrow* best = &sideArrows[static_cast<int>(wanted) - 1];
  float least = loss(*best);
  // Only a smaller loss replaces the best, so the wanted side wins a tie.
  for (const SideArrow& arrow : sideArrows)
    if (const float now = loss(arrow); now < least) best = &arrow, least = now;
  return *best;
}

}  // namespace

void addGuideArrow(Node& target, GuideSide wanted) {
  constexpr int onTop = 1000;
  const SideArrow& arrow = clearestArrow(wanted, target);
  const Ref<> place = surroundings(target).addChild(ui::newNode(), onTop);
  ui::closeWith(target, place);
  // The picture bobs inside place, while follow sets the position of place, so neither movement
  // overwrites the other.
  const auto picture =
      ui::addChild(*place, ui::newSpr(arrow.image), at(0, 0).anchor(arrow.anchor.x, arrow.anchor.y));
  picture->runAction(action::forever(
      action::sequence(action::moveBy(0.5f, arrow.bob), action::moveBy(0.5f, arrow.bob * -1))));

  const auto follow = [&target, &arrow, place](float) {
    // The target runs this, and place may be gone before it.
    if (!place) return;
    place->setVisible(target.isShown() && areaOf(sharedArea(onScreen(target), openAround(target))) > 0);
    const Vec2 tip = target.convertToWorldSpace(ui::pointIn(target, arrow.at));
    place->setPosition(place->getParent()->convertToNodeSpace(tip));
  };
  // Once right away, or the arrow would stand at its parent's origin until the next frame.
  follow(0);
  target.everyFrame(follow);
}
