/*
 * A repeating timer asks ten times a second where the player is waiting, and the wheel follows the
 * answer: it is made at the first place, moved while there is one, and removed when there is none.
 */
#include "gamecore/scene/answer_sign.h"

#include "gamecore/manager/game_global.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/manager/unanswered.h"
#include "gamecore/ui/place.h"
#include "gamecore/ui/sprite.h"
#include "gamecore/util/clock.h"

namespace {

// A tap in vain comes first. Then a map change counts only after 500 milliseconds: at 300 the
// place of the unanswered press is still used, at 600 the middle of the screen.
std::optional<Vec2> placeToWait() {
  static std::int64_t onMap = 0;  // when the player was last on one
  if (!GameGlobal.isMapChanging) onMap = getTimer();
  if (const auto spot = engine::quickTouches::inVain()) return spot;
  if (getTimer() - onMap < 500) return ProtoManager::unanswered::place();
  const Size screen = LayerManager::alertLayer->getContentSize();
  return Vec2{screen.width / 2, screen.height / 2};
}

void showAnswerSign() {
  static Ref<> sign;
  const std::optional<Vec2> place = placeToWait();
  if (!place) return ui::removeSelf(sign);
  // Built once and then only moved, so that the turning does not start anew at every tick.
  if (!sign) {
    sign = ui::addChild(LayerManager::alertLayer, ui::newSpr("other/waiterqq.png"), at(0, 0).z(9999));
    sign->setScale(0.5f);
    sign->runAction(action::forever(action::rotateBy(1.6f, 360)));
  }
  sign->setPosition(LayerManager::alertLayer->convertToNodeSpace(*place));
}

}  // namespace

void startAnswerSign() { TimerManager::addTimer("answerSign", showAnswerSign, 0.1); }
