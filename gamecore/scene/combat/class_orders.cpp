/*
 * Picks the skill and the target of the next automatic blow, without casting anything.
 * chooseByClassOrder hands over to the order of my class, where the first skill that is ready and
 * whose condition holds wins. Each order ends with a last resort that may itself be null, so
 * callers must expect a choice without a skill. What lasts between calls is the fire wall's extra
 * wait.
 */
#include "gamecore/scene/combat/class_orders.h"

#include "gamecore/manager/data_global.h"
#include "gamecore/scene/combat/manual_attack.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/target_choice.h"

using namespace ElementsManager;

namespace SkillModule {
namespace {

constexpr int magicShieldBuff = 115;
constexpr std::int64_t fireWallPause = 30'000;  // milliseconds, on top of its cooldown
// Extra wait for the next fire wall. With a cooldown of 10 seconds it would come again after 40,
// unless reset_huoqiang_add_time sets the wait to 0; choosing the wall restores the 30 seconds.
std::int64_t fireWallSlack = fireWallPause;

const CombatSkill* usableAndOn(int skillId) {
  const CombatSkill* skill = usable(skillId);
  return skill && skill->opened ? skill : nullptr;
}

const CombatSkill* firstUsable(std::initializer_list<int> skillIds) {
  for (const int id : skillIds)
    if (const CombatSkill* skill = usable(id)) return skill;
  return nullptr;
}

SkillChoice warriorOrder(MyPlayer& me, Figure& target) {
  if (const auto* skill = usableAndOn(LIEHUOJIANFA)) return {skill, &target};
  if (const auto* skill = usable(SHI_ZI_HONG); skill && !me.hasShiZiHouBuff()) return {skill, &me, true};
  if (const auto* skill = firstUsable({ANYINGTUXI, YEMANCHONGZHUANG})) return {skill, &target};
  // LIEHUOJIANFA has just been ruled out above, so this gives the sweep, if it would hit enough,
  // or else CISHAJIANFA.
  if (const auto* skill = switchedOnStrike(true)) return {skill, &target};
  return {usable(JIBENJIANFA), &target};
}

SkillChoice mageOrder(MyPlayer& me, Figure& target) {
  if (const auto* skill = usable(MOFADUN); skill && !me.buffs.has(magicShieldBuff))
    return {skill, &target, true};
  if (const auto* skill = firstUsable({BINGPAOXIAO, MEITIANHUO})) return {skill, &target};
  if (checkSkill(learned(HUOQIANGSHU), false, fireWallSlack) == SKILL_OK) {
    fireWallSlack = fireWallPause;
    return {learned(HUOQIANGSHU), &target};
  }
  const Around around = getMonsterNumByPos(me.lastCell);
  // KANGJUHUOHUAN goes out even with no monster around and then takes the given target;
  // DIYULEIGUANG needs two of them, so a single monster leaves LEIDIANSHU.
  if (const auto* skill = usable(KANGJUHUOHUAN)) return {skill, around.last ? around.last : &target};
  if (const auto* skill = usable(DIYULEIGUANG); skill && around.count > 1) return {skill, around.last};
  return {usable(LEIDIANSHU), &target};
}

SkillChoice priestOrder(MyPlayer& me, Figure& target) {
  if (const auto* skill = usable(ZHIYUSHU); skill && !me.hasWuJiZhenQiBuff()) return {skill, &target};
  if (const auto* skill = usable(ZHAOHUANSHU); skill && !me.myPet()) return {skill, &target};
  // DU waits until target.buffs.isDuring() is false, which gives the skills below their turn in
  // between.
  if (const auto* skill = usable(DU); skill && !target.buffs.isDuring()) return {skill, &target};
  if (const auto* skill = firstUsable({QUNLIZHIYUESHU, SHIXUESHU})) return {skill, &target};
  const Around around = getMonsterNumByPos(me.lastCell);
  if (const auto* skill = usable(DAOLILEIGUANG); skill && around.count > 1) return {skill, around.last};
  return {usable(LINGHUNHUOFU), &target};
}

}  // namespace

const CombatSkill* usable(int skillId) {
  const CombatSkill* skill = learned(skillId);
  return checkSkill(skill) == SKILL_OK ? skill : nullptr;
}

const CombatSkill* switchedOnStrike(bool needsCrowd) {
  if (const auto* skill = usableAndOn(LIEHUOJIANFA)) return skill;
  const MyPlayer& me = getMyPlayer();
  const auto* sweep = usableAndOn(BANYUEJIANFA);
  if (sweep && (!needsCrowd || isCanAutoUseBanYue(me.lastCell, me.dir))) return sweep;
  return usableAndOn(CISHAJIANFA);
}

SkillChoice chooseByClassOrder(Figure& target) {
  MyPlayer& me = getMyPlayer();
  if (DataGlobal.myCategory == 2) return mageOrder(me, target);
  if (DataGlobal.myCategory == 3) return priestOrder(me, target);
  // Every category other than 2 and 3 is treated as the warrior.
  return warriorOrder(me, target);
}

void reset_huoqiang_add_time() { fireWallSlack = 0; }

}  // namespace SkillModule
