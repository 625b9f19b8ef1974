#pragma once
#include "practice/player.h"

namespace practice {

bool ownsTitle(Player&, int id);
/// For good; `id` is a row of titleVO.
void grantTitle(Player&, int id);
/// To the first of a contest or a leaderboard. Of some titles there is only one, which the last winner loses.
void passTitle(Player& winner, int id);

}  // namespace practice
