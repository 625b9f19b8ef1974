// Skills that work by themselves: the passive secret skills, and those that special rings and a purgatory set
// bring.
#pragma once
#include "practice/player.h"

namespace practice {

/// The numbers behind the first two digits are the slots of the rings.
namespace InnateSkill {
constexpr int undaunted = 110, aftershock = 210, bond = 309;
constexpr int secondBlow = 9101, frenzy = 9102, demonForm = 9103;
constexpr int teleport = 14101, antidote = 14301, paralysis = 14401, clearMind = 14501, mercy = 14701,
              stealth = 14801;
}  // namespace InnateSkill

/// Whether one that works by chance does so now: so many per cent at its first level. The later levels of a
/// ring are half as good again, and twice as good.
bool strikesNow(Player&, int skillId, int percent);
/// For some seconds its owner strikes twice as fast.
void goIntoFrenzy(Player&);

/// A player (0) or one of his heroes bears a blow that has passed the armour. Returns how hard it was; the
/// caller tells it, and what becomes of who has no health left.
int suffer(Player&, int heroSeq, int damage);

/// Teaches the skills of the special rings that the player wears now, and forgets those of the others.
void settleRings(Player&);

}  // namespace practice
