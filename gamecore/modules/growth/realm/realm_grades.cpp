/*
 * Turns a grade's table row into display lines in a fixed order, attack first and accuracy last. A
 * grade without a row gives an empty list.
 */
#include "gamecore/modules/growth/realm/realm_grades.h"

#include "gamecore/config/attributes.h"
#include "gamecore/config/tables/grade_vo.h"
#include "gamecore/stores/my_role.h"

bool RealmGrades::isLastGrade(int grade) { return !gameconfig::gradeVO[grade + 1]; }

std::vector<AttributeLine> RealmGrades::getAtrConfig(int grade) {
  std::vector<AttributeLine> lines;
  const GradeVoRow* row = gameconfig::gradeVO[grade];
  if (!row) return lines;
  // One end above 0 is enough: 0 to 5 gives a line, 0 to 0 gives none.
  const auto range = [&](std::string_view name, int lowest, int highest) {
    if (lowest || highest) lines.push_back(AttributeLine::range(name, lowest, highest));
  };
  const auto single = [&](std::string_view name, int value) {
    if (value) lines.push_back({name, std::to_string(value)});
  };
  // Attack and life depend on the role's class; the other values are the same for all classes.
  const gameconfig::Attack attack = gameconfig::attackOf(*row, myRole.category);
  range("攻击", attack.min, attack.max);
  range("物防", row->min_defence, row->max_defence);
  range("魔防", row->min_magic_defence, row->max_magic_defence);
  single("生命", row->hp[myRole.category]);
  single("闪避", row->dodge);
  single("准确", row->accuracy);
  return lines;
}
