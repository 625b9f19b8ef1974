// Keeps the player moving through the mission chain: after each change of a mission it runs on to the next
// target, fights on for the drops, or offers a free teleport.
#pragma once
#include <functional>
#include <map>

struct p_mission_info;

namespace MissionContinuation {
/// Whether a mission may take the player away by itself. Who takes part in something else, or has paid for
/// this map, decides himself when to go on.
bool isFreeToGo();
/// With the first mission of an update, once the store has it.
void toUpdateTask(const p_mission_info& record);
void handlerOfAcceptMission(int missionId);
void handlerAfterFinishMission(int missionId);
}  // namespace MissionContinuation

namespace GuideConfig {
struct FollowUp {
  std::function<void()> accept_callback = {}, commit_callback = {};
};
/// Scripted follow-ups of single missions, by mission id. A feature may add its own.
inline std::map<int, FollowUp> mission_guide;
}  // namespace GuideConfig
