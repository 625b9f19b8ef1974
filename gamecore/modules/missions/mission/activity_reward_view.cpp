/*
 * Puts up a small note that names the current map and offers a button to the daily instance
 * window. show builds the view and hangs it on the window layer. Both buttons take the note away,
 * and the claim button then opens the other window, where the reward itself is to be fetched.
 */
#include "gamecore/modules/missions/mission/activity_reward_view.h"

#include "gamecore/common/button_effects.h"
#include "gamecore/common/game_names.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/modules/instances/dailyFB/daily_fb_events.h"
#include "gamecore/ui/ui.h"

Ref<ActivityRewardView> ActivityRewardView::show() {
  auto view = make<ActivityRewardView>();
  view->setAnchorUsed(true);
  return ui::addChildEx(*LayerManager::windowLayer, std::move(view), {0, 0.5f}, {}, anchored(0, 0.5f).z(10));
}

ActivityRewardView::ActivityRewardView() : BaseLayer(ui::Touches::swallowed, {290, 210}) {
  const ui::Form form(*this, "ActivityRewardView");
  ui::addBackground(*this, "#common/bg5.png");
  form.add("l0", ui::newLabel("副本奖励", {.color = ui::color::orange4}));
  // The name is read once, here, so the note must be made while the map in question is still the
  // current one.
  form.add("l1",
           ui::newLabel(GameUtil::getMapName(GameGlobal.map.mapId), {.size = 18, .color = ui::color::green}));
  form.add("l2", ui::newLabel("挑战结束，奖励尚未领取", {.size = 18}));
  form.add("cbtn", ui::newSmallCloseButton())->onClick([this] { removeFromParent(); });
  const auto claim = form.add("bbtn", ui::newBlueButton("前往领取", {.size = 18}));
  GameUtil::addLingQuEffToBtn(*claim);
  claim->onClick([this] {
    // The dispatch that follows uses no member, so it does not depend on the view once that has
    // left its parent.
    removeFromParent();
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_DAILY_FB_VIEW);
  });
}
