// The order in which the manual attack tries the skills of each class.
#pragma once
#include "gamecore/scene/combat/combat_skills.h"

class Figure;

namespace SkillModule {

/// The skill, if it is learned, cooled down and paid for.
const CombatSkill* usable(int skillId);

/// The strongest of the warrior's three switchable strikes that is ready and on. With `needsCrowd` the sweep
/// counts only where it would hit two.
const CombatSkill* switchedOnStrike(bool needsCrowd);

struct SkillChoice {
  const CombatSkill* skill = nullptr;  // null: nothing is ready
  Figure* target = nullptr;            // may be another one than was asked for
  bool atOnce = false;                 // wherever the target stands
};
/// While automatic fighting is on.
SkillChoice chooseByClassOrder(Figure& target);

}  // namespace SkillModule
