// Skills that the skill window lists.
#pragma once
#include "gamecore/config/table.h"

struct SkillShowRow {
  int skillid;        // the key
  int show_type;      // 1 always, 0 only once learned
  int show_priority;  // lower first
  int category;       // the class, 0 every one
};

namespace gameconfig {

extern const Table<&SkillShowRow::skillid> skill_show;

}  // namespace gameconfig
