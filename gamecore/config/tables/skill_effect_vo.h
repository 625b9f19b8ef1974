// How the effects of skills are drawn.
#pragma once
#include "gamecore/config/table.h"

struct SkillEffectVoRow {
  int skillid;       // the key
  bool needAddMode;  // with additive blending
};

namespace gameconfig {

extern const Table<&SkillEffectVoRow::skillid> skillEffectVO;

}  // namespace gameconfig
