/*
 * Defines the tables for skills, their levels, effects and missions. The string passed to a table
 * and its C++ name are separate, and two of them differ here because the header uses the plain
 * name for a lookup over the rows.
 */
#include "gamecore/config/row_type.h"
#include "gamecore/config/tables/jinjie_skill.h"
#include "gamecore/config/tables/m_skill_effect_vo2.h"
#include "gamecore/config/tables/skill_effect_vo.h"
#include "gamecore/config/tables/skill_level_attr.h"
#include "gamecore/config/tables/skill_level_vo.h"
#include "gamecore/config/tables/skill_show.h"
#include "gamecore/config/tables/skill_vo.h"
#include "gamecore/config/tables/talent_skill.h"
#include "gamecore/config/tables/tc_skill.h"
#include "gamecore/config/tables/teji.h"

namespace gameconfig {

const Table<&JinjieSkillRow::serialNo> jinjie_skill{"jinjie_skill", rowType<JinjieSkillRow>()};
const Table<&MSkillEffectVo2Row::id> mSkillEffectVO2{"mSkillEffectVO2", rowType<MSkillEffectVo2Row>()};
const Table<&SkillEffectVoRow::skillid> skillEffectVO{"skillEffectVO", rowType<SkillEffectVoRow>()};
const Table<&SkillLevelAttrRow::level> skillLevelAttr{"skillLevelAttr", rowType<SkillLevelAttrRow>()};
// The name skillLevelVO belongs to the function that falls back to the row of level 1, so callers
// normally go through that and not through these rows.
const Table<&SkillLevelVoRow::xuhao> skillLevelRows{"skillLevelVO", rowType<SkillLevelVoRow>()};
const Table<&SkillShowRow::skillid> skill_show{"skill_show", rowType<SkillShowRow>()};
// Passive, active and secret skills share this table; skillOfBook indexes only the rows whose
// learn_item is above 0.
const Table<&SkillVoRow::sid> skillVO{"skillVO", rowType<SkillVoRow>()};
// Rows are keyed by a plain number; talent_skill finds them by type, skill and level together.
const Table<&TalentSkillRow::no> talentSkillRows{"talent_skill", rowType<TalentSkillRow>()};
const Table<&TcSkillRow::id> tcSkill{"tcSkill", rowType<TcSkillRow>()};
const Table<&TejiRow::id> teji{"teji", rowType<TejiRow>()};

}  // namespace gameconfig
