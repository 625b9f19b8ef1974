/*
 * Puts effects on buttons as tagged children, and the tag is the only record of what shines. add()
 * refuses a second child with the same tag and remove() deletes by tag, so of the effects that
 * share a tag the first one stays until it is removed. The flash star has no tag and is added anew
 * on every call.
 */
#include "gamecore/common/button_effects.h"

#include <algorithm>

#include "gamecore/animation/animation_manager.h"
#include "gamecore/ui/place.h"

namespace GameUtil {
namespace {

// kept is set on a child of the effect, not on the button, and has to be looked up there.
enum Tag { light = 7878, attention = 9898, claim = 98999, kept = 1 };

std::string_view lightFor(float width) { return width > 99 ? "btn_long" : "btn_short"; }

/// Null when the button shines already.
Ref<AnimationView> add(Node& button, Tag tag, std::string_view effect, std::string_view action,
                       OnButton position) {
  if (button.getChildByTag(tag)) return {};
  const auto added = AnimationManager::showEffect(effect, action, button,
                                                  position.value_or(ui::pointIn(button, {0.5f, 0.5f})));
  added->setTag(tag);
  return added;
}

/// Made for a button of the given width, the light grows with a wider one.
Ref<AnimationView> addFitting(Node& button, Tag tag, std::string_view effect, std::string_view action,
                              OnButton position, float width) {
  const auto added = add(button, tag, effect, action, position);
  // The light is only ever widened: for a width of 130, a button of 260 gives 2, while one of 100
  // gives 1. The height stays as it is.
  if (added) added->setScaleX(std::max(button.getContentSize().width / width, 1.0f));
  return added;
}

void remove(Node& button, Tag tag) { ui::removeSelf(button.getChildByTag(tag)); }

}  // namespace

void addLightEffToBtn(Node& button, std::optional<Size> size) {
  const Size own = button.getContentSize(), wanted = size.value_or(own);
  // A size above the button's keeps the light in the button's middle: width 100 and wanted 140
  // give 70 - 20 = 50. A smaller one is measured from the lower left corner: wanted 60 gives 30.
  const Vec2 overhang = {std::max(wanted.width - own.width, 0.0f) / 2,
                         std::max(wanted.height - own.height, 0.0f) / 2};
  add(button, light, "btn", lightFor(wanted.width),
      Vec2{wanted.width / 2 - overhang.x, wanted.height / 2 - overhang.y});
}
void removeLightEffFromBtn(Node& button) { remove(button, light); }

void addRedEffToBtn(Node& button, OnButton position) {
  addFitting(button, attention, "anniu", "anniu", position, 130);
}
void removeRedEffFromBtn(Node& button) { remove(button, attention); }
void addBigRedEffToBtn(Node& button, OnButton position) {
  addFitting(button, attention, "anniu_big", "anniu_big", position, 174);
}
void addLongEffToBtn(Node& button, OnButton position) {
  addFitting(button, attention, "anniu_long", "anniu_long", position, 190);
}

void addLingQuEffToBtn(Node& button, OnButton position, bool keep) {
  const auto added = addFitting(button, claim, "btn", lightFor(button.getContentSize().width), position, 132);
  // The empty child is the mark that removeLingQuEffToBtn() looks for. It is set only on an effect
  // added by this call, not on one that shines already.
  if (added && keep) added->addChild(make<Node>())->setTag(kept);
}
void removeLingQuEffToBtn(Node& button) {
  const Node* shining = button.getChildByTag(claim);
  if (shining && !shining->getChildByTag(kept)) remove(button, claim);
}
void addJiaHaoEffToBtn(Node& button, OnButton position) { add(button, claim, "jiahao", "jiahao", position); }
void removeJiaHaoEffFromBtn(Node& button) { remove(button, claim); }

void addFlashStarToNode(Node& node) {
  auto star = make<Sprite>("other/flashStar.png");
  const Size size = star->getContentSize();
  // Each round begins with a fade in, so the star has to start invisible. A round lasts 0.2 + 1.2
  // + 0.5 = 1.9 seconds.
  star->setOpacity(0);
  star->runAction(action::forever(
      action::sequence(action::fadeIn(0.2f), action::rotateBy(1.2f, 180), action::fadeOut(0.5f))));
  ui::addChildEx(node, std::move(star), {1, 1}, {-size.width / 2, -size.height / 2});
}

}  // namespace GameUtil
