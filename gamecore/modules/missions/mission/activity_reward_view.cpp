#include "gamecore/modules/missions/mission/activity_reward_view.h"

#include "engine/canvas.h"
#include "gamecore/common/button_effects.h"
#include "gamecore/common/game_names.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/modules/instances/dailyFB/daily_fb_events.h"
#include "gamecore/ui/ui.h"

Ref<ActivityRewardView> ActivityRewardView::show() {
  auto view = make<ActivityRewardView>();
  view->setAnchorUsed(true);
  const float middle = engine::canvas::size().height / 2 / LayerManager::windowScale;
  return ui::addChild(*LayerManager::windowLayer, std::move(view), at(0, middle).anchor(0, 0.5f).z(10));
}

ActivityRewardView::ActivityRewardView() : BaseLayer(ui::Touches::swallowed, {290, 210}) {
  const Layout layout("ActivityRewardView");
  ui::addBackground(*this, "#common/bg5.png");
  ui::addChildAuto(layout, *this, ui::newLabel("副本奖励", {.color = ui::color::orange4}), "l0");
  ui::addChildAuto(
      layout, *this,
      ui::newLabel(GameUtil::getMapName(GameGlobal.map.mapId), {.size = 18, .color = ui::color::green}),
      "l1");
  ui::addChildAuto(layout, *this, ui::newLabel("挑战结束，奖励尚未领取", {.size = 18}), "l2");
  ui::addChildAuto(layout, *this, ui::newSmallCloseButton(), "cbtn")->onClick([this] { removeFromParent(); });
  const auto claim = ui::addChildAuto(layout, *this, ui::newBlueButton("前往领取", {.size = 18}), "bbtn");
  GameUtil::addLingQuEffToBtn(*claim);
  claim->onClick([this] {
    removeFromParent();
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_DAILY_FB_VIEW);
  });
}
