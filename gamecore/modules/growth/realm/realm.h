// What the rebirth grades give.
#pragma once
#include <vector>

#include "gamecore/common/attribute_line.h"

namespace RealmGrades {

bool isLastGrade(int grade);
/// For the main role's class, without the lines that are 0.
std::vector<AttributeLine> getAtrConfig(int grade);

}  // namespace RealmGrades
