// Whom a character keeps as friends and enemies, and on the blacklist.
#pragma once
#include "practice/rules.h"

namespace practice {

enum RelationList { kFriends = 1, kEnemies = 2, kBlacklist = 3 };

/// Role ids.
std::vector<double>& relationsOf(Character&, int list);
bool hasBlocked(Character&, double roleId);
/// Puts the killer on the victim's list of enemies.
void rememberKiller(Player& victim, const std::string& killerName);

}  // namespace practice
