// Talent skills of the light wing. A row holds what its level gives and what the step to the next costs.
#pragma once
#include "gamecore/config/lookup.h"

struct TalentSkillRow {
  int no;    // the key
  int type;  // 1 the wing
  int skill_id;
  int skill_level;  // from 0, not yet active
  std::string_view skill_name;
  std::string_view name;              // icon/skill/<name>.png
  int type_level;                     // stage of the wing, on level 0
  int pre_skill_id, pre_skill_level;  // what must be reached before, on level 0
  int consume_item_id, item_num;
  int total_item_num;  // experience that fills the level
  int max_attack, min_attack;
  int max_phy_defence, max_magic_defence;
  int pk_amplifyt, pk_immune, crit;  // ten-thousandths
  int crit_damage;
  int combatPower;
};

namespace gameconfig {

extern const Table<&TalentSkillRow::no> talentSkillRows;

inline const RowBy<&TalentSkillRow::type, &TalentSkillRow::skill_id, &TalentSkillRow::skill_level>
    talent_skill{talentSkillRows};

}  // namespace gameconfig
