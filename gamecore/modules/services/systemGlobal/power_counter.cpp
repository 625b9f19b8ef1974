/*
 * Plays the counter of the combat power: a label runs through the steps of parseNum() in 0.7
 * seconds, then a badge with the rise slides up, and 1.5 seconds later the whole node removes
 * itself. One static reference holds the node, so that a new call can take away the counter before
 * it.
 */
#include "gamecore/animation/animation_manager.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/modules/services/systemGlobal/growth_effects.h"
#include "gamecore/ui/ui.h"

namespace GrowthEffects {
namespace {

void showRiseBadge(Node& counter, float x, std::int64_t rise) {
  const auto badge = ui::addChild(counter, ui::newSpr("#hwn/2_4.png"), at(x, -30).anchor(0, 0.5f));
  const auto digits =
      ui::addChild(badge, ui::newLabelAtlas(rise, "number/jiaxuenum.png", {19, 26}), at(20, 9).anchor(0, 0));
  ui::addChild(badge, ui::newSpr("#common/8_1.png"), at(20 + digits->getContentSize().width + 20, 22));
  badge->runAction(action::moveBy(0.2f, {0, 43}));
}

}  // namespace

void showPowerChangedEffect(std::int64_t total, std::int64_t rise) {
  static Ref<> counter;
  ui::removeSelf(counter);
  // Placed after the removal, so a loss clears a running counter without starting another. A rise
  // of 0 still plays.
  if (rise < 0) return;
  counter = ui::addChild(LayerManager::alertLayer, ui::newNode({200, 30}),
                         at(static_cast<float>(GameGlobal.winWidth) / 2 - 280, 170).anchor(0.5f, 0).z(100));
  // The ground keeps the number readable over a window.
  const float digits = 17 * static_cast<float>(std::to_string(total).size());
  ui::addChild(counter, ui::new9Spr("#common/tipsBg.png", {digits + 112, 42}),
               at(-30, 13).anchor(0, 0.5f).z(-1));
  AnimationManager::showEffect("zhanli", "zhanli", *counter, {80, 10}, {.loop = false});
  const auto label = ui::addChild(counter, ui::newLabelAtlas(0, "number/mainui_power.png", {17, 27}),
                                  at(70, 13).anchor(0, 0.5f));
  // There are more steps than frames, so the time says which one is shown.
  const auto roll = [label, steps = parseNum(total)](float share) {
    // With 10 steps a share of 0.55 shows index 5. A share of 1 gives 10, one past the end, which
    // the next line brings back to the last step.
    const auto step = static_cast<std::size_t>(share * static_cast<float>(steps.size()));
    label->setString(std::to_string(steps[std::min(step, steps.size() - 1)]));
  };
  const auto finish = [label, rise] {
    showRiseBadge(*label->getParent(), label->getPositionX() + label->getContentSize().width + 15, rise);
  };
  counter->runAction(action::sequence(action::progress(0.7f, 0, 1, roll), action::call(finish),
                                      action::delay(1.5f), action::removeSelf()));
}

// Each place counts up to its digit while the lower places are already final: 203 gives 1, 2, 3,
// then 13, 23 and so on to 93, then 103 and 203.
std::vector<std::int64_t> parseNum(std::int64_t total) {
  // The result is never empty, which the roll relies on when it takes size() - 1.
  if (total <= 0) return {0};
  std::vector<std::int64_t> steps;
  for (std::int64_t unit = 1;; unit *= 10) {
    const std::int64_t digit = total / unit % 10, below = total % unit;
    // A zero rolls once round.
    for (int shown = 1; shown <= (digit == 0 ? 9 : digit); ++shown) steps.push_back(below + shown * unit);
    // The test comes before unit grows, so unit never exceeds the total and cannot overflow.
    if (total / unit < 10) return steps;
  }
}

}  // namespace GrowthEffects
