// What a player is told when a login or a day begins.
#pragma once
#include "practice/player.h"

namespace practice {

/// On the first map of a login: the server's settings, the day, and every feature's state.
void greet(Player&);
/// Counts today as a day played, if it isn't yet, and tells the client and the features.
void beginDay(Player&);

}  // namespace practice
