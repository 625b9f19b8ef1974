/*
 * Sends my player's attacks and handles the server's refusals. toFight checks the common cooldown,
 * death and the ban on fighting, fills the request, and notes the time before sending. A refusal
 * comes back to refused, which corrects the target's position, may end the continued attack, tells
 * the reason and shortens the wait. Both sides share lastAttackTime, from which isInCommonCool
 * reckons.
 */
#include "gamecore/scene/combat/attack.h"

#include "gamecore/common/feature.h"
#include "gamecore/common/map_kinds.h"
#include "gamecore/config/tables/error_code.h"
#include "gamecore/manager/cooling_manager.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/helper.h"
#include "gamecore/proto/fight.h"
#include "gamecore/scene/combat/auto_fight.h"
#include "gamecore/scene/combat/casting.h"
#include "gamecore/scene/combat/journey.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/target_choice.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/notices.h"
#include "gamecore/util/clock.h"

using namespace ElementsManager;

namespace {

// Milliseconds.
constexpr int commonCooldown = 980;
// With an attack speed of 0, an attack sent at 1000 blocks until 1980. The refusal moves its time
// back to 200, so the next may go at 1180.
constexpr int refund = 800;  // of the common cooldown, after a refusal

constexpr int protectedTarget = 19412;
// Refusals after which attacking on is pointless, and those that are usual in the idle stages.
constexpr int finalRefusals[] = {19419, 19420};
constexpr int idleRefusals[] = {19402, protectedTarget};

// Empty until the first attack of the scene, which means no cooldown.
std::optional<std::int64_t> lastAttackTime;
struct Told {
  int reason;
  std::int64_t at;
};
std::optional<Told> told;  // why the last attack was refused

// Clamped before narrowing: 300 becomes 255, where a bare cast would give 44, and -1 becomes 0.
std::uint8_t wireCell(int coordinate) { return static_cast<std::uint8_t>(std::clamp(coordinate, 0, 255)); }

// The configured text for the code wins; the server's own text is shown only when the table has no
// entry.
void tellWhy(const m_fight_error_toc& reply) {
  if (gameconfig::errorCode[reply.reason_code] || reply.reason.empty())
    Helper::errorHandler(reply.reason_code);
  else
    ui::showTip(Text(reply.reason));
}

/// A player's protection passes, but not that of his pet or war god.
bool isFinal(int reason, const Figure* target) {
  return std::ranges::count(finalRefusals, reason) > 0 ||
         (reason == protectedTarget && dynamic_cast<const Monster*>(target) && playerBehind(*target));
}

/// Attacking on asks four times a second. The same refusal is told every three seconds.
bool isNews(int reason) {
  // The time is not renewed while the refusal is kept quiet, so a lasting one is told again after
  // three seconds. Only the latest reason is remembered: when two alternate, both are told each
  // time.
  constexpr int memory = 3000;
  if (told && told->reason == reason && getTimer() - told->at < memory) return false;
  told = {reason, getTimer()};
  return true;
}

void refused(const m_fight_error_toc& reply) {
  Figure* target = BattleModule::figureOf(reply.target_type, reply.target_id);
  // The server's cell for the target replaces ours. My own player is left out, or a refused skill
  // on himself would tear him out of his movement.
  if (target && target != justGetMyPlayer()) BattleModule::putAt(*target, {reply.target_tx, reply.target_ty});
  if (isFinal(reply.reason_code, target)) {
    SkillModule2::clearContinueTimer();
    if (target == getLockTarget()) clearLockedTarget();  // automatic fighting takes another
  }
  const bool isUsual = std::ranges::count(idleRefusals, reply.reason_code) > 0 && GameUtil::isHangFbMap();
  // isNews must come last, because it records the reason; a usual refusal that is not shown must
  // not overwrite what was told.
  if (!isUsual && isNews(reply.reason_code)) tellWhy(reply);
  if (lastAttackTime) *lastAttackTime -= refund;
}

struct Attacks : Feature {
  // A new scene starts without a cooldown and without a remembered refusal.
  void init() override {
    lastAttackTime.reset();
    told.reset();
    on<m_fight_error_toc>(refused);
  }
};
const FeatureOf<Attacks> attacks{"scene"};

}  // namespace

namespace BattleModule {

bool isInCommonCool() {
  // An attack speed of 180 leaves 800 milliseconds; at 980 or more there is no wait.
  return lastAttackTime && getTimer() - *lastAttackTime < commonCooldown - myRole.attack_speed;
}

void toFight(const CombatSkill& skill, const Element* target, std::optional<MapCell> cell) {
  if (isInCommonCool()) {
    SkillModule2::lastFailedSkillid = skill.sid;
    return;
  }
  const MyPlayer& me = getMyPlayer();
  if (me.isDead) return;
  // Ends the continued attack and automatic fighting as well, otherwise their timers would keep
  // asking.
  if (DataGlobal.isCouldNotFight) {
    SkillModule2::clearContinueTimer();
    if (isAutoFight) Dispatcher::dispatchEvent(EventType::TO_AUTO_FIGHT, false);
    return;
  }

  // The id travels in 16 bits, so skill ids must not exceed 32767.
  m_fight_attack_tos request{.skillid = static_cast<std::int16_t>(skill.sid)};
  if (skill.distance == 0) target = &me;
  if (target) {
    // A target overrides the cell that the caller passed. For my player it is lastCell, for others
    // their grid position.
    cell = target == &me ? me.lastCell : target->gridPosition();
    request.dest_id = static_cast<double>(target->id);
    request.dest_type = static_cast<std::uint8_t>(target->eletype);
  }
  if (cell) {
    request.tx = wireCell(cell->tx);
    request.ty = wireCell(cell->ty);
  }
  if (target != &me) SkillModule::clear_mapMove();  // the player has stayed to fight
  // Set at sending and not at the answer, so a slow server does not let a second attack through.
  lastAttackTime = getTimer();
  ProtoManager::send(request);
}

void startCoolSkill(const CombatSkill& skill) {
  // A shared cooldown is started under the id and duration of the common skill. If that skill is
  // not learned, nothing cools.
  const CombatSkill* cooled = skill.common_skill > 0 ? SkillModule::learned(skill.common_skill) : &skill;
  if (cooled) CoolingManager::startCooling(cooled->sid, cooled->cd);
}

// The limit stays below 2^53, up to which a double holds whole numbers exactly, and keeps the cast
// in range. NaN fails both comparisons and gives null, as does an element that is not a Figure.
Figure* figureOf(int type, double id) {
  constexpr double largestId = 9e15;
  return id > 0 && id < largestId ? dynamic_cast<Figure*>(getElement(type, static_cast<ElementId>(id)))
                                  : nullptr;
}

// Cells count from 0: with 100 columns, 99 is the last.
bool isOnMap(MapCell cell) { return cell.tx < GameGlobal.map.titleCol && cell.ty < GameGlobal.map.titleRow; }

void putAt(Figure& figure, MapCell cell) {
  if (!isOnMap(cell)) return;
  if (&figure == justGetMyPlayer())
    getMyPlayer().changePosition(cell.tx, cell.ty);
  else
    figure.changePosition(cell.tx, cell.ty);
}

}  // namespace BattleModule
