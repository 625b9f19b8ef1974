/*
 * Keeps a row of grey stars centred in the node and lights the first currStar_ of them by giving
 * each an effect as its child. Adding or removing a star places the whole row anew.
 */
#include "gamecore/common/star_row.h"

#include "gamecore/animation/animation_manager.h"
#include "gamecore/ui/sprite.h"

UIStar::UIStar(Options options) : Node(options.size), currStar_(options.currStar) {
  setAnchorPoint({0.5f, 0.5f});
  if (!options.bg.empty()) ui::addChildEx(*this, ui::new9Spr(options.bg, options.size), {0.5f, 0.5f});
  for (int i = 0; i < options.maxStar; ++i) addMaxStar();
}

void UIStar::addMaxStar() {
  stars_.push_back(addChild(ui::newSpr("#common/star_grey.png")));
  place();
  // Lights the new star too if currStar_ reaches that far; deleteMaxStar leaves that number as it
  // was.
  setStar(currStar_);
}

void UIStar::deleteMaxStar() {
  if (stars_.empty()) return;
  ui::removeSelf(stars_.back());
  stars_.pop_back();
  place();
}

void UIStar::place() {
  constexpr float step = 35;
  const auto [width, height] = getContentSize();
  // Ten stars in a width of 430 start at (430 - 315) / 2 = 57.5.
  float x = (width - step * static_cast<float>(stars_.size() - 1)) / 2;
  for (const Ref<>& star : stars_) {
    star->setPosition(x, height / 2 + 1);
    x += step;
  }
}

void UIStar::setStar(int lit) {
  currStar_ = lit;
  for (std::size_t i = 0; i < stars_.size(); ++i) {
    Node& star = *stars_[i];
    const bool on = static_cast<int>(i) < lit;
    // A child means that the star is lit already, so repeated calls add no second effect.
    if (on && star.getChildrenCount() == 0)
      AnimationManager::showEffect("xingxing", "xingxing", star, ui::pointIn(star, {0.5f, 0.5f}));
    if (!on) star.removeAllChildren();
  }
}
