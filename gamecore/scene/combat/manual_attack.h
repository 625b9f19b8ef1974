// Attacking an element that was picked directly, by rules of its own for each class and skill. No control
// starts it: the main screen and automatic fighting go through casting.h. Touched collectables are walked to
// from here.
#pragma once
#include "gamecore/scene/combat/combat_skills.h"

class Element;
class Figure;

namespace SkillModule {

// Skill ids; 0 is none.
inline int manualSkill = 0;   // chosen for the next attack
inline int currentSkill = 0;  // of the last one

/// Locks the target, attacks it and keeps at it.
void manualAttack(Figure& target);
/// A skill that the player has chosen. While attacking on, it waits for the next step.
void manualToAttack1(int skillId);
/// Casts it now, aimed as this skill is aimed.
void manualToAttack(int skillId);
/// One attack, after a walk if need be.
void attack(Figure& target);
void clearContinueTimer();
bool continuesAttack();

/// False on the maps of the story while the foe is far: my player is sent there to fight by itself.
bool checkIfCanAttack();

/// Walk there, then gather it or take it.
void manualCollect(const Element& thing);
void manualFlag(const Element& flag);

/// The next fire wall may be laid as soon as it has cooled down, not half a minute later.
void reset_huoqiang_add_time();

// The strange fires.
bool isYiHuoSkill(int skillId);
bool hasLearnedYiHuoSkill();
/// The strongest that this rage pays for; else the weakest, or null.
const CombatSkill* getHighestYiHuoSkill(int rage);

/// Whether my health is below this share of the whole.
bool hp_low_percent(double fraction);

}  // namespace SkillModule
