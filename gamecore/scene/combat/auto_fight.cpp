/*
 * While automatic fighting is on, a timer runs timerFight five times a second, and each tick takes
 * the first thing that applies: drops, the selected target, gathering, then a new target or the
 * patrol. TO_AUTO_FIGHT reaches handlerAutoFight, which decides whether the switch is allowed, and
 * setAutoFight carries it out. is_pause holds the ticks back during a strike, and isEndedByHand
 * keeps mayFightByItself from starting again what the player has just stopped.
 */
#include "gamecore/scene/combat/auto_fight.h"

#include "gamecore/common/feature.h"
#include "gamecore/common/map_kinds.h"
#include "gamecore/common/travel_ports.h"
#include "gamecore/config/map_ids.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/scene/combat/casting.h"
#include "gamecore/scene/combat/combat_ports.h"
#include "gamecore/scene/combat/manual_attack.h"
#include "gamecore/scene/drop_pickup.h"
#include "gamecore/scene/elements/drops.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/scene_events.h"
#include "gamecore/scene/scene_ports.h"
#include "gamecore/scene/target_choice.h"
#include "gamecore/stores/my_role.h"

using namespace ElementsManager;
using Dispatcher::dispatchEvent;

namespace BattleModule {
namespace {

constexpr const char* tickTimer = "autoFight";
constexpr int outlawPoints = 200;  // of PK; more make an outlaw

// Cleared by the first tick that finds my player no longer striking, so a pause needs no matching
// resume.
bool is_pause = false;
bool isEndedByHand = false;  // and nothing has switched it since

// Null on maps where nothing is gathered; the tick then goes on to attack.
Monster* toGather() {
  const int map = GameGlobal.map.mapId;
  if (map == MapId::silverInstance) return getOneTargetAutoCollect(combatPorts.silverFbMonsterId());
  if (map == MapId::oreCave || (map == MapId::fortressCity && combatPorts.getHaveActivityBox()))
    return getOneTargetAutoCollect();
  return nullptr;
}

void attackOrPatrol(MyPlayer& me) {
  // Taken out as it is read, so the wish holds for one tick. If that monster is not found, this
  // tick patrols, and the next chooses among all targets again.
  const std::optional<int> wanted = std::exchange(DataGlobal.fightMonsterId, std::nullopt);
  Figure* target = wanted ? getOneTargetMonsterById(*wanted) : getOneTargetToAttackByAutoFight().target;
  if (!target) return SkillModule2::autoSearchMonster();
  // The old route is dropped only once there is a target; a patrol keeps walking.
  if (me.isWalkOrRun()) me.clearRoute();
  SkillModule2::randomAttack(target);
}

void timerFight() {
  MyPlayer& me = getMyPlayer();
  // Comes before the pause is cleared, so steering does not use up a pause.
  if (scenePorts.joystickTarget()) return;  // the player steers
  if (DataGlobal.isCouldNotFight || (is_pause && me.isFight())) return;
  is_pause = false;
  if (const Drops* touched = SceneModule::touchedDrop()) return SceneModule::toPickDrop(*touched, true);
  // Unlike the other pickups this one does not return: the tick goes on after picking up what lies
  // under my player in a safe area.
  if (me.safearea())
    if (const Drops* best = getOneDropByDistance(0); best && best->gridPosition() == me.lastCell)
      SceneModule::toPickDrop(*best);
  if (const Drops* drop = getOneDropByDistance(6)) return SceneModule::toPickDrop(*drop);
  // A target already selected goes before gathering and before a new choice.
  if (SkillModule2::checkMyState())
    if (const auto selected = SkillModule2::checkTarget()) return SkillModule2::randomAttack(selected.value);

  // Sent only when this tick has found no drop to pick up and no selected target to attack.
  dispatchEvent(EventType::NO_DROP_PICKUP);
  if (!isAutoFight) return;  // a listener has ended it
  if (const Monster* thing = toGather()) return travelPorts.send_Collect(thing->id);
  attackOrPatrol(me);
}

/// The idle stages and the mirror fights are played to their end.
bool mustGoOn() {
  return !GameGlobal.isTestPlayerMode && GameUtil::isInGuaJiOrPKMap() && !GameUtil::isGuanQiaMap();
}

// The old timer is cleared in both directions, so switching on twice does not leave two running.
// The tests after the event read isAutoFight and not the argument, because a listener may have
// switched it meanwhile.
void setAutoFight(bool on) {
  isAutoFight = on;
  dispatchEvent(EventType::NOTIFY_AUTO_FIGHT, isAutoFight);
  TimerManager::clearTimer(tickTimer);
  if (!isAutoFight) return showAutoFightTip(false);
  dispatchEvent(EventType::REQUEST_MOUNT_DOWN);
  SkillModule::manualSkill = 0;
  SkillModule2::forgetFarTarget();
  showAutoFightTip(true);
  TimerManager::addTimer(tickTimer, timerFight, 0.2);
  // A continued attack would compete with the ticks for the common cooldown.
  SkillModule2::clearContinueTimer();
  // The first tick runs at once instead of after 0.2 seconds.
  timerFight();
}

void handlerAutoFight(std::optional<bool> value) {
  // An event without a value toggles. Where the fight must go on, a running one ignores the
  // request, but starting it is still possible.
  if (!isAutoFight || !mustGoOn()) setAutoFight(value.value_or(!isAutoFight));
  // Only a toggle that ends in off counts as the player's own stop. An explicit false, as
  // leaveFight sends it, leaves the flag false.
  isEndedByHand = !value && !isAutoFight;
}

struct AutoFight : Feature {
  void init() override {
    listen(EventType::TO_AUTO_FIGHT, handlerAutoFight);
    // It ends with the login, also on a map where nothing else can end it.
    hold(storesRenewed().listen([] {
      // Calls setAutoFight directly, since handlerAutoFight would refuse on maps where the fight
      // must go on.
      if (isAutoFight) setAutoFight(false);
    }));
    travelPorts.isAutoFight = [] { return isAutoFight; };
  }
};
const FeatureOf<AutoFight> autoFight{"scene"};

}  // namespace

bool mayFightByItself() { return isAutoFight || (!isEndedByHand && !getMyPlayer().isWalkOrRun()); }

// The target is let go even when the first event is ignored because the fight must go on.
void leaveFight() {
  if (isAutoFight) dispatchEvent(EventType::TO_AUTO_FIGHT, false);
  dispatchEvent(EventType::NOTIFY_ELEMENT_SELECT, nullptr);
}

// Without automatic fighting there is nothing to pause, and an old pause is cleared.
void pauseAutoFight() { is_pause = isAutoFight; }

void resumeAutoFight() {
  is_pause = false;
  if (!isAutoFight) return;
  TimerManager::addTimeOut(
      [] {
        // Asked again, because fighting may have been switched off between the request and the
        // callback.
        if (isAutoFight) timerFight();
      },
      0);
}

bool mayAutoFight(const p_map_role& other) {
  // Zero means no group, and then everybody is a stranger, even another without a group. With 5
  // against 5 the player is spared, with 5 against 6 he is not.
  const auto isStranger = [](auto mine, auto his) { return mine == 0 || mine != his; };
  switch (myRole.pk_mode) {
    case PK_ALL:
      return true;
    case PK_TEAM:
      return isStranger(myRole.team_id, other.team_id);
    case PK_FAMILY:
      return isStranger(myRole.family_id, other.family_id);
    case PK_JUSTICE:
      // Strictly more: 200 points are spared, 201 are not.
      return other.pk_point > outlawPoints;
    case PK_BATTLE:
      return isStranger(myRole.battle_team, other.battle_team);
    // Peace and modes not named above attack no player.
    default:
      return false;
  }
}

// Players go first unless the mode is peace; if none is closer than 7, the general choice decides.
// Distance 6 still counts, 7 does not.
Figure* checkIfTargetNearBy() {
  constexpr int far = 7;
  if (myRole.pk_mode != PK_PEACE)
    if (const Found player = getOnePlayerToAttackByAutoFight(mayAutoFight); player.distance < far)
      return player.target;
  const Found any = getOneTargetToAttackByAutoFight();
  return any.distance < far ? any.target : nullptr;
}

}  // namespace BattleModule
