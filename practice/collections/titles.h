#pragma once
#include "practice/player.h"

namespace practice {

bool ownsTitle(Player&, int id);
/// For good; `id` is a row of titleVO.
void grantTitle(Player&, int id);

}  // namespace practice
