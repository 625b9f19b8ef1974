// What raising a skill of a class from a level to the next takes.
#pragma once
#include "gamecore/config/table.h"

struct SkillLevelAttrRow {
  int level;                   // the key
  int need_level, need_grade;  // the character's level and rebirth grade
  int consume_silver;
  int consume_book_num;  // books that may pay instead, each its share of the silver; 0 none
};

namespace gameconfig {

extern const Table<&SkillLevelAttrRow::level> skillLevelAttr;

}  // namespace gameconfig
