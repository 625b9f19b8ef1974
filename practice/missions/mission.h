// How a feature lets missions count what it does. It names a mission model (the column of the mission table)
// among its answers:
//
//   missionsCount(60, Deeds::recycled),                        each such deed since the acceptance counts
//   missionsCount(2, Deeds::killed, OfTarget::yes),            only deeds whose id is the mission's target
//   missionsCountToday(105, Deeds::challengedLadder),          also what was done earlier on the same day
//   missionsMeasure(89, Deeds::reinforce),                     the total so far is the progress
//   missionsReach(77, Deeds::idleStage),                       done once the total reaches the target
//   missionsMeasure(52, [](Player& player, const MissionRow& row) {
//     return isActive(player, row.taskTarget);
//   }),
//
// A mission of a model that nobody names is finished as soon as it is accepted, so that the chain goes on.
#pragma once
#include "gamecore/config/tables/mission.h"
#include "gamecore/proto/mission.h"
#include "practice/deeds.h"

namespace practice {

enum class OfTarget { no, yes };
Answer missionsCount(int model, Deeds::Name deed, OfTarget = OfTarget::no);
/// For missions that ask once for what can be done only so often a day: whoever has used up his tries before
/// the acceptance doesn't wait for the next day.
Answer missionsCountToday(int model, Deeds::Name deed, OfTarget = OfTarget::no);
Answer missionsMeasure(int model, Deeds::Name deed);
Answer missionsReach(int model, Deeds::Name deed);
/// Asked at the acceptance and after every deed, so at least once a second.
Answer missionsMeasure(int model, std::function<std::int64_t(Player&, const MissionRow&)> progress);

std::vector<p_mission_info>& missionsOf(Character&);
/// A mission to kill one kind of monster is running.
bool isSentToKill(Character&);
/// A mission to clear this map is running.
bool isSentTo(Character&, int mapId);
/// The counter of the main mission while that asks for kills; else null.
const p_mission_listener* mainHunt(Character&);
/// Offers this mission; a main mission takes the place of the current one.
void startMission(Player&, int missionId);
/// Finishes a running mission as if it had been played.
void finishMission(Player&, int missionId);

}  // namespace practice
