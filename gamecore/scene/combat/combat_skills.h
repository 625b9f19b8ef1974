// The skills that the main role can cast, and whether one can be cast now. The skill feature writes the
// records from the server's lists; fighting and the main screen read them.
#pragma once
#include <cstdint>
#include <map>

#include "gamecore/config/tables/skill_vo.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/scene/combat/skill_ids.h"
#include "native/mc_astar.h"

/// The row of a skill together with what its learned level makes of it.
struct CombatSkill : SkillVoRow {
  int cur_level = 1, skill_exp = 0;
  int cost_mp = 0;
  int cd = 0;          // milliseconds
  bool opened = true;  // switched on: automatic fighting may choose it
};

struct CombatSkills : BaseModel<CombatSkills> {
  std::map<int, CombatSkill> skill_list;  // by skill id
};

namespace SkillModule {

/// Null unless the main role has learned it. A skill can be lost: keep the id, not the record.
CombatSkill* learned(int skillId);

enum SkillCheck { SKILL_OK, SKILL_NO_CD, SKILL_NO_MP };
/// Cooldown first, then mana. No skill counts as cooling. `slack` lengthens the cooldown, in milliseconds.
SkillCheck checkSkill(const CombatSkill* skill, bool showNotice = false, std::int64_t slack = 0);
bool isCooling(const CombatSkill& skill, std::int64_t slack = 0);
bool checkMP(const CombatSkill& skill);

/// Casts at nobody: so many cells ahead of my player, or at a cell.
void emptyAttack(const CombatSkill& skill, int cellsAhead = 1);
void emptyAttack(const CombatSkill& skill, MapCell cell);

}  // namespace SkillModule
