/*
 * Defines six constant tables, among them character levels and what each level adds, from a quoted
 * name and a row type. The headers must come first: without their extern declarations these const
 * objects would stay local to this file.
 */
#include "gamecore/config/row_type.h"
#include "gamecore/config/tables/exp_lianzhi.h"
#include "gamecore/config/tables/grade_vo.h"
#include "gamecore/config/tables/hero.h"
#include "gamecore/config/tables/level_attr.h"
#include "gamecore/config/tables/level_vo.h"
#include "gamecore/config/tables/zhuanzhi.h"

namespace gameconfig {

const Table<&ExpLianzhiRow::num> exp_lianzhi{"exp_lianzhi", rowType<ExpLianzhiRow>()};
const Table<&GradeVoRow::level> gradeVO{"gradeVO", rowType<GradeVoRow>()};
const Table<&HeroRow::seq> hero{"hero", rowType<HeroRow>()};
const Table<&LevelAttrRow::level> levelAttr{"levelAttr", rowType<LevelAttrRow>()};
const Table<&LevelVoRow::level> levelVO{"levelVO", rowType<LevelVoRow>()};
const Table<&ZhuanzhiRow::jingjie> zhuanzhi{"zhuanzhi", rowType<ZhuanzhiRow>()};

}  // namespace gameconfig
