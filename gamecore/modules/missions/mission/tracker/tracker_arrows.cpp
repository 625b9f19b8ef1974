/*
 * Decides from the main mission's state which marks lie over the tracker's first row, and selects
 * that mission when a mark's time runs out. Events and the tracker ask for an evaluation, which
 * reads mission, level and locks afresh instead of remembering them. Removing a mark also drops
 * its pending selection, so the handlers need no timers of their own to cancel.
 */
#include "gamecore/modules/missions/mission/tracker/tracker_arrows.h"

#include "gamecore/common/device_memory.h"
#include "gamecore/common/popups.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/modules/missions/mission/guide/continuation.h"
#include "gamecore/modules/missions/mission/mission.h"
#include "gamecore/modules/missions/mission/mission_model.h"
#include "gamecore/modules/missions/mission/player_guide_module.h"
#include "gamecore/modules/missions/mission/tracker/main_ui_mission_view.h"
#include "gamecore/modules/missions/mission/tracker/tracker_place.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/stores/role_events.h"
#include "gamecore/ui/ui.h"

using namespace MissionConstant;

namespace {

MissionPtr mainMission() { return MissionModel::getInstance().getMainMission(); }

bool isGuided() {
  return !DataGlobal.newerLock && !MissionController::guaJiGuideState &&
         myRole.level < MissionModel::guideLevelLimit();
}

void selectMainMission() {
  if (const MissionPtr mission = mainMission()) MissionRows::select(*mission);
}

void readAutoRunSwitch() {
  PlayerGuideModule::getInstance().isAutoRunMainMission = GameUtil::getAutoRunMainMission();
}

}  // namespace

TrackerArrows::TrackerArrows(MainUIMissionView& tracker) : Node(MissionRows::area), tracker_(tracker) {
  using namespace EventType;
  const auto listen = [this](auto& event, auto work) { keep(Dispatcher::addEventListener(event, work)); };
  readAutoRunSwitch();
  listen(BREAK_AUTO_FIND_WALK, [this] { evaluateFinished(); });
  listen(REMOVE_MISSION_GUIDE, [this] { removeAll(); });
  listen(MAINUI_MISSION_ROCKET_GUIDE, [this](IdleArrow wanted) { evaluateIdle(wanted); });
  // Only reaching the limit matters here; a level gained below it leaves the marks as they are.
  listen(ROLE_LEVEL_CHANGED, [this] {
    if (myRole.level >= MissionModel::guideLevelLimit()) evaluateIdle(IdleArrow::hide);
  });
  listen(STOP_AUTO_AUTO_RUN_MAIN_MISSION, [this] {
    readAutoRunSwitch();
    evaluateFinished();
    // Showing alone would keep a mark that is already there, along with its old timer. Hiding
    // first makes the wait start over, after the switch has been read again.
    evaluateIdle(IdleArrow::hide);
    evaluateIdle(IdleArrow::show);
  });
}

// The old mark goes before anything is checked, so a call either restarts the wait or leaves no
// finished mark. With the other tab open it only switches to the missions and ends there.
void TrackerArrows::evaluateFinished() {
  removeFinished();
  const MissionPtr mission = mainMission();
  if (!mission || !isGuided() || mission->isHangTask()) return;
  if (mission->current_status != STATUS_FINISH || mission->row->auto_run != 1) return;
  if (!tracker_.showsMissions()) return tracker_.changeViewByChannel(MainUIMissionView::missionTab);

  constexpr int patience = 60;
  ui::removeSelf(idle_);
  finished_ = addMark();
  // Without a configured delay the mission is still selected, after 60 seconds. The idle mark
  // differs: without a delay it only points.
  finished_->after(static_cast<float>(MissionModel::autoRunDelay().value_or(patience)),
                   [this] { selectFinished(); });
}

void TrackerArrows::removeFinished() { ui::removeSelf(finished_); }

// This mark has no timer and merely points. It depends on the lock and the mission's own flag, not
// on the level limit that isGuided applies to the other two.
void TrackerArrows::evaluateHangMap() {
  ui::removeSelf(hangMap_);
  const MissionPtr mission = mainMission();
  if (!mission || DataGlobal.newerLock || mission->isHangTask() || !mission->row->ishangTask_guide) return;
  if (!GameUtil::isGuaJiMap()) return;
  if (!tracker_.showsMissions()) return tracker_.changeViewByChannel(MainUIMissionView::missionTab);
  hangMap_ = addMark();
}

void TrackerArrows::evaluateIdle(IdleArrow wanted) {
  const MissionPtr mission = mainMission();
  const bool due = wanted == IdleArrow::show && mission && mission->current_status != STATUS_FINISH &&
                   isGuided() && !GameUtil::isCopyFBMap() && tracker_.showsMissions() &&
                   !tracker_.isRouteMenuOpen();
  // A request to show also ends up here when a condition fails, so an outdated mark is taken away
  // by the same call.
  if (!due) return ui::removeSelf(idle_);
  // The check for idleness comes as often as the delay ends: starting over each time would never select.
  if (idle_) return;
  idle_ = addMark();
  if (const auto seconds = MissionModel::autoRunDelay())
    idle_->after(static_cast<float>(*seconds), [] {
      // Asked when the time is up, not when the mark appears, because the player may have started
      // something meanwhile.
      if (MissionContinuation::isFreeToGo()) selectMainMission();
    });
}

void TrackerArrows::selectFinished() {
  removeFinished();
  // When something stands in the way, evaluateFinished puts up a new mark with a full new wait, so
  // the attempt repeats. It also checks the mission again, which ends the repetition once that is
  // no longer finished.
  const bool mustWait = PlayerGuideModule::isGuideInView() || !MissionContinuation::isFreeToGo() ||
                        DataGlobal.newerLock || PlayerGuideModule::getInstance().isWelcomeShow ||
                        !ui::isScreenFree();
  mustWait ? evaluateFinished() : selectMainMission();
}

Ref<> TrackerArrows::addMark() {
  // The mark has a fixed place, half a row (32) below the top edge, and points at the first row
  // only while the list is scrolled up.
  tracker_.scrollToTop();
  const auto mark =
      ui::addChildEx(*this, ui::newSpr("ui/13_1.png"), {0.5f, 1}, {0, -MissionRows::rowHeight / 2});
  ui::addChildEx(mark, ui::newSpr("#common/ydjt.png"), {1, 0.5f}, {}, anchored(0, 0.5f))
      ->runAction(
          action::forever(action::sequence(action::moveBy(0.5f, {10, 0}), action::moveBy(0.5f, {-10, 0}))));
  return mark;
}
