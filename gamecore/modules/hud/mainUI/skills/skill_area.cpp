/*
 * Lays out the fighting corner once in the constructor and afterwards changes it in answer to
 * events. A tap on the button for automatic fighting and the timed start both send TO_AUTO_FIGHT
 * and leave the button's picture alone; its effects follow NOTIFY_AUTO_FIGHT through
 * showAutoFight, which also ends the timer. A change of map decides anew whether that timer runs.
 * A new skill is led to the button that belongs to it, and its icon flies there on the alert
 * layer.
 */
#include "gamecore/modules/hud/mainUI/skills/skill_area.h"

#include "engine/quick_touches.h"
#include "gamecore/animation/animation_manager.h"
#include "gamecore/common/map_kinds.h"
#include "gamecore/common/system_open.h"
#include "gamecore/config/map_ids.h"
#include "gamecore/config/tables/map_client_vo.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/helper.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/modules/hud/mainUI/round_buttons.h"
#include "gamecore/modules/services/strong/strong_events.h"
#include "gamecore/modules/skills/skill/hotkeys.h"
#include "gamecore/modules/skills/skill/skill_model.h"
#include "gamecore/scene/combat/auto_fight.h"
#include "gamecore/scene/drop_pickup.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/target_choice.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/form.h"
#include "gamecore/ui/notices.h"
#include "gamecore/ui/owner.h"
#include "gamecore/util/clock.h"

namespace {

// The tip comes only when no drop was found; with neither a drop nor a full bag the tap does
// nothing.
void pickUpNearest() {
  if (const Drops* drop = ElementsManager::getOneDropByDistance()) return SceneModule::toPickDrop(*drop);
  if (ElementsManager::isBagTooFull()) ui::showTip("背包已满，不能拾取");
}

Ref<> loopOn(Node& button, std::string_view effect) {
  return AnimationManager::showEffect(effect, effect, button, ui::pointIn(button, {0.5f, 0.55f}));
}

}  // namespace

MainUISkillView::MainUISkillView() {
  const ui::Form form(*this, "MainUISkillView");
  const auto add = [&](auto node, std::string_view key, At place = {}) {
    return form.add(key, std::move(node), place);
  };
  centerBtn_ = add(make<MainUISkillNormalBtn>(SkillRing::radius), "centerBtn", anchored(1, 0));
  ring_ = addChild(make<SkillRing>());
  strongBtn_ = add(ui::newCustomButton({"#mainui/mainui_xinshouzhinan.png"}), "strongBtn");
  strongBtn_->onClick([] { Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_STRONG_LIST_VIEW); });
  strongBtn_->setVisibleEnable(false);
  showRimDot(*strongBtn_, true);
  autoFightBtn_ = add(ui::newCustomButton({"#mainui/mainui_guaji.png"}), "autoFightBtn");
  autoFightBtn_->onClick([this] { toggleAutoFight(); });
  hejiBtn_ = add(make<MainUIHejiBtn>(), "hejiBtn", anchored(1, 0));
  pickBtn_ = add(ui::newSpr("#mainui/mainui_right_down.png"), "pickBtn", anchored(1, 0));
  ui::addChildEx(pickBtn_, ui::newCustomButton({"#mainui/mainui_shiqu.png"}), {0.5f, 0.5f})
      ->onClick(pickUpNearest);
  for (const Ref<>& part : {Ref<>(centerBtn_), Ref<>(autoFightBtn_), Ref<>(hejiBtn_), pickBtn_})
    part->setQuickTouches(true);  // on the ring that depends on what lies there
  // The order matters: showAutoFight ends the timer and removes the hint, so after
  // mapChangeHandler it would undo a start that has just been prepared. Both are called by hand
  // because the listeners below hear only later changes.
  showAutoFight(BattleModule::isAutoFight);
  mapChangeHandler();

  using namespace EventType;
  listen(CHANGED_MAP, [this] { mapChangeHandler(); });
  listen(NOTIFY_AUTO_FIGHT, [this](bool on) { showAutoFight(on); });
  // An empty value is the toggle that a tap sends; the timer sends true and so leaves the player's
  // choice alone. The choice counts as "off" if isAutoFight is false by the time this listener
  // runs.
  listen(TO_AUTO_FIGHT, [this](std::optional<bool> on) {
    if (!on) isLeftToPlayer_ = !BattleModule::isAutoFight && GameUtil::isAutoFightMap();
  });
  listen(HIDE_SHOW_STRONG_BTN, [this](bool isShow) { showStrongBtn(isShow); });
  listen(SKILL_AUTO_LOAD, [this](const NewSkillFlight& skill) { flyNewSkill(skill); });
  listen(MAINUI_SKILL_REFRESH, [this] { hejiBtn_->updateBtn(); });
  // The idle stages fight by themselves, all but the combined skill.
  listen(SHOW_HIDE_MAINUI_SKILL_BTN_VISIBLE, [this](bool isShow) {
    for (const Ref<>& part : {Ref<>(centerBtn_), Ref<>(ring_), pickBtn_}) part->setVisible(isShow);
  });
}

// --- Fighting automatically ---

