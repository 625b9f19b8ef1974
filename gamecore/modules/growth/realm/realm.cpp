/*
 * Looks a grade up in the grade table: it is the last when no row follows it, and without a row it
 * gives no lines.
 */
#include "gamecore/modules/growth/realm/realm.h"

#include "gamecore/config/tables/grade_vo.h"
#include "gamecore/modules/growth/ladder/ladder_model.h"
#include "gamecore/stores/my_role.h"

bool RealmGrades::isLastGrade(int grade) { return !gameconfig::gradeVO[grade + 1]; }

std::vector<AttributeLine> RealmGrades::getAtrConfig(int grade) {
  const GradeVoRow* row = gameconfig::gradeVO[grade];
  return row ? basicAttributeLines(*row, myRole.category) : std::vector<AttributeLine>();
}
