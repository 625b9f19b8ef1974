/*
 * Carries one guard's inspiring from the choice to the evolution. inspire picks the guard,
 * approach walks to a cell beside it, arrive waits a moment, and beginStriking plays the attack
 * and sends requests at the configured interval. The replies come back through upgrade, which
 * shows the gain and ends the work once the guard has evolved. stop is the way out for
 * interruptions as well, and timer_ holds either the wait or the repeated request, so stopping one
 * timer is enough.
 */
#include "gamecore/modules/bosses/tdBossFB/guard_inspirer.h"

#include "gamecore/common/travel_events.h"
#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/manager/grid.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/bosses/tdBossFB/td_boss_fb_events.h"
#include "gamecore/modules/missions/mission/mission_events.h"
#include "gamecore/scene/elements/monster.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/elements_manager.h"
#include "gamecore/scene/scene_events.h"
#include "gamecore/scene/scene_view.h"
#include "gamecore/ui/ui.h"
#include "native/map_cell_service.h"

namespace {

/// On the side from which the player comes, or next to that cell if it is blocked.
MapCell cellBesideGuard(MapCell guard, int direction) {
  // Indexed by the direction from the player to the guard. For a guard at (10, 10), direction 2
  // gives (9, 10) and direction 0 gives (10, 11).
  constexpr MapCell offsets[] = {{0, 1}, {-1, 1}, {-1, 0}, {-1, 0}, {0, -1}, {1, 0}, {1, 0}, {1, 1}};
  const auto isFree = [](MapCell cell) {
    return MapCellService::getInstance().isSomeArea(cell.tx, cell.ty, MapArea::walkable);
  };
  // The mask keeps the index within the eight entries for any direction.
  const MapCell offset = offsets[direction & 7];
  const MapCell best = {guard.tx + offset.tx, guard.ty + offset.ty};
  if (isFree(best)) return best;
  // Slides along the side already chosen. If (9, 10) is blocked beside a guard at (10, 10), the
  // cells (9, 9) and (9, 11) are next.
  const auto aside = [&](int by) {
    return offset.ty == 0 ? MapCell{best.tx, guard.ty + by} : MapCell{guard.tx + by, best.ty};
  };
  return isFree(aside(-1)) ? aside(-1) : aside(1);
}

}  // namespace

GuardInspirer::GuardInspirer() {
  listen(EventType::TD_PLANT_INSPIRED, [this](const m_td_plant_upgrade_toc& reply) { upgrade(reply); });
  listen(EventType::NOTIFY_ELEMENT_SELECT, [this](Element* element) {
    const auto* monster = dynamic_cast<Monster*>(element);
    const TdFbRow& config = TDBossFBModel::config();
    // Only an empty selection clears the choice. Selecting something that is not a weak or strong
    // guard leaves the earlier one in place.
    if (!element) chosen_.reset();
    if (monster && (monster->getTypeId() == config.help_npc1 || monster->getTypeId() == config.help_npc2))
      chosen_ = {monster->mdata.pos.tx, monster->mdata.pos.ty};
  });

  listen(EventType::SCENE_TOUCH, [this] {
    if (ElementsManager::getMyPlayer().gridPosition() != MapCell{guard_.tx - 1, guard_.ty}) stop();
  });
  for (Event<>* interruption :
       {&EventType::SCENE_CONTROL_TOUCH, &EventType::FIND_WAY, &EventType::BREAK_AUTO_FIND_WALK})
    listen(*interruption, [this] { stop(); });
  listen(EventType::RESUME_NORMAL, [this] {
    if (phase_ != arrived) stop();  // the end of the approach itself is no interruption
  });
}

void GuardInspirer::inspire() {
  const auto& guards = model_.getData().plant_list;
  if (guards.empty()) return ui::showTip("请先放置守卫再进行鼓舞");
  // A second press during a run is ignored, so that guard_ and timer_ are not replaced under it.
  if (isBusy()) return;
  if (!chosen_) {
    const MapCell me = ElementsManager::getMyPlayer().gridPosition();
    const p_plant_info* nearest = model_.nearestToInspire({me.tx, me.ty});
    return nearest ? approach(*nearest) : ui::showTip("当前无可鼓舞的低级守卫");
  }
  // The choice was stored as a cell, so the guard is found again by where it stands.
  const auto guard = std::ranges::find(guards, *chosen_, [](const p_plant_info& one) {
    return MapCell{one.tx, one.ty};
  });
  if (guard == guards.end()) return;
  guard->can_upgrade == TDBossFBModel::cannotBeInspired ? ui::showTip("所选守卫不可鼓舞") : approach(*guard);
}

// May be called in any phase. Timer and phase are cleared before resumeNormal, so if that raises
// RESUME_NORMAL, the listener's second stop finds nothing left to do. A player who already walks
// is left alone, or the new walk would be cut short.
void GuardInspirer::stop() {
  stopTimer(std::exchange(timer_, 0));
  MyPlayer* me = ElementsManager::justGetMyPlayer();
  if (std::exchange(phase_, idle) == inspiring && me && !me->isWalkOrRun()) me->resumeNormal();
}

