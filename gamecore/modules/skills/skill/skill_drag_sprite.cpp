/*
 * Lets a finger drag a copy of the icon about while the icon itself stays in its place. A began
 * touch makes the copy, moves shift it, and a lifted finger, a cancelled touch or leaving the
 * scene ends the drag. copy_ marks a running drag, so no second one starts beside it.
 */
#include "gamecore/modules/skills/skill/skill_drag_sprite.h"

#include "gamecore/ui/place.h"

SkillDragSprite::SkillDragSprite(std::string_view image, Node& targetLayer,
                                 std::function<void(Vec2 at)> dropped)
    : Sprite(image), targetLayer_(refTo(targetLayer)) {
  onTouch({.began = [this](const Touch& touch) { return beginDrag(touch); },
           .moved =
               [this](const Touch& touch) {
                 if (copy_) copy_->setPosition(targetLayer_->convertToNodeSpace(touch.location) + grip_);
               },
           .ended =
               [this, dropped = std::move(dropped)](const Touch&) {
                 if (!copy_) return;
                 // The middle of the copy, not the finger, counts as the place of the drop. It is
                 // read before endDrag() removes the copy.
                 const Vec2 at = copy_->getPosition();
                 endDrag();
                 dropped(at);
               },
           .cancelled = [this](const Touch&) { endDrag(); }});
}

bool SkillDragSprite::beginDrag(const Touch& touch) {
  if (!canDrag_ || copy_ || !targetLayer_ || !containsWorldPoint(touch.location)) return false;
  if (scrollView_ && !scrollView_->containsWorldPoint(touch.location)) return false;
  if (scrollView_) scrollView_->setScrollEnabled(false);
  const Vec2 middle = targetLayer_->convertToNodeSpace(convertToWorldSpace(ui::pointIn(*this, {0.5f, 0.5f})));
  // Keeps the copy from jumping: gripped at (90, 95) with its middle at (100, 100), it stays (10,
  // 5) away from the finger.
  grip_ = middle - targetLayer_->convertToNodeSpace(touch.location);
  copy_ = ui::addChild(targetLayer_, make<Sprite>(getPicture()), at(middle).z(100));
  if (hides_) setOpacity(0);
  return true;
}

void SkillDragSprite::endDrag() {
  if (!copy_) return;
  if (scrollView_) scrollView_->setScrollEnabled(true);
  ui::removeSelf(copy_);
  setOpacity(255);
}
