// A match of three against three. Players and companions take their own places; the other places, and all
// opponents, are filled with players that exist for this match alone and are about as strong as the first
// one.
#pragma once
#include "practice/rules.h"

namespace practice {

inline constexpr int kTrioArena = 11001;
enum class TrioResult : std::uint8_t { lost, drawn, won };

/// `decided` runs once for each player, when a side has nobody left or five minutes are over.
void playTrioMatch(Player&, const std::vector<Player*>& mates,
                   std::function<void(Player&, TrioResult)> decided);
/// Who leaves before the end has lost.
void leaveTrioMatch(Player&);

}  // namespace practice
