// A small turning wheel where the player has pressed something, while the server's answer is on its way.
#include "gamecore/common/feature.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/manager/unanswered.h"
#include "gamecore/ui/place.h"
#include "gamecore/ui/sprite.h"

namespace {

void showAnswerSign() {
  static Ref<> sign;
  const std::optional<Vec2> place = ProtoManager::unanswered::place();
  if (!place) return ui::removeSelf(sign);
  if (!sign) {
    sign = ui::addChild(LayerManager::alertLayer, ui::newSpr("other/waiterqq.png"), at(0, 0).z(9999));
    sign->setScale(0.5f);
    sign->runAction(action::forever(action::rotateBy(1.6f, 360)));
  }
  sign->setPosition(LayerManager::alertLayer->convertToNodeSpace(*place));
}

struct AnswerSign : Feature {
  void init() override { TimerManager::addTimer("answerSign", showAnswerSign, 0.1); }
};
const FeatureOf<AnswerSign> registered{"scene"};

}  // namespace
