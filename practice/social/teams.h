// Teams, for the features that teams play together.
#pragma once
#include "practice/rules.h"

namespace practice {

/// The members who are online, the leader first; empty outside a team.
std::vector<Player*> teamOf(Player&);
/// The player and those of them who are on his map.
std::vector<Player*> companyOf(Player&);
/// The roles that share what a monster gives its killer, he first: those of his team who are on the map, and
/// those who have fought it there and lost their line. Companions want nothing.
std::vector<double> sharersWith(Player& killer, const Monster&);
/// Puts a player who has no team into the leader's, which is founded if need be.
void joinTeam(Player& leader, Player& newcomer);

}  // namespace practice
