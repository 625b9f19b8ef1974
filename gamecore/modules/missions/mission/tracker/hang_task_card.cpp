/*
 * Shows the idle task with its progress and runs its link when touched. Events about missions,
 * maps and guides lead to refresh, which looks the task up again, hides the card if there is none,
 * and otherwise rewrites both texts and decides whether an arrow is due. A touch and the arrow's
 * automatic handler both end in run, so they do the same.
 */
#include "gamecore/modules/missions/mission/tracker/hang_task_card.h"

#include "gamecore/animation/animation_manager.h"
#include "gamecore/common/guide.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/modules/idle/guajiSystem/guaji_system.h"
#include "gamecore/modules/missions/mission/mission.h"
#include "gamecore/modules/missions/mission/mission_descriptions.h"
#include "gamecore/modules/missions/mission/mission_events.h"
#include "gamecore/modules/missions/mission/mission_model.h"
#include "gamecore/modules/missions/mission/player_guide_module.h"
#include "gamecore/ui/ui.h"

using namespace MissionConstant;

namespace {

// The first idle task in the store's order wins; outside the idle map there is none, which hides
// the card.
MissionPtr currentHangTask() {
  if (!MissionModel::isInGuaJiMap()) return nullptr;
  for (const MissionPtr& mission : MissionModel::getInstance().getListMission())
    if (mission->isHangTask()) return mission;
  return nullptr;
}

// With 3 of 10 a running task shows a red "3/10"; a finished one shows its count in green with a
// suffix. Other statuses show no count.
Markup hangTaskProgress(const MissionVO& task) {
  const p_mission_listener counter = task.counter();
  const std::string count = fmt::format("{}/{}", counter.current_num, counter.need_num);
  if (task.current_status == STATUS_INDO) return missionText::red(count);
  return task.current_status == STATUS_FINISH ? missionText::green(count + "(完成)") : Markup();
}

void endAutoAdvanceGuide() {
  // The exchange lowers the flag and tells whether it was up, so the button's tip is removed only
  // once for a guide.
  if (!std::exchange(PlayerGuideModule::getInstance().isGuideAutoChuangGuan, false)) return;
  if (const Ref<>& button = GuaJiSystemController::stageButtons.autoFightBossBtn) ui::removeGuideTip(*button);
}

}  // namespace

HangTaskCard::HangTaskCard() : BaseLayer(ui::Touches::swallowed, {240, 104}) {
  const ui::HtmlOptions look = {
      .width = 220, .size = 18, .color = {0xef, 0xcb, 0x7f}, .align = Align::center};
  ui::addBackground(*this, "#mainui/missionbg.png");
  AnimationManager::showEffect("guaji_mission", "guaji_mission", *this, {120, 52})->setScaleX(240 / 280.0f);
  description_ = ui::addChild(*this, ui::newHtmlLabel("", look), at(120, 80).anchor(0.5f, 0.5f));
  tips_ = ui::addChild(*this, ui::newHtmlLabel("", look), at(120, 37).anchor(0.5f, 0.5f));
  setVisible(false);

  // Changes of level alone are passed over, since the card's texts do not depend on the level.
  listen(EventType::MISSION_LIST_UPDATE, [this](MissionListChange change) {
    if (change == MissionListChange::missions) refresh();
  });
  listen(EventType::CHANGED_MAP_A, [this] {
    // Has to come before refresh, which shows no arrow while this flag is up.
    endAutoAdvanceGuide();
    refresh();
  });
  listen(EventType::GUIDE_CLICK_HANGTASK_LINK, [this] { refresh(); });
  listen(EventType::REMOVE_GUAJI_MISSBG_GUIDE, [this] { ui::removeGuideTip(*this); });
  listen(EventType::UPDATE_AUTO_FIGHT_CHUANG_GUAN_GUIDE, [this] {
    PlayerGuideModule::getInstance().isAutoChuangGuanGuiding ? ui::removeGuideTip(*this) : refresh();
  });
}

void HangTaskCard::onTouchEnded(const Touch& touch) {
  if (containsWorldPoint(touch.location)) run();
}

void HangTaskCard::refresh() {
  // The old arrow goes first, whatever follows, so repeated calls never stack arrows and a hidden
  // card keeps none.
  ui::removeGuideTip(*this);
  task_ = currentHangTask();
  setVisible(task_ != nullptr);
  if (!task_) return;
  description_->setString(Markup::of(std::string(task_->row->HangTaskDesc)));
  tips_->setString(Markup::of(std::string(task_->row->depict)) + hangTaskProgress(*task_));

  const PlayerGuideModule& guide = PlayerGuideModule::getInstance();
  const bool running = task_->current_status == STATUS_INDO;
  // Kills add up by themselves in the idle map, so a running task of this model needs no arrow.
  const bool needsNoTouch = running && task_->row->model == MODEL_IDLE_KILLS;
  if (needsNoTouch || guide.isGuideAutoChuangGuan || guide.isAutoChuangGuanGuiding) return;
  GuideTipOptions arrow = {.touchType = GuideTouch::onTarget, .autoHandler = [this] { run(); }};
  // Copied here, before the options are moved into the tip. A task that can only be accepted gets
  // just the first handler.
  if (running || task_->current_status == STATUS_FINISH) arrow.autoHandler2 = arrow.autoHandler;
  ui::newGuideTip(*this, std::move(arrow));
}

void HangTaskCard::run() {
  // The local pointer keeps the record alive: following the link may change the store, and refresh
  // would then replace task_.
  if (const MissionPtr task = task_) MissionController::onMissionLink(*task);
}
