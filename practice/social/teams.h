// Teams, for the features that teams play together.
#pragma once
#include "practice/rules.h"

namespace practice {

/// The members who are online, the leader first; empty outside a team.
std::vector<Player*> teamOf(Player&);
/// Those of them on the player's map, and himself: who shares what a monster gives.
std::vector<Player*> companyOf(Player&);
/// Puts a player who has no team into the leader's, which is founded if need be.
void joinTeam(Player& leader, Player& newcomer);

}  // namespace practice
