// What lasts on a character for a while, as items, skills and features give it. Whoever sees the character is
// told when a buff comes and when it ends.
#pragma once
#include <optional>

#include "practice/player.h"

namespace practice {

/// In place of the same buff, or of another of its type. Without seconds it lasts as long as `buffVO` says,
/// and with 0 until it is ended.
void giveBuff(Player&, int buffId, std::optional<int> seconds = {});
/// Adds so many durations, and what is stored, to what is left of the same buff.
void prolongBuff(Player&, int buffId, int times, double stored = 0);
/// Takes up to so much of what the buff stores, and returns how much there was. It ends when it is empty.
int drawFromBuff(Player&, int buffId, int most);
void endBuff(Player&, int buffId);

bool hasBuff(Player&, int buffId);
bool hasBuffOfType(Player&, int buffType);

/// The map sees to it each second, also for companions and for opponents that are made up.
void endBuffsThatAreOver(Player&);

}  // namespace practice
