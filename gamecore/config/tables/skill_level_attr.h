// What a skill of a class adds at each level, and what raising it to the next takes.
#pragma once
#include "gamecore/config/table.h"

struct SkillLevelAttrRow {
  int level;                   // the key
  int need_level, need_grade;  // the character's level and rebirth grade
  int consume_silver;
  int consume_book_num;  // books that may pay instead, each its share of the silver; 0 none
  int max_attack;        // of the character
  int power;             // combat power
};

namespace gameconfig {

extern const Table<&SkillLevelAttrRow::level> skillLevelAttr;

}  // namespace gameconfig
