/*
 * Carries one ladder's server replies into its model and tells the player the outcome. Both reply
 * handlers run accepts first, because the model indexes by the record's hero number. The remaining
 * methods register listeners that ask for the records again or recompute red points. initLadder
 * has to set rules_ before any of this runs, since each method reads it.
 */
#include "gamecore/modules/growth/ladder/ladder.h"

#include "gamecore/common/common_events.h"
#include "gamecore/common/link_view.h"
#include "gamecore/log/log.h"
#include "gamecore/modules/characters/role/role.h"
#include "gamecore/modules/growth/growth_widgets.h"
#include "gamecore/modules/hud/mainUI/main_screen_events.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/role_events.h"

void LadderController::takeRecords(std::vector<p_wing_property> records) {
  // A bad record is dropped alone, and the other characters keep theirs.
  std::erase_if(records, [this](const p_wing_property& record) { return !accepts(record); });
  rules_->model.setInfor(records);
}

void LadderController::takeResult(const p_wing_property& record, LadderResult result, int addedBless) {
  LadderModel& model = rules_->model;
  const bool refused = result == LadderResult::refused;
  // While waysToGet_ still holds a window, further refusals do not open another.
  if (refused && !waysToGet_)
    waysToGet_ = ui::showNewGetWayView2(ui::noWindow(), {.itemId = model.getUpgradeCost()});
  // The stored record stays untouched, but listeners still hear of the attempt, so an automatic
  // loop can stop. hero_seq counts from 0 and the signal from 1: hero_seq 2 is announced as
  // character 3.
  if (refused || !accepts(record)) return model.answered.emit(record.hero_seq + 1, LadderResult::refused);

  model.updateInforBySuccessUpgrade(record, result);
  if (result == LadderResult::bless) {
    ui::showTip(HtmlUtil::font(fmt::format("{}经验+{}", rules_->name, addedBless), "#bcb3a2", 18));
  } else if (result == LadderResult::star) {
    GrowthWidgets::showSuccess(fmt::format("{}升星成功", rules_->name));
  } else if (result == LadderResult::level) {
    GrowthWidgets::showSuccess(fmt::format("{}进阶成功", rules_->name));
    // Sent for a new level only; a new star within the level is not announced.
    Dispatcher::dispatchEvent(EventType::OPEN_ACTIVITY_VIEW_UP_LEVEL, {rules_->type, record.level});
  }
  RoleController::playRoleLevelUpEffect();
}

bool LadderController::accepts(const p_wing_property& record) const {
  if (rules_->model.isValid(record)) return true;
  // The first character's gate key labels the ladder in the log, whichever character the record
  // belongs to.
  Log::warn("growth", "{}: skipped hero {} at level {}, star {}, blessing {}", rules_->model.gateOf(1),
            record.hero_seq, record.level, record.star, record.bless);
  return false;
}

void LadderController::keepRecordsCurrent() {
  onGameEnter(rules_->requestInfo);
  listen(EventType::ON_ADD_HERO, rules_->requestInfo);  // without a record his page has no buttons
}

void LadderController::followRedPoints() {
  LadderModel& model = rules_->model;
  // The lambdas outlive this method; model refers to the object named in the static rules table,
  // not to a local.
  const auto recompute = [&model] { model.changeNotice(); };
  hold(
      BagModel::getInstance().getKindOfGoodsModelByTypeid(model.getUpgradeCost())->changed.listen(recompute));
  // A gate may have opened.
  listen(EventType::ROLE_LEVEL_CHANGED, recompute);
  listen(EventType::CHANGE_GUA_JI_ROUND, recompute);
  // changeNotice counts only characters that are open, so a new one can add a red point.
  listen(EventType::ON_ADD_HERO, recompute);
  listen(EventType::SYSTEM_ZERO_TIME, recompute);
  hold(RolePanel::addNotice(rules_->menuKey, [&model] { return model.hasNotice(); }));
}
