// What the missions of artifacts and the achievements count, by the `eventType` of their rows.
#pragma once
#include "practice/deeds.h"

namespace practice {

namespace Deeds {
constexpr Name challengedNearby = "challengedNearby", challengedLadder = "challengedLadder";
}

// A goal that is met still waits for its reward or claim; a done one needs nothing more.
enum GoalStatus : std::uint8_t { kGoalRunning, kGoalMet, kGoalDone };

/// "" for a goal that nothing counts.
constexpr Deeds::Name deedOfGoal(int eventType) {
  // Several types may share a deed: 71 and 84 both count killed bosses, so one kill can advance
  // goals of both. A type has to be listed here before its goals can progress.
  constexpr std::pair<int, Deeds::Name> deeds[] = {{7, Deeds::level},
                                                   {71, Deeds::killedBoss},
                                                   {77, Deeds::idleStage},
                                                   {84, Deeds::killedBoss},
                                                   {96, Deeds::reinforce},
                                                   {97, Deeds::zhuling},
                                                   {98, Deeds::neigong},
                                                   {99, Deeds::skill},
                                                   {101, Deeds::challengedNearby},
                                                   {102, Deeds::challengedLadder}};
  for (const auto& [type, deed] : deeds)
    if (type == eventType) return deed;
  return "";
}

// Limited to the target before the cast, so a large 64-bit total cannot overflow the int. A total
// of 12 with target 10 gives 10, and callers can take progress equal to the target as met.
inline int goalProgress(Character& character, int eventType, int target) {
  return static_cast<int>(std::min<std::int64_t>(total(character, deedOfGoal(eventType)), target));
}

}  // namespace practice
