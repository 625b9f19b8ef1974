// From where a skill reaches its target.
#pragma once
#include <optional>

#include "native/mc_astar.h"

class Element;
class Figure;
struct SkillVoRow;

namespace SkillModule2 {

struct Approach {
  MapCell cell;
  bool isSpecial = false;  // onto this very cell; else toward it until the skill's range is reached
};

/// Where to go first; nothing when the skill hits from here.
std::optional<Approach> checkDistance(const SkillVoRow& skill, const Figure& me, const Element& target);

}  // namespace SkillModule2
