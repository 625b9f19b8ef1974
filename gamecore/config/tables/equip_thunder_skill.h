// Skills of a whole purgatory set.
#pragma once
#include "gamecore/config/table.h"

struct EquipThunderSkillRow {
  int skill_id;            // the key
  int need_suit_lv;        // stars that every one of the ten pieces needs
  std::string_view title;  // slogan in the skill list
};

namespace gameconfig {

extern const Table<&EquipThunderSkillRow::skill_id> equip_thunder_skill;

}  // namespace gameconfig
