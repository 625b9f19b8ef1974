/*
 * Puts an arrow with a text on a node and finds it again by a fixed tag, so that a new arrow can
 * replace the old one. addGuideTip() takes the same path but also keeps its arrow in onlyTip,
 * through which the previous one is removed even from another node.
 */
#include "gamecore/modules/services/systemGuide/system_guide_module.h"

#include "gamecore/common/guide.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/button.h"

namespace SystemGuideModule {
namespace {

constexpr int levelLimit = 100;
constexpr int arrowTag = 10089;

Ref<> onlyTip;

/// Away from the nearest edges of the screen.
int directionAt(Vec2 point) {
  // On a screen of 1280 by 720 the point (1000, 600) lies in the upper third and the right half
  // and gives 5; heights between 240 and 480 give 4 or 2.
  const auto height = static_cast<float>(GameGlobal.winHeight);
  const bool right = point.x > static_cast<float>(GameGlobal.winWidth) / 2;
  if (point.y >= height * 2 / 3) return right ? 5 : 1;
  if (point.y <= height / 3) return right ? 6 : 3;
  return right ? 4 : 2;
}

}  // namespace

void addGuideOnViewChild(Node& node, const Arrow& arrow) {
  if (arrow.levelCheck && myRole.level >= levelLimit) return;
  removeGuideOnViewChild(node);
  const Vec2 point = arrow.pos.value_or(ui::pointIn(node, {0.5f, 0.5f}));
  const Ref<> tip = ui::addChild(node, ui::newGuideTip(arrow.dir.value_or(directionAt(point)), arrow.text),
                                 at(point + Vec2{0, 3} + arrow.offset).z(10));
  tip->setTag(arrowTag);
  const auto* button = dynamic_cast<ui::Button*>(&node);
  if (!arrow.removedByClick || !button) return;
  // The arrow watches the touch itself, so the button's own work may be bound before or after it.
  const auto presses = [button](const Touch& touch) {
    return button->isUsable() && button->containsWorldPoint(touch.location);
  };
  // The touch is not swallowed, so the button still receives it. Testing again at the end keeps
  // the arrow when the finger has slid off the button.
  tip->onTouch({.began = presses,
                .ended =
                    [tip, presses](const Touch& touch) {
                      if (presses(touch)) ui::removeSelf(tip);
                    },
                .swallow = false});
}

void removeGuideOnViewChild(Node& node) { ui::removeSelf(node.getChildByTag(arrowTag)); }

void addGuideTip(Node& node, const Text& text, int dir, Vec2 offset) {
  removeGuideTip();
  addGuideOnViewChild(node, {.text = text, .dir = dir, .offset = offset, .levelCheck = false});
  // The lookup finds an arrow because levelCheck is off above; with it on, a high level would
  // leave no child to refer to.
  onlyTip = refTo(*node.getChildByTag(arrowTag));
}

void removeGuideTip() { ui::removeSelf(onlyTip); }

}  // namespace SystemGuideModule
