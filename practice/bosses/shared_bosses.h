// For bosses that many fight together, each on a map of his own.
#pragma once
#include "gamecore/proto/records/boss.h"
#include "practice/world.h"

namespace practice {

/// Adds to what the fighter has done to the boss, and ranks all by it.
void addDamage(std::vector<p_share_boss_rank>&, double role, const std::string& name, std::int32_t damage);
/// The boss on this map has lost what the others have taken from it too. It only dies by a blow.
void showHealthLeft(Map&, std::int32_t health);

}  // namespace practice
