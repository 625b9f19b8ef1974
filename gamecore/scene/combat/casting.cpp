/*
 * Turns a hotkey, a touch of the ground or a timer tick into a cast by my player. Before a cast
 * the checks give back a value or a tip; an attack on an element then goes out at once, or my
 * player walks into range and decides again when the walk ends. Two skills can be waiting:
 * lastFailedSkillid holds a hotkey pressed within the common cooldown, lastAutoSkill a choice not
 * sent yet, and getOneAutoSkill reads both. Attacking on follows selectElement, so a new target
 * has to be selected before continueAttack runs.
 */
#include "gamecore/scene/combat/casting.h"

#include "gamecore/common/map_kinds.h"
#include "gamecore/config/map_ids.h"
#include "gamecore/config/setting_constants.h"
#include "gamecore/manager/core_ports.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/scene/combat/approach.h"
#include "gamecore/scene/combat/attack.h"
#include "gamecore/scene/combat/auto_fight.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/scene_events.h"
#include "gamecore/scene/target_choice.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/notices.h"

using namespace ElementsManager;
using SkillModule::checkSkill;
using SkillModule::learned;

namespace SkillModule2 {
namespace {

constexpr const char* continueTimer = "continueattacktimer1";
constexpr int rotationLength = 7;  // the first skills of a class take turns
constexpr int warrior = 1;         // the class that attacks on after any cast
constexpr int wholeMap = 256;      // cells
constexpr std::string_view noTarget = "没有攻击目标";

struct Casting : BaseModel<Casting> {
  int selectSkillid = 0;
  int lastAutoSkill = 0;  // chosen by the rotation and not sent yet
  int nextInRotation = 0;
};
Casting& state() { return Casting::getInstance(); }

// An empty tip keeps the refusal silent, as for a dead player or a skill that is still cooling.
template <class Value>
bool passes(const Checked<Value>& check) {
  if (!check && !check.tip.empty()) ui::showTip(check.tip);
  return static_cast<bool>(check);
}

/// My heroes, my pet and my war god can be selected, but not attacked.
bool isMine(const Element& one) {
  const auto* player = dynamic_cast<const Player*>(&one);
  const auto* monster = dynamic_cast<const Monster*>(&one);
  return (player && player->isMine()) || (monster && monster->isMine());
}

bool isOnScreen(const Element& one) {
  const Size screen = LayerManager::sceneLayer->getContentSize();
  const Vec2 at = one.convertToWorldSpace({});
  return at.x >= 0 && at.y >= 0 && at.x <= screen.width && at.y <= screen.height;
}

Element* anybodyNearby() {
  if (Element* monster = getRandomMonster(false)) return monster;
  return getRandomPlayer(false);
}

// The rotation's choice is dropped only when it goes out; another skill cast in between leaves it
// waiting.
void toAttack(const CombatSkill& skill, const Element& target) {
  BattleModule::toFight(skill, &target);
  if (state().lastAutoSkill == skill.sid) state().lastAutoSkill = 0;
  if (myRole.category == warrior) startContinueTimer();
}

void doAttack(const CombatSkill& skill, const Element& target);

/// The walk is over; the target may have moved on meanwhile.
void doAttack2(int skillId, const ElementRef& whom, MapCell setOutFrom) {
  // The walk carried an id and a reference, not pointers, since the skill may be lost and the
  // element gone by now. Without either the cast lapses.
  const CombatSkill* skill = learned(skillId);
  const Element* target = find(whom);
  if (!skill || !target || target->isDead) return;
  // Without a step taken there is no better place to be had.
  getMyPlayer().lastCell == setOutFrom ? toAttack(*skill, *target) : doAttack(*skill, *target);
}

void doAttack(const CombatSkill& skill, const Element& target) {
  MyPlayer& me = getMyPlayer();
  const std::optional<Approach> approach = checkDistance(skill, me, target);
  if (!approach) return toAttack(skill, target);
  // The timer leads here tick after tick; a walk already heading within 2 cells of the goal for
  // this kind of element is not started anew.
  if (me.isBoundFor(approach->cell, 2, target.eletype)) return;
  WalkOptions walk =
      approach->isSpecial
          ? WalkOptions{.considerEnd = true, .eleType = target.eletype}
          : WalkOptions{.distance = skill.distance, .eleType = target.eletype, .id = target.id};
  // The starting cell tells doAttack2 whether the walk got anywhere. After a walk from (10,10) to
  // (13,10) the distance is checked again; still at (10,10) the skill goes out, as another try
  // could repeat the same walk without end.
  walk.callBack = [sid = skill.sid, whom = target.ref(), from = me.lastCell] { doAttack2(sid, whom, from); };
  me.runToPoint(approach->cell.tx, approach->cell.ty, std::move(walk));
}

const CombatSkill* nextOfRotation() {
  // A refused state gives null, so continueAttack waits for the next tick instead of stopping its
  // timer.
  if (!checkMyState()) return nullptr;
  for (int i = 0; i < rotationLength; ++i) {
    const int place = (state().nextInRotation + i) % rotationLength;
    // Class 2 at place 5 tries 206, 207, 201 and so on. If 206 is cooling and 207 is ready and on,
    // 207 is taken and the next search starts at place 0, which is 201.
    const CombatSkill* skill = checkSkillInfo(DataGlobal.myCategory * 100 + 1 + place).value;
    if (!skill || !skill->opened) continue;
    state().nextInRotation = (place + 1) % rotationLength;
    return skill;
  }
  return nullptr;
}

bool castsCombinedSkill() { return corePorts.getSetting(SettingConstants::HEJI_AUTO) == 1; }

}  // namespace

// --- The main screen's buttons ---

bool isSendSkillByMapId(int mapId) {
  if (mapId != MapId::guardDungeon && !GameUtil::isInGuaJiOrPKMap(mapId)) return true;
  ui::showTip("本地图不能主动释放技能");
  return false;
}

bool manualSkill(int skillId) {
  if (!passes(checkMyState())) return false;
  const auto checked = checkSkillInfo(skillId);
  if (!passes(checked)) return false;
  const CombatSkill& skill = *checked.value;

  forgetFarTarget();
  auto target = checkTarget();
  // Any refusal by checkTarget sends a skill with xuanmubiao 0 this way, not only an empty
  // selection. The common cooldown isn't asked about on this path.
  if (SkillModule::isRingSkill(skillId) || (!target && skill.xuanmubiao == 0)) {
    SkillModule::emptyAttack(skill);
    return true;
  }
  // Only this tip starts a search; a dead or spared target makes the hotkey fail. Once value is
  // filled in, the check counts as passed and the old tip is ignored.
  if (target.tip == noTarget) {
    target.value = anybodyNearby();
    if (target) Dispatcher::dispatchEvent(EventType::NOTIFY_ELEMENT_SELECT, target.value);
  }
  if (!passes(target)) return false;
  // The press isn't lost: getOneAutoSkill tries this skill before its other choices.
  if (BattleModule::isInCommonCool()) {
    lastFailedSkillid = skillId;
    return false;
  }
  doAttack(skill, *target.value);
  return true;
}

void randomAttack(Element* target) {
  if (!target) forgetFarTarget();
  Element* selected = find(selectElement);
  // A change of camps may have made an ally of him.
  const bool ally = selected && myRole.pk_mode == PK_BATTLE && isSpared(*selected);
  if (!target) target = selected && !isMine(*selected) && !ally ? selected : anybodyNearby();
  if (!target) return ui::showTip("找不到可攻击目标");
  if (target != selected) Dispatcher::dispatchEvent(EventType::NOTIFY_ELEMENT_SELECT, target);
  // The timer starts before the first step, so that a refused step can stop it again.
  startContinueTimer();
  continueAttack();
}

void forgetFarTarget() {
  if (const Element* locked = getLockTarget(); locked && !isOnScreen(*locked)) clearLockedTarget();
  if (const Element* selected = find(selectElement); selected && !isOnScreen(*selected))
    Dispatcher::dispatchEvent(EventType::NOTIFY_ELEMENT_SELECT, nullptr);
}

// --- Skills that are cast at a cell ---

void setSelectSkillid(int skillId) { state().selectSkillid = skillId; }
int getSelectSkillid() { return state().selectSkillid; }

bool manualSkill2(MapCell cell) {
  if (getSelectSkillid() == 0 || !passes(checkMyState())) return false;
  const auto skill = checkSkillInfo(getSelectSkillid());
  if (!passes(skill)) return false;
  BattleModule::toFight(*skill.value, nullptr, cell);
  return true;
}

// --- Attacking on ---

void startContinueTimer() {
  // A running timer is left alone, which keeps the rotation's place; only a fresh start goes back
  // to the first skill.
  if (continuesAttack() || BattleModule::isAutoFight) return;
  state().nextInRotation = 0;
  TimerManager::addTimer(continueTimer, continueAttack, 0.08);
}

void clearContinueTimer() {
  // Without a running timer a waiting hotkey is kept; clear() drops it in any case.
  if (!continuesAttack()) return;
  lastFailedSkillid = 0;
  TimerManager::clearTimer(continueTimer);
}

bool continuesAttack() { return TimerManager::hasTimer(continueTimer); }

void continueAttack() {
  // Who is revived in town would run back to the fight.
  if (getMyPlayer().isDead) return clearContinueTimer();
  // Something that lies there is picked up first.
  if (getMyPlayer().isBoundFor(getMyPlayer().lastCell, wholeMap, TYPE_COLLECT)) return;
  // Having no skill ready doesn't end the attack: the timer runs on and asks again. A refused
  // state or target below does end it.
  const CombatSkill* skill = getOneAutoSkill();
  if (!skill) return;
  if (!passes(checkMyState())) return clearContinueTimer();
  auto target = checkTarget();
  if (BattleModule::isAutoFight) target.tip = {};
  if (!passes(target)) return clearContinueTimer();
  doAttack(*skill, *target.value);
}

void clear() { lastFailedSkillid = 0; }

// --- Checks ---

Checked<bool> checkMyState() {
  const MyPlayer& me = getMyPlayer();
  if (GameGlobal.map.mapId == MapId::guardDungeon) return {};
  if (DataGlobal.isCouldNotFight) return {.tip = "当前无法攻击"};
  if (me.isDead) return {};
  const Element* selected = find(selectElement);
  // The safe area forbids only a selection with a player behind it; other targets stay open.
  if (me.safearea() && selected && playerBehind(*selected)) return {.tip = "安全区内无法攻击"};
  return {true};
}

Checked<const CombatSkill*> checkSkillInfo(int skillId) {
  const CombatSkill* skill = learned(skillId);
  if (!skill) return {.tip = "无效技能"};
  const SkillModule::SkillCheck result = checkSkill(skill);
  if (result == SkillModule::SKILL_OK) return {skill};
  return {.tip = result == SkillModule::SKILL_NO_MP ? "魔法值不够" : ""};
}

Checked<Element*> checkTarget() {
  Element* target = find(selectElement);
  if (!target || isMine(*target)) return {.tip = noTarget};
  if (target->isDead) return {};
  const MapCell there = target->gridPosition();
  // Here the target's own cell decides, whereas checkMyState asks where my player stands.
  if (playerBehind(*target) && MyPlayer::checkSafeArea2(there.tx, there.ty))
    return {.tip = "不可攻击安全区目标"};
  if (isSpared(*target)) return {.tip = "当前模式不能攻击该玩家"};
  return {target};
}

const CombatSkill* getOneAutoSkill() {
  if (BattleModule::isInCommonCool()) return nullptr;
  // A hotkey skill that isn't ready keeps waiting and is tried again at the next choice.
  if (const auto failed = checkSkillInfo(lastFailedSkillid)) {
    lastFailedSkillid = 0;
    return failed.value;
  }
  if (const auto combined = checkSkillInfo(heji_skill); combined && castsCombinedSkill())
    return combined.value;
  // The choice is repeated while my player walks into range; otherwise each tick would move the
  // rotation on, past skills that were never cast.
  if (const auto chosen = checkSkillInfo(state().lastAutoSkill)) return chosen.value;
  const CombatSkill* skill = nextOfRotation();
  state().lastAutoSkill = skill ? skill->sid : 0;
  return skill;
}

}  // namespace SkillModule2
