// Teams, for the features that teams play together.
#pragma once
#include "practice/rules.h"

namespace practice {

/// The members who are online, the leader first; empty outside a team.
std::vector<Player*> teamOf(Player&);
/// The player and those of them who are on his map.
std::vector<Player*> companyOf(Player&);
/// Of these, who shares what a monster gives whom he kills, he first. Companions want nothing.
std::vector<Player*> sharersWith(Player& killer);
/// Puts a player who has no team into the leader's, which is founded if need be.
void joinTeam(Player& leader, Player& newcomer);

}  // namespace practice
