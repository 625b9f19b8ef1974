// A match of three against three. Companions play their own places; the other places, and all opponents, are
// filled with players that exist for this match alone and are about as strong as the client.
#pragma once
#include "practice/rules.h"

namespace practice {

inline constexpr int kTrioArena = 11001;
enum class TrioResult : std::uint8_t { lost, drawn, won };

/// `decided` runs once, when a side has nobody left or five minutes are over.
void playTrioMatch(Player&, const std::vector<Player*>& companions,
                   std::function<void(Player&, TrioResult)> decided);

}  // namespace practice