void GuardInspirer::onExit() {
  stop();
  // The bar hangs in the scene's top layer, not under this node, so it has to be removed by hand.
  ui::removeSelf(bar_);
  BaseLayer::onExit();
}

void GuardInspirer::approach(const p_plant_info& guard) {
  Dispatcher::dispatchEvent(EventType::TO_AUTO_FIGHT, false);  // it would walk elsewhere
  // A copy, because the model's list may change while the player walks and strikes.
  guard_ = guard;
  MyPlayer& me = ElementsManager::getMyPlayer();
  const MapCell home = {guard.tx, guard.ty};
  const MapCell goal = cellBesideGuard(home, getDirectionByGrid(me.gridPosition(), home));
  // Already in place, so there is no walk whose end could call back.
  if (goal == me.gridPosition()) return arrive();
  // The callback may come after this layer is gone or after stop has reset the phase; in both
  // cases the arrival is ignored.
  const auto onArrival = [self = refTo(*this)] {
    if (self && self->phase_ == approaching) self->arrive();
  };
  // The phase changes only if there is a path. The callback must come after this call has
  // returned, since it does nothing until the phase is approaching.
  if (!me.runToPoint(goal.tx, goal.ty, {.considerEnd = true, .callBack = onArrival}).empty())
    phase_ = approaching;
}

void GuardInspirer::arrive() {
  phase_ = arrived;
  // Kept in timer_, so that stop during this half second prevents the strike.
  timer_ = after(0.5f, [this] { beginStriking(); });
}

void GuardInspirer::beginStriking() {
  MyPlayer& me = ElementsManager::getMyPlayer();
  me.startPlay(AnimationManager::ACTION_ATTACK,
               getDirectionByGrid(me.gridPosition(), {guard_.tx, guard_.ty}));
  phase_ = inspiring;
  // speed is in milliseconds: 1500 sends a request every 1.5 seconds. The one-shot timer has fired
  // by now, so its id may be overwritten.
  timer_ = every(static_cast<float>(TDBossFBModel::config().speed) / 1000,
                 [this] { ProtoManager::send(m_td_plant_upgrade_tos{guard_.id}); });
}

void GuardInspirer::upgrade(const m_td_plant_upgrade_toc& reply) {
  constexpr int evolved = 2;
  // The gain is shown before the check for evolution, so the last strike is drawn too, provided
  // the model still knows the guard.
  if (const p_plant_info* guard = model_.getDefend(reply.id)) showGain(*guard);
  if (reply.upgrade != evolved) return;
  if (const auto* rank = gameconfig::monsterVO[reply.plant_type_id])
    BroadcastMessage::addBottomMsg(fmt::format("在你的“鼓舞”下 低级守卫进化为{}", rank->displayName));
  // The evolved guard is no longer the choice, so the next press looks for the nearest one.
  chosen_.reset();
  ui::removeSelf(bar_);
  stop();
}

void GuardInspirer::showGain(const p_plant_info& guard) {
  const TdFbRow& config = TDBossFBModel::config();
  Node& air = *SceneView::getInstance().topLayer;
  const Vec2 head = gridToPixel(guard.tx, guard.ty) + Vec2{0, 187};

  // Replies can come faster than the animation ends; the old number goes first so that they do not
  // pile up.
  ui::removeSelf(flyText_);
  flyText_ = ui::addChild(air, ui::newSpr("#hwn/2_4.png"), at(head - Vec2{0, 30}));
  ui::addChildEx(flyText_, ui::newLabelAtlas(config.each_exp, "number/jiaxuenum.png", {19, 26}), {0.5f, 0.5f},
                 {}, anchored(0.5f, 0.5f));
  flyText_->runAction(action::sequence(
      action::parallel(action::moveTo(0.08f, head + Vec2{0, 50}), action::scaleTo(0.06f, 1.2f)),
      action::moveBy(0.08f, {0, -10}),
      action::parallel(action::moveBy(0.08f, {0, -30}), action::scaleTo(0.05f, 0.8f)), action::fadeOut(0.2f),
      action::removeSelf()));

  ui::removeSelf(bar_);
  // An exp of 30 out of 120 fills 25 percent; the clamp holds a surplus at 100.
  const float percent =
      std::clamp(100.0f * static_cast<float>(guard.exp) / static_cast<float>(config.max_exp), 0.0f, 100.0f);
  bar_ = ui::addChild(air,
                      ui::newProgress("#dungeon/progressGreen_fml.png",
                                      {.percent = percent, .background = "#dungeon/progressGrey_fml.png"}),
                      at(head - Vec2{0, 60}));
  // Goes by itself after three seconds without a further reply; a new reply replaces the bar and
  // its delay.
  bar_->runAction(action::sequence(action::delay(3), action::removeSelf()));
}
