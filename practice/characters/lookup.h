// What a player is told about another.
#pragma once
#include "gamecore/proto/role2.h"
#include "practice/player.h"

namespace practice {

/// Raised for each character of the player who is looked up. Features add their part of the record: the
/// levels of slots, stones, the furnace, fashions.
struct LookedUp {
  p_other_role_info& info;
};

}  // namespace practice
