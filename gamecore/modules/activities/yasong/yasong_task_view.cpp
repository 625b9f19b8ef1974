/*
 * Runs the side panel of an escort under way, with the prisoner's health, the time left and an
 * automatic mode that follows him. A repeating tick updates the clock and, in automatic mode,
 * takes one step of the pursuit. A prisoner in the scene is walked to directly; for one out of
 * sight the server is asked for his place, and the answer starts a walk across maps. The model
 * supplies the task, and the panel itself changes none of it.
 */
#include "gamecore/animation/animation_manager.h"
#include "gamecore/common/formats.h"
#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/activities/yasong/yasong_views.h"
#include "gamecore/modules/missions/mission/tracker/tracker_place.h"
#include "gamecore/scene/combat/auto_fight.h"
#include "gamecore/scene/combat/journey.h"
#include "gamecore/scene/elements/monster.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/elements_manager.h"
#include "gamecore/scene/scene_events.h"
#include "gamecore/ui/bound_gold_tip.h"
#include "gamecore/ui/value_line.h"

namespace {

// Finds the player's own prisoner by the owner's id, among the monsters that the scene holds at
// present. Null therefore means out of sight and not that the escort has ended.
const Monster* searchMonster() {
  for (const Monster& monster : ElementsManager::getAll<Monster>())
    if (monster.is(Monster::personalCart) &&
        static_cast<std::int64_t>(monster.mdata.roleid) == DataGlobal.myId)
      return &monster;
  return nullptr;
}

/// False when no way leads there.
bool walkTo(int mapId, MapCell cell) { return !SkillModule::mapMove({.mapId = mapId, .to = cell}); }

}  // namespace

YasongTaskView::YasongTaskView() : SidePanel({.title = "押送囚犯", .size = {280, 240}}) {
  const auto giveUp = [this] {
    // Confirming just sends the request; the task is dropped when the server's reply reaches the
    // controller.
    ui::confirm(
        *this, "是否放弃押送犯人!", [] { ProtoManager::send(m_escort_prisoner_cancel_tos{}); },
        "yasong_giveup");
  };
  form_.left("hpCaption", ui::newLabel("囚犯生命：", {.size = 18}));
  hp_ = form_.centred("hp", ui::newValueBar(100, 100, {.size = {156, 22}}));
  form_.left("rewardsCaption", ui::newLabel("奖励预览：", {.size = 18}));
  if (const YasongRow* row = model_.prisoner())
    form_.left("rewards", newYasongRewards(*row, "#common/goodsBj2.png", false))->setScale(0.7f);
  timeLeft_ = form_.left("time", ui::newValueLine("剩余时间：", "00:00"));
  form_.centred("giveUp",
                make<ui::LblBtnLineView>("放弃押送", giveUp, ui::LineButtonOptions{18, ui::color::red}));
  form_.centred("transferBtn", ui::newBlueButtonSmall("传送到囚犯", {.size = 18, .box = {120, 40}}))
      ->onClick([this] { askToTransfer(); });
  autoBtn_ = form_.centred("autoBtn", ui::newBlueButtonSmall("自动押送", {.size = 18, .box = {106, 40}}));
  // Of the two automatic modes the one pressed last counts.
  autoBtn_->onClick([this] {
    // The fight is left before the escort mode goes on, as the two would steer the player against
    // each other.
    BattleModule::leaveFight();
    setAuto(true);
  });
  listen(EventType::NOTIFY_AUTO_FIGHT, [this](bool on) {
    if (on) setAuto(false);
  });

  listen(EventType::YASONG_CANCEL_AUTO, [this] { setAuto(false); });
  listen(EventType::GAME_NET_DISCONNECT, [this] { setAuto(false); });
  keep(model_.hp_change.listen([this] { updateHp(); }));
  keep(model_.prisonerLocated.listen([this](const m_escort_prisoner_pos_toc& place) {
    // The answer may come after the mode was switched off or the panel hidden, and then it must
    // not move the player. If no way leads to the place, the mode ends.
    if (auto_ && isVisible() && !walkTo(place.map_id, {place.tx, place.ty})) setAuto(false);
  }));
  replaceTracker(*this, PanelOf::escort);
  // Both run once here, so the panel doesn't show its starting values until the first message or
  // tick.
  updateHp();
  tick();
  every(0.2f, [this] { tick(); });
}

void YasongTaskView::updateHp() {
  if (!model_.hasTask()) return;
  // The maximum comes from the monster table and the present health from the task. For a monster
  // without a row the bar stays as it was.
  if (const MonsterVoRow* monster = gameconfig::monsterVO[model_.yasong_info->monster_type])
    hp_->setValue(model_.yasong_info->hp, static_cast<double>(monster->hp));
}

void YasongTaskView::tick() {
  const std::int64_t left = model_.hasTask() ? model_.yasong_info->end_time - GameGlobal.serverTime : 0;
  // Once the time is up or the task is gone, the clock stands still and the automatic mode takes
  // no more steps.
  if (left <= 0) return;
  // The tick runs more often than the seconds change, so the text is set only for a new value. The
  // stored 0 differs from any time left above zero, which makes the first tick write it.
  if (std::exchange(shownSeconds_, left) != left) timeLeft_->setString(GameUtil::getFormatTimes6(left));
  if (auto_ && isVisible()) handleAuto();
}

void YasongTaskView::askToTransfer() {
  const int price = YasongModel::getTransferCost();
  // The confirmed question leads to the bound gold tip, and the transfer request is sent from
  // there.
  const auto pay = [this, price] {
    ui::createBoundGoldTip(*this, price, [] { ProtoManager::send(m_escort_prisoner_transfer_tos{}); });
  };
  ui::createAlertView(*this,
                      {.desc = "是否花费" + HtmlUtil::font(fmt::format("{}绑元", price), ui::color::red, 18) +
                               "传送到犯人身边",
                       .btns = {{"取 消"}, {"确 定", pay}},
                       .dontShowAgain = "yasong_transfer",
                       .price = price,
                       .size = {330, 226}});
}

void YasongTaskView::setAuto(bool on) {
  // Setting the same state again does nothing, so repeated presses don't restart the effect.
  if (std::exchange(auto_, on) == on) return;
  ui::removeSelf(autoEffect_);
  if (on)
    autoEffect_ =
        AnimationManager::showEffect("btn", "btn_short", *autoBtn_, ui::pointIn(*autoBtn_, {0.5f, 0.5f}));
}

void YasongTaskView::handleAuto() {
  constexpr int leash = 4;  // cells
  const MyPlayer& me = ElementsManager::getMyPlayer();
  if (const Monster* prisoner = searchMonster()) {
    // At 5 cells the player walks after him, at 4 he stays where he is.
    if (getGridDistance(me.lastCell, prisoner->lastCell) > leash)
      walkTo(GameGlobal.map.mapId, prisoner->lastCell);
    return;
  }
  // A walking player is left to arrive first. The exchange marks a search as pending, so the
  // following ticks start no second one; as it comes last in the condition, walking doesn't set
  // the mark.
  if (me.isWalkOrRun() || std::exchange(locating_, true)) return;
  after(1, [this] {
    // Cleared as the request goes out, so if no answer comes a later tick can search again.
    locating_ = false;
    ProtoManager::send(m_escort_prisoner_pos_tos{});
  });
}
