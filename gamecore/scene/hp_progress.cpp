/*
 * Draws a bar over its ground and moves it to the share of `value` in `max`; a maximum of 0 or
 * less counts as empty.
 */
#include "gamecore/scene/hp_progress.h"

#include "gamecore/ui/place.h"

const HpProgress::Options HpProgress::usual;

HpProgress::HpProgress(const Options& options) {
  ui::addChild(*this, make<Sprite>(options.hpbg), at(0, -5));
  progress_ = ui::addChild(*this, ui::newProgress(options.hpgreen), at(0, options.y));
  setScale(options.scale);
}

void HpProgress::updateHp(double value, double max) {
  if (value == curHp_ && max == maxHp_) return;
  const auto share = [](double hp, double of) { return of > 0 ? static_cast<float>(hp / of * 100) : 0; };
  const float before = share(curHp_, maxHp_), now = share(value, max);
  curHp_ = value;
  maxHp_ = max;
  progress_->stopAllActions();
  // In points of a hundred: 80 to 65 runs down, 80 to 75 jumps.
  if (before - now >= 10)
    progress_->moveTo(now, 0.2f);
  else
    progress_->setPercentage(now);
}
