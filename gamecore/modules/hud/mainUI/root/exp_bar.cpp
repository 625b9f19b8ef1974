/*
 * Keeps a bar, a light at its tip and a text in step with the role's experience. The text jumps to
 * the new values at once, while the bar and the light run there. A gain within a level is one run;
 * a gain of levels is a chain of full runs that ends at the current value, and passesLevels_ keeps
 * other events from breaking into that chain.
 */
#include "gamecore/modules/hud/mainUI/root/exp_bar.h"

#include "gamecore/config/tables/level_vo.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/place.h"
#include "gamecore/ui/sprite.h"

namespace {

// Caps the full runs after the first, so that a jump from level 10 to 50 plays 3 of them and not
// 39.
constexpr int mostFullRuns = 3;

/// 0 at the highest level.
std::int64_t expNeeded(int level) {
  const LevelVoRow* row = gameconfig::levelVO[level];
  return row ? row->exp : 0;
}

// Without a need, as at the highest level, this gives 100 and avoids a division by zero.
double expPercent(double exp, int level) {
  const auto need = static_cast<double>(expNeeded(level));
  return need > 0 ? exp * 100 / need : 100;
}

// The defaults are read anew at each call. The clamp is for the bar alone: the text may say 120%
// while the bar stops at 100.
float barPercent(double exp = myRole.exp, int level = myRole.level) {
  return static_cast<float>(std::clamp(expPercent(exp, level), 0.0, 100.0));
}

// The time shrinks with the distance to the end: 0.75 for 25 percent, 0 for 100.
float secondsFor(float percent) { return (100 - percent) / 100; }

}  // namespace

MainUIExpBar::MainUIExpBar() {
  auto track = ui::newSpr("#common/expbj.png");
  setContentSize(track->getContentSize());
  setAnchorUsed(true);
  ui::addChildEx(*this, std::move(track), {0.5f, 0.5f});
  bar_ = ui::addChildEx(*this, ui::newProgress("#common/exp.png", {.percent = barPercent()}), {0.5f, 0.5f});
  ui::addChildEx(*this, ui::newSpr("#common/expProgressbg.png"), {0.5f, 0.5f});
  light_ = ui::addChild(bar_, ui::newSpr("other/circle.png"));
  light_->setVisible(false);
  text_ = ui::addChildEx(*this, ui::newLabel("", {.size = 14, .color = ui::color::white, .stroke = true}),
                         {0.5f, 0.5f}, {0, 1});
  showText();

  listen(EventType::MAP_ENTER, [this] {  // maybe after a reconnection, with other values
    showText();
    if (!passesLevels_) run(0, barPercent(), 0);
  });
  listen(EventType::ROLE_EXP_CHANGED, [this](const ExpChange& change) { expChanged(change); });
  listen(EventType::ROLE_LEVEL_CHANGED, [this](const LevelChange& change) { levelChanged(change); });
}

void MainUIExpBar::showText() {
  text_->setString(fmt::format("({:.0f}/{}){:.0f}%", myRole.exp, expNeeded(myRole.level),
                               std::floor(expPercent(myRole.exp, myRole.level))));
}

void MainUIExpBar::expChanged(const ExpChange& change) {
  showText();
  // A run through levels ends at the newest value by itself.
  if (passesLevels_ || change.lvGap > 0) return;
  run(barPercent(change.oldValue), barPercent(), secondsFor(barPercent()));
}

void MainUIExpBar::levelChanged(const LevelChange& change) {
  showText();
  if (change.oldValue >= myRole.level) return;
  const float before = barPercent(change.oldExp, change.oldValue);
  // At the highest level nothing is needed, so there is no value to run on to and the bar fills
  // just once.
  passesLevels_ = expNeeded(myRole.level) > 0;
  if (passesLevels_)
    runFull(before, std::min(myRole.level - change.oldValue - 1, mostFullRuns));
  else
    run(before, 100, secondsFor(before));
}

// From level 10 to 12, further is 1: level 10 fills up, level 11 runs from 0 to 100, then the last
// run goes to the share reached in level 12, read only at that moment.
void MainUIExpBar::runFull(float from, int further) {
  run(from, 100, secondsFor(from), [this, further] {
    bar_->setPercentage(0);
    if (further > 0) return runFull(0, further - 1);
    passesLevels_ = false;
    run(0, barPercent(), secondsFor(barPercent()));
  });
}

// Only the light starts at from; the bar moves on from where it stands. Old actions are stopped
// first, or an earlier hide could put out the light during this run.
void MainUIExpBar::run(float from, float to, float seconds, std::function<void()> done) {
  bar_->moveTo(to, seconds, std::move(done));
  light_->stopAllActions();
  light_->setVisible(seconds > 0);
  light_->setPosition(ui::pointIn(*bar_, {from / 100, 0.5f}));
  light_->runAction(
      action::sequence(action::moveTo(seconds, ui::pointIn(*bar_, {to / 100, 0.5f})), action::hide()));
}
