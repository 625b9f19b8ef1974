/*
 * Builds the shared frame of an instance's side panel: a rule button that is hidden while its text
 * is empty, removal once the current map is no longer mapId_, and a countdown.
 */
#include "gamecore/modules/instances/boss/boss_base_view.h"

#include "gamecore/manager/core_events.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/instances/boss/boss_events.h"
#include "gamecore/modules/instances/boss/boss_model.h"
#include "gamecore/ui/help.h"
#include "gamecore/ui/place.h"

BossBaseView::BossBaseView(ui::SidePanelOptions options)
    : SidePanel(std::move(options)), mapId_(GameGlobal.map.mapId) {
  rulebtn_ = ui::addChildEx(layer(), ui::newWenHaoButton(), {1, 1}, {-24, -20});
  rulebtn_->onClick([this] { openRule(); });
  showHideRuleBtn(false);
  listen(EventType::CHANGED_MAP_A, [this] {
    if (GameGlobal.map.mapId != mapId_) removeFromParent();
  });
}

void BossBaseView::setRule(Markup text) {
  ruleStr_ = std::move(text);
  showHideRuleBtn(!ruleStr_.empty());
}

void BossBaseView::openRule() const {
  if (!ruleStr_.empty()) ui::showRuleDesc({.desc = ruleStr_});
}

// The stored end may belong to an earlier map and then lies in the past, so only a future one is
// taken here. Later pushes are taken as they come.
void BossBaseView::followSpareTime() {
  const int end = BossModel::getInstance().getSpareTime().countdown;
  if (end > GameGlobal.serverTime) setEndTime(end);
  listen(EventType::UPDATE_SPARE_TIME, [this](const m_map_option_toc& push) { setEndTime(push.countdown); });
}