void MainUISkillView::toggleAutoFight() {
  const bool runs = BattleModule::isAutoFight;
  if (ElementsManager::getMyPlayer().getPlayerMode() == PlayerMode::ON_HOOK_MODE ||
      GameGlobal.map.mapId == MapId::guardDungeon)
    return ui::showTip(runs ? "本地图不能取消自动战斗" : "本地图不能主动点击自动战斗");
  // After a start at 10000 a tap at 10500 is ignored, as 500 is below 800; one at 10800 counts.
  constexpr int reaction = 800;  // milliseconds
  // It has just begun by itself, which is what the tap was meant for.
  if (runs && getTimer() - startedByItself_ < reaction) return;
  Dispatcher::dispatchEvent(EventType::TO_AUTO_FIGHT, std::nullopt);
}

void MainUISkillView::mapChangeHandler() {
  setVisible(!isMiningMap());
  // The timer of the last map must not fire on this one.
  autoStart_.end();
  // The choice is carried from one automatic map to the next; a single other map in between
  // forgets it.
  isLeftToPlayer_ = isLeftToPlayer_ && GameUtil::isAutoFightMap();
  const MapClientVoRow* map = gameconfig::mapClientVO[GameGlobal.map.mapId];
  // Despite its name the column holds seconds, the period of the timer below. A missing row, a
  // zero or the player's own choice means no start.
  const int seconds = map && !isLeftToPlayer_ ? map->isAutoFight : 0;
  if (seconds <= 0) return ui::removeSelf(autoStartHint_);
  if (BattleModule::isAutoFight) return;
  if (!autoStartHint_) autoStartHint_ = loopOn(*autoFightBtn_, "newr_auto_fight");
  // Until somebody has switched it on or off; it turns nobody round who walks elsewhere, be it tap by tap.
  autoStart_ = TimerManager::every(seconds, [this] {
    constexpr double rested = 1.5;  // or his next tap on the ground would end it
    // A check that fails waits for the next period: with 3 seconds, a player who walks at 3 is
    // looked at again at 6. Nothing here stops the timer; showAutoFight does.
    if (ElementsManager::getMyPlayer().isWalkOrRun() || engine::quickTouches::rest() < rested) return;
    startedByItself_ = getTimer();
    Dispatcher::dispatchEvent(EventType::TO_AUTO_FIGHT, true);
  });
}

void MainUISkillView::showAutoFight(bool on) {
  // It is decided, also by a way to another map, which switches it off.
  autoStart_.end();
  ui::removeSelf(autoStartHint_);
  if (!on) return ui::removeSelf(autoFightEffect_);
  // A repeated message finds the effect still there and adds no second one.
  if (!autoFightEffect_) autoFightEffect_ = loopOn(*autoFightBtn_, "autofight");
}

void MainUISkillView::showStrongBtn(bool isShow) {
  constexpr int strongSystem = 65;
  // The level is looked up when the event arrives, so a level reached later shows the button at
  // the next event.
  strongBtn_->setVisibleEnable(isShow && GameUtil::hasOpenLevel(strongSystem));
}

// --- A new skill flies to its place ---

void MainUISkillView::flyNewSkill(const NewSkillFlight& skill) {
  const int id = skill.skill_id;
  if (SkillModel::isTejiSkill(id)) return;
  if (id == SkillModel::getHejiSkillid(myRole.category))
    return fly(skill, *hejiBtn_, [this] { hejiBtn_->updateBtn(); });
  // A hero's skill and one without a hotkey both give 0 and fly to the attack pad.
  const int slot = skill.is_hero ? 0 : Hotkeys::place(id);
  if (slot == 0) return fly(skill, *centerBtn_->button());
  // Turned first, because fly reads the slot's place on the screen at once and would otherwise aim
  // at where it was.
  ring_->bringIntoView(slot);
  fly(skill, ring_->slot(slot));
}

void MainUISkillView::fly(const NewSkillFlight& skill, Node& target, std::function<void()> arrived) {
  // Without a given place the icon starts left of the middle: on a layer 1280 wide at 640 - 200 =
  // 440.
  const Vec2 start =
      skill.pos.value_or(Vec2{LayerManager::alertLayer->getContentSize().width / 2 - 200, 170});
  const Vec2 middle = ui::pointIn(target, {0.5f, 0.5f}), end = target.convertToWorldSpace(middle);
  const auto icon =
      ui::addChild(LayerManager::alertLayer, ui::newSpr(SkillModel::getIconById(skill.skill_id)), at(start));
  // The icon hangs on the alert layer, yet its last steps use a button of this view by reference,
  // so it has to go when the view does.
  ui::closeWith(*this, icon);
  icon->setOpacity(0);
  // The flight takes 0.2 + 0.5 + 0.8 = 1.5 seconds: the path ends 0.2 before the shrinking does,
  // and the burst waits for both.
  icon->runAction(action::sequence(
      action::fadeIn(0.2f), action::delay(0.5f),
      action::parallel(action::bezierTo(0.6f, start + Vec2{200, 150}, end + Vec2{-40, 100}, end),
                       action::scaleTo(0.8f, 0.4f)),
      action::call([&target, middle, arrived = std::move(arrived)] {
        notify(arrived);
        AnimationManager::showEffect("newskill", "newskill", target, middle, {.loop = false, .z = 10});
      }),
      action::removeSelf()));
}
