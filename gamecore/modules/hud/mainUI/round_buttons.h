// What the round buttons of the main screen have in common.
#pragma once
#include "gamecore/ui/button.h"
#include "gamecore/ui/place.h"
#include "gamecore/ui/sprite.h"

/// Folds a part of the screen away. Only its picture turns, so that a red point or a bubble stays in its
/// place.
class FoldArrow : public ui::Button {
 public:
  FoldArrow() : Button({}, {}, {.box = {56, 56}}) {
    arrow_ = ui::addChildEx(*this, ui::newSpr("#mainui/mainui_arrow.png"), {0.5f, 0.5f});
    setClickRect({-12, -12, 80, 80});
    redPoint().setOffset({-12, -12});
  }
  void setTurned(bool turned) { arrow_->setRotation(turned ? 180 : 0); }

 private:
  Ref<Sprite> arrow_;
};

/// The red point of a round icon lies on its rim.
inline void showRimDot(ui::Button& icon, bool on) {
  icon.redPoint().setOffset({-11, -11});
  icon.redPoint().show(on);
}
