// Skills by level.
#pragma once
#include "gamecore/config/lookup.h"

struct SkillLevelVoRow {
  int xuhao;  // the key
  int skillID;
  int skill_lv;
  int cd;  // milliseconds
  int cost_mp;
  std::string_view dec;   // rich text
  std::string_view dec2;  // rich text for the moment it is learned
};

namespace gameconfig {

extern const Table<&SkillLevelVoRow::xuhao> skillLevelRows;

inline const RowBy<&SkillLevelVoRow::skillID, &SkillLevelVoRow::skill_lv> skillLevels{skillLevelRows};

/// A skill at a level. Most skills are the same at every level and have a row for the first alone.
inline const SkillLevelVoRow* skillLevelVO(int skill, int level) {
  const auto* row = skillLevels[skill][level];
  return row ? row : skillLevels[skill][1];
}

}  // namespace gameconfig
