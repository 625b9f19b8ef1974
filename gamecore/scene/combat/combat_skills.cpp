/*
 * Looks up learned skills and answers whether one can go out now, by its cooldown and then its
 * mana. Casts without a target pass the same check before they reach toFight.
 */
#include "gamecore/scene/combat/combat_skills.h"

#include "gamecore/manager/cooling_manager.h"
#include "gamecore/scene/combat/attack.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/notices.h"

namespace SkillModule {

CombatSkill* learned(int skillId) {
  auto& skills = CombatSkills::getInstance().skill_list;
  const auto found = skills.find(skillId);
  // The pointer stays good while other skills are added, but dangles once this one is erased from
  // the map.
  return found == skills.end() ? nullptr : &found->second;
}

SkillCheck checkSkill(const CombatSkill* skill, bool showNotice, std::int64_t slack) {
  if (!skill) return SKILL_NO_CD;
  if (isCooling(*skill, slack)) {
    if (showNotice) NotifyOnScreen::add("斗技冷却中");
    return SKILL_NO_CD;
  }
  if (!checkMP(*skill)) {
    if (showNotice) NotifyOnScreen::add("魔法值不足");
    return SKILL_NO_MP;
  }
  return SKILL_OK;
}

bool isCooling(const CombatSkill& skill, std::int64_t slack) {
  return CoolingManager::isCoolingByName(CoolingManager::skillName(skill.sid), slack);
}

bool checkMP(const CombatSkill& skill) { return skill.cost_mp <= myRole.mp; }

void emptyAttack(const CombatSkill& skill, int cellsAhead) {
  // LIEHUOJIANFA strikes 2 cells ahead, whatever distance the caller gave.
  if (skill.sid == LIEHUOJIANFA) cellsAhead = 2;
  emptyAttack(skill, ElementsManager::getMyPlayer().dirPositionByLen(cellsAhead));
}

void emptyAttack(const CombatSkill& skill, MapCell cell) {
  // A refused cast is dropped here, and the player gets the reason as a notice.
  if (checkSkill(&skill, true) == SKILL_OK) BattleModule::toFight(skill, nullptr, cell);
}

}  // namespace SkillModule
