// Which skill my player uses against whom: for the hotkeys, for a touch of the ground, and again and again
// while it keeps attacking the selected element. It walks into range where it must.
#pragma once
#include <optional>
#include <string_view>

#include "gamecore/scene/combat/combat_skills.h"

class Element;

namespace SkillModule2 {

// Skill ids that the main screen writes; 0 is none.
inline int lastFailedSkillid = 0;  // could not go out at once: the next automatic choice tries it first
inline int heji_skill = 0;         // the combined skill, while its button offers it

// --- The main screen's buttons ---

/// False, with a tip, on maps where skills are not cast by hand.
bool isSendSkillByMapId(int mapId);
/// A hotkey. True when the skill went out or my player is on its way to cast it.
bool manualSkill(int skillId);
/// Attacks this element, else the selected one, else one nearby, and keeps at it.
void randomAttack(Element* target = nullptr);
/// Lets go of the selected and of the locked target when they have left the screen.
void forgetFarTarget();

// --- Skills that are cast at a cell ---

/// The skill for the next touches of the ground; 0 none.
void setSelectSkillid(int skillId);
int getSelectSkillid();
/// True when the selected skill was cast there.
bool manualSkill2(MapCell cell);

// --- Attacking on ---

/// Does nothing while automatic fighting is on.
void startContinueTimer();
void clearContinueTimer();
bool continuesAttack();
/// One step: the next skill against the selected element.
void continueAttack();

/// Before another map is entered.
void clear();

// --- Checks ---

/// What was asked for, or what to tell the player, which may be nothing.
template <class Value>
struct Checked {
  Value value = {};
  std::string_view tip = {};
  explicit operator bool() const { return static_cast<bool>(value); }
};
Checked<bool> checkMyState();
Checked<const CombatSkill*> checkSkillInfo(int skillId);
/// The selected element, if it may be attacked.
Checked<Element*> checkTarget();

/// The skill to attack with next; null within the common cooldown.
const CombatSkill* getOneAutoSkill();

}  // namespace SkillModule2
