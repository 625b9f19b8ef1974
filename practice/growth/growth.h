// What the rules of this district share.
#pragma once
#include "practice/characters/outfit.h"
#include "practice/rules.h"

namespace practice {

inline constexpr int kCharacters = 3;

inline bool hasCharacter(Player& player, int heroSeq) { return heroSeq == 0 || heroOf(player, heroSeq); }

/// For the veteran that a person plays; the companions get their levels from characters/lookup.cpp.
inline Answer forOwnVeteran(PlayerWork work) {
  return when([work](Player& player, const BecomingVeteran& who) {
    if (!who.companion) work(player);
  });
}

/// False at the highest level.
bool innerPowerGrows(Player&);
/// To the main role's inner power. The player makes the breakthroughs himself.
void gainInnerPower(Player&, std::int64_t experience);

/// Gives a character level away, as the exchanges for cultivation, soul power and prestige do.
inline void giveUpLevel(Player& player) { setLevel(player, player.level() - 1); }

}  // namespace practice
