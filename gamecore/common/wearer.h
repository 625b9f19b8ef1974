// Which of the player's characters a piece of equipment is for.
#pragma once
#include "gamecore/stores/hero_list.h"
#include "gamecore/stores/my_role.h"

/// The hero of this class (2 or 3), unless it is the main role's class or nobody's: then 1.
inline int roleIndexOfClass(int category) {
  if (category != myRole.category)
    for (const auto& [seq, hero] : HeroList::getInstance().hero_list)
      if (!hero.base.is_faker && hero.base.category == category) return seq + 1;
  return 1;
}
