// What the three characters of a player wear.
#pragma once
#include "practice/player.h"

struct ItemVoRow;

namespace practice {

/// Null for the main role (0) and for a hero who is not there.
p_hero* heroOf(Character&, int heroSeq);

/// Whether the thing is for the class and the sex of the role (0) or of a hero.
bool isMadeFor(Player&, int heroSeq, const ItemVoRow&);

/// Furnishes a character that is being created: the strongest piece that it may wear, of an item level up to
/// `level`, in each of the slots from `first` to `last` that are still empty.
void furnish(Player&, int heroSeq, int first, int last, int level = 1000);

/// What "equipment of the eighth rebirth" asks of its wearer: from the third on, a tier serves two of them.
constexpr int lowestRebirthOfTier(int rebirth) {
  return rebirth > 2 && rebirth % 2 == 0 ? rebirth - 1 : rebirth;
}

}  // namespace practice
