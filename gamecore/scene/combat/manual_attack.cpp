/*
 * Turns a picked target or a chosen skill into single attacks and repeats them by a timer.
 * manualAttack and manualToAttack1 are the ways in; both can end in attack, which checks the
 * target, picks the skill, and strikes at once or walks up first. The choice travels in
 * manualSkill: a chosen skill or the timer sets it, and the next attack outside automatic fighting
 * uses it up. The timer's mere existence means that the attack continues, and it needs a locked
 * target to go on.
 */
#include "gamecore/scene/combat/manual_attack.h"

#include "gamecore/common/map_kinds.h"
#include "gamecore/common/travel_ports.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/scene/combat/attack.h"
#include "gamecore/scene/combat/auto_fight.h"
#include "gamecore/scene/combat/class_orders.h"
#include "gamecore/scene/combat/journey.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/scene_events.h"
#include "gamecore/scene/scene_module.h"
#include "gamecore/scene/target_choice.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/notices.h"

using namespace ElementsManager;
using BattleModule::isAutoFight;
using BattleModule::toFight;

namespace SkillModule {
namespace {

constexpr const char* manualTimer = "continuemattacktimer";
// Strongest first: getHighestYiHuoSkill takes the first that fits and falls back to the last.
constexpr int strangeFires[] = {HUI_MIE_HUO_LIAN, FO_NU_HUO_LIAN, QING_MING_YOU_YAN, TIAN_DI_FU_TI};
constexpr int castUnchecked[] = {CISHAJIANFA, BANYUEJIANFA, LIEHUOJIANFA, MOFADUN, ZHIYUSHU};

/// How a chosen skill finds its target, and what becomes of it without one.
struct Aiming {
  int skill;
  enum { self, lockedOnly, nearest, toChargeAt } target;
  enum { onSelf, ahead, farAhead, refused } otherwise = onSelf;
  bool waits = false;  // does nothing within the common cooldown
};
// A skill without a row does nothing in manualToAttack, unless it was handled before the lookup,
// as the three switched strikes are.
constexpr Aiming aimings[] = {
    {JIBENJIANFA, Aiming::nearest, Aiming::ahead, true},
    {YEMANCHONGZHUANG, Aiming::toChargeAt, Aiming::ahead, true},
    {SHI_ZI_HONG, Aiming::self},
    {ANYINGTUXI, Aiming::toChargeAt, Aiming::refused, true},
    {LEIDIANSHU, Aiming::nearest, Aiming::farAhead, true},
    {MOFADUN, Aiming::self},
    {DIYULEIGUANG, Aiming::lockedOnly, Aiming::onSelf},
    {HUOQIANGSHU, Aiming::lockedOnly, Aiming::farAhead},
    {KANGJUHUOHUAN, Aiming::lockedOnly, Aiming::farAhead},
    {BINGPAOXIAO, Aiming::nearest, Aiming::farAhead, true},
    {MEITIANHUO, Aiming::nearest, Aiming::refused, true},
    {LINGHUNHUOFU, Aiming::lockedOnly, Aiming::farAhead, true},
    {ZHAOHUANSHU, Aiming::self},
    {DAOLILEIGUANG, Aiming::lockedOnly, Aiming::onSelf},
    {ZHIYUSHU, Aiming::self},
    {DU, Aiming::nearest, Aiming::farAhead, true},
    {QUNLIZHIYUESHU, Aiming::lockedOnly, Aiming::farAhead},
    {SHIXUESHU, Aiming::nearest, Aiming::refused},
};

// Class 2 gives 201; manualToAttack relies on the same scheme when it divides an id by 100.
int basicSkill() { return DataGlobal.myCategory * 100 + 1; }
Figure* lockedFigure() { return dynamic_cast<Figure*>(getLockTarget()); }

void refreshBar(Figure& target) {
  if (auto* monster = dynamic_cast<Monster*>(&target)) monster->updateCurrentHp(monster->mdata.hp);
}

// A figure that is no monster is taken for a player without a check. Camp 0 means none, so two
// figures with 0 are not of one camp.
bool isOfMyCamp(const Figure& figure) {
  const auto* monster = dynamic_cast<const Monster*>(&figure);
  const int camp =
      monster ? monster->mdata.battle_team : static_cast<const Player&>(figure).mdata.battle_team;
  return camp != 0 && camp == getMyPlayer().mdata.battle_team;
}

/// False: it is none of the warrior's three strikes that are switched instead of cast.
bool switchOver(const CombatSkill& skill) {
  const char* name = skill.sid == CISHAJIANFA    ? "裂地斩"
                     : skill.sid == BANYUEJIANFA ? "刀剑无双"
                     : skill.sid == LIEHUOJIANFA ? "焚天之剑"
                                                 : nullptr;
  if (!name) return false;
  NotifyOnScreen::add(fmt::format("{}{}", skill.opened ? "关闭" : "开启", name));
  Dispatcher::dispatchEvent(EventType::SKILL_OPEN, {skill.sid, !skill.opened});
  return true;
}

void timerCommonFight() {
  if (getMyPlayer().isDead) return clearContinueTimer();
  // Returns before manualSkill is touched, so a choice made during the cooldown waits for a later
  // tick.
  if (BattleModule::isInCommonCool()) return;
  Figure* target = lockedFigure();
  if (!target || isOfMyCamp(*target)) return clearContinueTimer();
  if (DataGlobal.myCategory == 1 && manualSkill == 0)
    if (const CombatSkill* strike = switchedOnStrike(true)) manualSkill = strike->sid;
  attack(*target);
}

Figure* targetFor(const Aiming& aiming) {
  if (Figure* locked = lockedFigure()) return locked;
  if (aiming.target == Aiming::nearest) return getOneTargetByDisControl();
  return aiming.target == Aiming::toChargeAt ? getOneTargetOutSideByDisControl(6) : nullptr;
}

void castWithoutTarget(const Aiming& aiming, const CombatSkill& skill) {
  if (aiming.otherwise == Aiming::onSelf) return toFight(skill, &getMyPlayer());
  if (aiming.otherwise != Aiming::refused)
    return emptyAttack(skill, aiming.otherwise == Aiming::ahead ? 1 : 4);
  // manualToAttack may have stored the refused skill already; left there, it would be used by the
  // next attack.
  manualSkill = 0;
  NotifyOnScreen::add(skill.sid == MEITIANHUO ? "该技能不能空放" : "该技能不可空放");
}

/// Tells the main screen whom my player attacks. False: the PK mode spares him.
bool takeAsTarget(Figure& target) {
  const auto* monster = dynamic_cast<Monster*>(&target);
  if (myRole.pk_mode == PK_PEACE && target.eletype == TYPE_PLAYER) {
    NotifyOnScreen::add("和平模式不允许攻击其他玩家");
    clearLockedTarget();
    return false;
  }
  // The attack itself still goes through, but with lock and timer gone it isn't kept up.
  if (myRole.pk_mode == PK_PEACE && monster && monster->mdata.roleid > 0) {
    clearLockedTarget();
    clearContinueTimer();
  }
  const bool friendly = myRole.pk_mode == PK_BATTLE && monster && isOfMyCamp(target);
  if (friendly) clearLockedTarget();
  const bool ordinary = monster && monster->mtype && monster->mtype->displayColor != Monster::bossColor;
  Dispatcher::dispatchEvent(EventType::SELECT_ELEMENT_CHANGED, {target.eletype, target.id, ordinary});
  return !friendly;
}

SkillChoice chosenOrBasic(Figure& target) {
  // Uses the choice up, usable or not, so the attack after it falls back to the basic skill.
  const CombatSkill* chosen = usable(std::exchange(manualSkill, 0));
  if (chosen && chosen->sid == SHI_ZI_HONG) return {chosen, &getMyPlayer(), true};
  return {chosen ? chosen : usable(basicSkill()), &target};
}

WalkOptions upTo(const Element& element, int distance, std::function<void()> arrived) {
  // Only what can walk away is followed.
  const ElementId followed = dynamic_cast<const Figure*>(&element) ? element.id : 0;
  return {.distance = distance, .eleType = element.eletype, .id = followed, .callBack = std::move(arrived)};
}

}  // namespace

void manualAttack(Figure& target) {
  if (target.isDead) return;
  lockedTarget = target.ref();
  refreshBar(target);
  // Under automatic fighting a pick changes only the lock and the bar; neither an attack nor the
  // timer starts here.
  if (isAutoFight) return;
  attack(target);
  // Started after the first attack. If takeAsTarget has refused the target, the lock is gone and
  // the timer ends itself at a later tick.
  if (!continuesAttack() && !DataGlobal.isCouldNotMove)
    TimerManager::addTimer(manualTimer, timerCommonFight, 0.15);
}

void manualToAttack1(int skillId) {
  if (DataGlobal.isCouldNotFight) return ui::showTip("目前无法攻击");
  const CombatSkill* skill = learned(skillId);
  if (!skill) return;
  const SkillCheck check = std::ranges::count(castUnchecked, skillId) ? SKILL_OK : checkSkill(skill);
  if (check == SKILL_NO_MP) NotifyOnScreen::add("技能所需魔法值不够");
  if (check != SKILL_OK) return;
  // While the timer runs nothing is cast here: a strike is switched, and another skill is left in
  // manualSkill for timerCommonFight.
  if (continuesAttack()) {
    if (!switchOver(*skill)) manualSkill = skillId;
    return;
  }
  manualToAttack(skillId);
  const bool basic = skillId == JIBENJIANFA || skillId == LEIDIANSHU || skillId == LINGHUNHUOFU;
  if (basic && !isAutoFight) TimerManager::addTimer(manualTimer, timerCommonFight, 0.08);
}

void manualToAttack(int skillId) {
  if (!checkIfCanAttack()) return clearContinueTimer();
  const CombatSkill* skill = learned(skillId);
  if (!skill) return;
  // Must come before the class test: 1603 / 100 gives 16, which would have to equal myCategory
  // there.
  if (skillId / 100 == 16 || isYiHuoSkill(skillId)) return toFight(*skill, &getMyPlayer());
  if (skillId / 100 != DataGlobal.myCategory || switchOver(*skill)) return;
  const Aiming* aiming = std::ranges::find(aimings, skillId, &Aiming::skill);
  if (aiming == std::end(aimings) || (aiming->waits && BattleModule::isInCommonCool())) return;
  if (aiming->target == Aiming::self) return toFight(*skill, &getMyPlayer());

  // The switched-on strike takes the place of the basic skill, but the aiming stays that of the
  // basic one.
  if (skillId == JIBENJIANFA)
    if (const CombatSkill* strike = switchedOnStrike(false)) skill = strike;
  Figure* target = targetFor(*aiming);
  if (target || aiming->waits) manualSkill = skill->sid;
  if (!target) return castWithoutTarget(*aiming, *skill);
  refreshBar(*target);
  attack(*target);
}

void attack(Figure& target) {
  const MyPlayer& me = getMyPlayer();
  // takeAsTarget stands last, since it may show a message, drop the lock and send an event; none
  // of that may happen for an attack that fails earlier.
  if (target.isDead || me.isDead || !checkIfCanAttack() || !takeAsTarget(target)) return;
  const SkillChoice choice = isAutoFight ? chooseByClassOrder(target) : chosenOrBasic(target);
  if (!choice.skill) return;
  currentSkill = choice.skill->sid;
  if (isAutoFight) refreshBar(*choice.target);

  // Holds an id and a reference instead of pointers and looks both up again, because after a walk
  // the skill or the target may be gone.
  const auto strike = [skillId = currentSkill, whom = choice.target->ref()] {
    const CombatSkill* skill = learned(skillId);
    if (const Element* still = find(whom); skill && still) toFight(*skill, still);
  };
  const int range = choice.skill->distance;
  const MapCell there = choice.target->gridPosition();
  // With range 1 and 5 cells between them, my player runs until 1 cell is left and then strikes.
  // The run bypasses walkTo, which would end the very fight that it serves.
  if (choice.atOnce || range == 0 || getGridDistance(me.lastCell, there) <= range)
    strike();
  else
    getMyPlayer().runToPoint(there.tx, there.ty, upTo(*choice.target, range, strike));
}

void clearContinueTimer() { TimerManager::clearTimer(manualTimer); }
bool continuesAttack() { return TimerManager::hasTimer(manualTimer); }

bool checkIfCanAttack() {
  if (!GameUtil::isInPlotFBMap()) return true;
  const Figure* target = lockedFigure();
  if (!target) target = getOneTargetByDisControl();
  if (!target || checkPosNearby(target->gridPosition(), 3)) return true;
  const auto fight = [] {
    if (!isAutoFight) Dispatcher::dispatchEvent(EventType::TO_AUTO_FIGHT, true);
  };
  // The walk may end 3 cells short, the distance tested above, so the same check can pass on
  // arrival if the target stays. Automatic fighting is asked for then, unless it already runs.
  mapMove({.mapId = GameGlobal.map.mapId, .to = target->gridPosition(), .onArrive = fight, .distance = 3});
  return false;
}

void manualCollect(const Element& thing) {
  walkTo(thing.gridPosition(), upTo(thing, 1, [id = thing.id] { travelPorts.send_Collect(id); }));
}

void manualFlag(const Element& flag) {
  const auto take = [id = static_cast<std::int32_t>(flag.id)] { SceneModule::m_map_flag_touch_tos(id); };
  walkTo(flag.gridPosition(), upTo(flag, 1, take));
}

bool isYiHuoSkill(int skillId) { return std::ranges::count(strangeFires, skillId) > 0; }
bool hasLearnedYiHuoSkill() { return std::ranges::any_of(strangeFires, learned); }

const CombatSkill* getHighestYiHuoSkill(int rage) {
  // With all four learned at costs of, say, 90, 60, 40 and 20, a rage of 50 returns the third. A
  // rage of 10 returns the last, though it falls short of the cost.
  for (const int id : strangeFires)
    if (const CombatSkill* skill = learned(id); skill && skill->nuqi <= rage) return skill;
  return learned(TIAN_DI_FU_TI);
}

// Strictly below: 500 of 1000 is not low at 0.5.
bool hp_low_percent(double fraction) { return myRole.hp < myRole.max_hp * fraction; }

}  // namespace SkillModule
