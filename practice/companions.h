// The other people on the server: veterans that it plays itself. They are always online and are saved like
// any character. Features give them behaviour with `whenCompanionHears`, `everyCompanionSecond` and
// `Player::ask`.
#pragma once
#include "practice/player.h"
#include "practice/profile.h"

namespace practice {

inline constexpr const char* kCompanionAccount = "(companions)";
/// Somebody plays this role: it is no companion, nor one of the strangers who are only said to exist.
bool isPerson(Server&, double roleId);

/// In the order of Server::companions().
std::vector<Profile> companionProfiles();

/// Puts a companion on the player's map, a few cells away.
void bringTo(Player& companion, Player&);

}  // namespace practice
